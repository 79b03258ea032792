/*
 * Checks when the act screen offers what comes next, by winning each chapter of "vey-1" in the
 * save and making a new ActModel for each arrival. The offer lasts until its key is marked as
 * finished. Once the generation lock is released, the other campaign is offered until a second one
 * is under way.
 */
#include "game/screens/campaign/ActModel.h"

#include "game/base/TutorialManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "tests/game/RulesTest.h"

TEST_F(RulesTest, TheNextActIsOfferedUntilThePlayerHasAnswered) {
    const auto tutorials = make<TutorialManager>();
    KXGEModelContainer::instance().setModel(TutorialManager::KEY, tutorials);
    const Value won = Value::newTable();
    for (const auto& chapter : templatesModel->getActById("vey", "vey-1")->chapters)
        won.table()->set(chapter->id, Value::newTable({{"numCompleted", 1}}));
    document.table()->set("campaign", Value::newTable({{"vey", Value::newTable({{"vey-1", won}})}}));
    logIn();
    global->setExtraParam(GlobalConstants::GP_ID_CAMPAIGN_SELECTED, "vey");
    global->setExtraParam(GlobalConstants::GP_ID_ACT_SELECTED, "vey-1");

    const auto arrive = [] {
        const auto act = make<ActModel>();
        act->checkCompletion();
        return act;
    };
    data().generationLocked = true;
    EXPECT_TRUE(arrive()->showActCompleted);
    EXPECT_TRUE(arrive()->showActCompleted) << "another popup may have closed it";
    // The key comes from yet another model, so it has to depend on the act and not on the
    // instance.
    tutorials->markTutorialAsFinished(arrive()->actCompletedKey());
    EXPECT_FALSE(arrive()->showActCompleted);
    data().generationLocked = false;
    EXPECT_TRUE(arrive()->showCampaignUnlocked);
    auto& stories = savegames->saveGame()->campaigns;
    // A copy will do, since a second entry counts as another story.
    stories.push_back(stories.front());
    EXPECT_FALSE(arrive()->showCampaignUnlocked) << "the player has begun the other story already";
}
