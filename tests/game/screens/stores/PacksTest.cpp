/*
 * Covers booster packs from the store to the last card: which request a tapped pack sends, what
 * reaches the pending cards, when the screen asks to close, and which chances and prices are
 * displayed. The fixture takes the section of packs from the loaded templates, and hold() gives
 * the player one pack in the savegame and in the document alike before a screen is shown. Tests
 * then tap or dispatch events and compare the requests that the back end has recorded.
 */
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/stores/OpenBoosterController.h"
#include "game/screens/stores/PackButton.h"
#include "game/screens/stores/PackStoreController.h"
#include "game/screens/stores/PackStoreNavigatorController.h"
#include "tests/game/screens/units/UnitScreensTest.h"

using testing::ElementsAre, testing::IsEmpty, testing::SizeIs;

namespace {

struct PacksTest : UnitScreensTest {
    SectionPackTemplatePtr section =
        std::static_pointer_cast<SectionPackTemplate>(templatesModel->getSectionPacksByType("packs").front());

    // Returns the template's own packet and not a copy, so the chances that a test assigns are
    // found by the store model through the section.
    KXGEPacketTemplate& packet(int pack) const {
        return *section->packs.at(pack)->items.front()->item->packet;
    }

    // The pack has the same id and units on both sides, so an answer of the back end fits what the
    // savegame holds.
    void hold(const std::vector<std::string>& units) {
        const auto held = make<KXGEPacketVO>();
        held->id = "p1";
        held->itemTemplateId = section->packs.front()->items.front()->item->id;
        held->heroesTemplateId = units;
        savegames->saveGame()->packets = {held};
        document.table()->set("packets",
                              Value::newList({Value::newTable({{"_id", "p1"}, {"heroes", toValue(units)}})}));
    }
    void open(const std::vector<std::string>& units) {
        hold(units);
        show<OpenBoosterController>({{GlobalConstants::PACK_ID_PARAM_KEY, "pack1"},
                                     {GlobalConstants::PACK_TEMPLATE_PARAM_KEY, section->packs.front()},
                                     {GlobalConstants::SECTION_PACK_ID_PARAM_KEY, section->id}});
    }
};

}

TEST_F(PacksTest, APackWithoutAnyKnownCardStaysUnopened) {
    open({"of-a-newer-version-1"});
    EXPECT_THAT(backEnd->requests, IsEmpty());
    EXPECT_EQ(savegames->saveGame()->packets.size(), 1);
}

TEST_F(PacksTest, ThePlayerHasTheCardsBeforeTheyAreSeen) {
    open({"pellam-1", "of-a-newer-version-1", "talonwing-1"});
    // show() has already let three seconds pass, so the screen is held back by the open request
    // and not by lack of time.
    EXPECT_FALSE(screen->view()->isOnStage()) << "not before the back end has answered";
    answerAll();
    EXPECT_TRUE(screen->view()->isOnStage());
    ASSERT_THAT(data().pendingHeroes, SizeIs(2));
    ASSERT_THAT(data().pendingShips, SizeIs(1));
    EXPECT_EQ(data().pendingHeroes.back()->heroTemplateID(), "pellam-1");
    EXPECT_EQ(data().pendingShips.back()->heroTemplateID(), "talonwing-1");
}

TEST_F(PacksTest, TheLastCardThatIsThrownAwayLeadsBack) {
    open({"pellam-1", "talonwing-1"});
    answerAll();
    int exits = 0;
    screen->view()->addEventListener(OpenBoosterView::EXIT_EVENT, screen.get(), [&] { ++exits; });
    findShown<BoosterPack>(screen->view())->dispatchEvent("opened");
    run(4);
    // Two cards need two taps: the count is still 0 after the first and 1 after the second, so the
    // exit comes neither early nor twice.
    for (const int expected : {0, 1}) {
        tap({320, 568});
        run(2);
        EXPECT_EQ(exits, expected);
    }
}

TEST_F(PacksTest, WhoHoldsAPackOpensItInsteadOfBuyingAnother) {
    const auto screens = getModel<ScreenManager>();
    screens->addScreen<PackStoreController>(ScreensIds::PACK_STORE);
    screens->addScreen<OpenBoosterController>(ScreensIds::OPEN_BOOSTER);
    savegames->saveGame()->basicCoins = savegames->saveGame()->premiumCoins = 100'000;
    hold({"pellam-1"});
    show<PackStoreNavigatorController>(*NavigationManager::storeBundle()->options.extraParams);
    // Hides the tap() of the fixture. The button is found by the identity of its pack template,
    // and the requests are emptied first, so the result holds just what this tap has sent.
    const auto tap = [this](int pack) {
        backEnd->requests.clear();
        forEachShown(screen->view(), [&](const lattice::DisplayObjectPtr& shown) {
            const auto button = std::dynamic_pointer_cast<PackButton>(shown);
            if (button && button->packTemplate() == section->packs.at(pack))
                button->dispatchEvent("triggered");
        });
        run(1);
        return mapped(backEnd->requests, &BackEnd::Request::action);
    };
    EXPECT_THAT(tap(0), ElementsAre("consumePacket"));
    EXPECT_THAT(tap(1), ElementsAre("purchase"));
}

TEST_F(PacksTest, ChancesAreListedForUnitsThatEachPackMayHoldTheBestFirst) {
    const auto chances = [](const Dictionary<double>& byUnit) {
        std::vector<KXGEProbabilityPackTemplatePtr> list;
        for (const auto& [unit, chance] : byUnit) {
            list.push_back(make<KXGEProbabilityPackTemplate>());
            list.back()->key = unit;
            list.back()->probability = chance;
        }
        return list;
    };
    packet(0).probabilities =
        chances({{"tessik-1", 50}, {"pellam-1", 40}, {"ilsena-1", 1}, {"brannor-1", 9}, {"gone-1", 1}});
    packet(1).probabilities = packet(0).probabilities;
    packet(2).probabilities = chances({{"tessik-1", 9}, {"pellam-1", 10}, {"ilsena-1", 1}, {"gone-1", 80}});
    const auto store = make<PackStoreModel>();
    store->setPack(section);
    // Three units remain: brannor-1 is missing from the third pack, and gone-1 is left out
    // although all three packs list it. The order is not that of rising chance in every pack,
    // since the third gives tessik-1 9 and pellam-1 10.
    EXPECT_THAT(mapped(store->packProbabilities, [](const auto& unit) { return unit.id; }),
                ElementsAre("ilsena-1", "pellam-1", "tessik-1"));
}

TEST_F(PacksTest, OnlyAnOfferHasAFormerPrice) {
    const auto button = make<PackButton>(make<lattice::AssetManager>(), "pack1");
    root->addChild(button);
    const auto pack = section->packs.front();
    pack->cost = 50;
    // A former price of 0 means that there is none. The same button is updated twice, so the
    // second round, with 80, must end at two prices and not at three.
    for (const int formerPrice : {0, 80}) {
        pack->offerCost = formerPrice;
        button->updateUI(pack, 0);
        int prices = 0;
        forEachShown(button, [&prices](const lattice::DisplayObjectPtr& shown) {
            if (std::dynamic_pointer_cast<Quantity>(shown)) ++prices;
        });
        EXPECT_EQ(prices, formerPrice ? 2 : 1);
    }
}
