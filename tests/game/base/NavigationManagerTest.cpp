/*
 * Checks which pages the navigation bundles hold for a ranking, a ship and the store. No screen is
 * opened: the tests build a bundle, read the page list from its parameters and compare it. What
 * the pages depend on, such as the save, the ship and the store's templates, is changed between
 * two calls to see pages come and go.
 */
#include "game/base/navigator/NavigationManager.h"

#include "game/base/navigator/NavigatorController.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/save/ClientDataVO.h"
#include "game/rules/templates/SectionPackTemplate.h"
#include "tests/game/SaveGameDoubles.h"

using testing::ElementsAre;
using testing::SizeIs;

namespace {

std::vector<std::string> pagesOf(const ScreenBundleMVCPtr& bundle) {
    std::vector<std::string> pages;
    bundle->options.extraParams->get(NavigatorController::EXTRA_PARAM_NAVIGATOR_ITEMS)
        .forEach([&](const std::string&, const Value& page) { pages.push_back(page.text()); });
    return pages;
}

}

struct NavigationManagerTest : SaveGameTest {};

TEST_F(NavigationManagerTest, PagesDependOnWhatThereIsToShow) {
    const auto event = make<EventPVPTemplate>();
    EXPECT_THAT(pagesOf(NavigationManager::rankingBundle(event, 0)), ElementsAre("ranking_top"));
    EXPECT_THAT(pagesOf(NavigationManager::rankingBundle(event, 12)),
                ElementsAre("ranking_user", "ranking_top"));
    const auto owned = ship("solvanteer-1");
    EXPECT_THAT(pagesOf(NavigationManager::starshipDetailBundle(owned, 0)), SizeIs(2)) << "no places yet";
    // Evolutions and a level give the ship places, which adds the compartments page. A card id as
    // third argument drops that page again below.
    owned->setNumEvolutions(3);
    owned->setCurrentLevel(9);
    EXPECT_THAT(pagesOf(NavigationManager::starshipDetailBundle(owned, 0)),
                ElementsAre("starship_stats", "starship_features", "starship_compartments"));
    EXPECT_THAT(pagesOf(NavigationManager::starshipDetailBundle(owned, 0, "card-1")),
                ElementsAre("starship_stats", "starship_features"));
}

TEST_F(NavigationManagerTest, TheStoreLeavesOutWhatIsOfNoUse) {
    const auto client = make<ClientDataVO>();
    client->seletedGenerationOnStart = "vey";
    savegames->currentSaveGame = make<SaveGameVO>();
    savegames->currentSaveGame->clientData = client;
    const auto locked = pagesOf(NavigationManager::storeBundle());
    client->generationLocked = false;
    const auto open = pagesOf(NavigationManager::storeBundle());
    EXPECT_FALSE(locked.empty());
    EXPECT_GT(open.size(), locked.size());
    // The loop ends on the second side, so the page counts further down compare it with the first
    // side's, on the premise that both have equally many.
    for (const char* side : {"vey", "zor"}) {
        client->seletedGenerationOnStart = side;
        const auto bundle = NavigationManager::storeBundle();
        const Value& sections = bundle->options.extraParams->get(NavigationManager::SECTION_PACKS);
        EXPECT_EQ(sections.at(0).object<SectionPackTemplate>()->generation, side)
            << "the own side comes first";
    }
    const auto sections = templatesModel->getSectionPacksByType("packs");
    // The store reads these same templates, so the changes add up: one page fewer for the missing
    // pack, then two more for a pack without its item and one without contents, which makes three.
    sections[0]->packs.pop_back();
    EXPECT_EQ(pagesOf(NavigationManager::storeBundle()).size(), open.size() - 1) << "a page has three packs";
    sections[1]->packs[1]->items.front()->item = nullptr;
    sections[2]->packs[2]->items.clear();
    EXPECT_EQ(pagesOf(NavigationManager::storeBundle()).size(), open.size() - 3)
        << "each of which can be opened";
}
