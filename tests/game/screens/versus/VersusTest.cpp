/*
 * Drives the rival screen of one event: what it asks the back end, which popup it shows, and when
 * another rival can be had for coins. The event is changed in place, and open() hands its id to
 * the screen. A test that calls meetRival() first finds a rival in the save game, while one that
 * doesn't makes the screen fetch it. Answers are given by hand through the recorded requests, so a
 * test decides when each succeeds or fails. The last test looks at the copies of the rival that go
 * into battle.
 */
#include "game/screens/versus/VersusController.h"

#include "game/gui/popups/ConnectionErrorPopup.h"
#include "tests/game/screens/EventScreensTest.h"

using testing::ElementsAre;

/// The rival screen of an event that runs for another minute.
struct VersusTest : EventScreensTest {
    EventPVPTemplatePtr event = events.front();

    VersusTest() {
        event->endDate = now() + 60'000;
        screens->addScreen<BlankScreen<VersusController, VersusView>>("versus");
    }

    void open() {
        show("other");
        show("versus", {.extraParams = std::make_shared<Table>(Table{{"versus_id", event->id}})});
    }
    // Has to come before open(), since a screen without a rival in the progress asks the back end
    // for one and isn't shown meanwhile.
    void meetRival() {
        const auto rival = make<KXGERivalPVPEventVO>();
        rival->rivals = {make<KXGEHeroVO>(templates().getHeroTemplateByID("dovan-1"))};
        takePart(event, 0)->rival = rival;
    }
    // Empties the record as it reads it, so each call gives only what was asked since the one
    // before.
    std::vector<std::string> takeRequests() {
        return mapped(std::exchange(backEnd->requests, {}), &BackEnd::Request::action);
    }
    // Null if the current popup is of another kind or there is none.
    template <class Popup>
    std::shared_ptr<Popup> popup() const {
        return std::dynamic_pointer_cast<Popup>(KXGEPopupManager::get().currentPopup());
    }
};

TEST_F(VersusTest, WithoutARivalAfterThreeAnswersThereIsOnlyTheWayOut) {
    open();
    for (int answer = 0; answer < 3; ++answer) {
        EXPECT_NE(shown(), "versus");
        // A copy, because the answer can lead to a further request, and a growing vector would
        // leave a reference dangling.
        const auto request = backEnd->requests.back();
        EXPECT_EQ(request.action, "getPVPEventRival");
        // The answer succeeds but names no rival, which is why the screen has to count the answers
        // and give up after the third.
        request.succeed(json("{'_id': 'a1'}"));
        run();
    }
    EXPECT_EQ(shown(), "versus");
    EXPECT_TRUE(popup<ConnectionErrorPopup>());
}

TEST_F(VersusTest, WhoComesBackFromTheRewardsOnMondayIsToldThatTheEventIsOver) {
    meetRival();
    open();
    show("other");
    // Loads the templates anew: the id now leads to the next round, while event still points to
    // the template of the round that the player saw.
    templates().initialize(GameTest::sampleFiles(development::DYNAMIC_FILES), false);
    const auto nextRound = templates().getEventPVPTemplateById(event->id);
    // Progress is looked up by ranking, so another ranking cuts the new round off from the old
    // progress.
    nextRound->ranking += "-next";
    nextRound->initDate = now() + 60'000;
    nextRound->endDate = now() + 120'000;
    // Now the save holds no rival either. A screen that only noticed this would ask for a new one,
    // but it has to tell that the event is over.
    saveGame().events.clear();
    takeRequests();
    screens->back();
    run();
    EXPECT_EQ(shown(), "versus");
    EXPECT_THAT(takeRequests(), testing::Not(testing::Contains("getPVPEventRival")));
    EXPECT_TRUE(popup<PopupInfo>());
    EXPECT_FALSE(popup<ConnectionErrorPopup>());
}

TEST_F(VersusTest, AnotherRivalIsForThoseWhoCanPay) {
    meetRival();
    open();
    EXPECT_THAT(takeRequests(), ElementsAre("getEventInfo"));
    const int cost = std::static_pointer_cast<VersusController>(screens->currentScreen())->model()->costSkip;
    ASSERT_GT(cost, 0);
    // Sets the coins before each try, so what an earlier try cost doesn't matter to the next.
    const auto skip = [&](int coins) {
        saveGame().basicCoins = coins;
        screens->currentScreen()->view()->dispatchEvent(VersusView::VERSUS_SKIP_EVENT);
        return takeRequests();
    };
    EXPECT_THAT(skip(cost - 1), ElementsAre());
    EXPECT_TRUE(popup<PopupInfo>());
    EXPECT_THAT(skip(cost), ElementsAre("getPVPEventRival"));
    // The coins would suffice again, but the request above is still unanswered.
    EXPECT_THAT(skip(cost), ElementsAre()) << "nobody pays for a rival whom he hasn't seen";
}

TEST_F(VersusTest, RetryShowsTheRivalWhoWasPaidForMeanwhile) {
    meetRival();
    open();
    takeRequests();
    saveGame().basicCoins = 1'000'000;
    screens->currentScreen()->view()->dispatchEvent(VersusView::VERSUS_SKIP_EVENT);
    // Once the request for the rival has failed, the last request has to be a save, and the popup
    // is expected after that has failed too.
    for (const char* lost : {"getPVPEventRival", "save"}) {
        const auto request = backEnd->requests.back();
        EXPECT_EQ(request.action, lost);
        request.fail();
    }
    takeRequests();
    ASSERT_TRUE(popup<ConnectionErrorPopup>());
    // Puts the paid rival into the save game while the popup is open. Retry has to find him there
    // and send nothing.
    saveGame().getEventProgressByRankingId(event->ranking)->rival->rivalSavegameId = "the next one";
    popup<ConnectionErrorPopup>()->buttonCallback();
    EXPECT_THAT(takeRequests(), ElementsAre());
    const auto versus = std::static_pointer_cast<VersusController>(screens->currentScreen());
    EXPECT_EQ(versus->model()->rival->rivalSavegameId, "the next one");
}

TEST_F(VersusTest, ARivalWhoWasPaidForOnTheScreenBeforeIsSeen) {
    meetRival();
    open();
    const auto versus = std::static_pointer_cast<VersusController>(screens->currentScreen());
    EXPECT_EQ(versus->model()->rival->rivalUser, "");
    getModel<SavegameModel>()->updateSavegame();
    const Value document = json("{'_id': 'a1', 'clientData': {}, 'events': {}}");
    // The key is the ranking, not the id of the event, as in the lookup of the progress.
    document["events"].table()->set(
        event->ranking,
        json("{'rival': {'rivalUser': 'Crumb', 'rivals': [{'id': 'dovan-1', 'templateId': 'dovan-1'}]}}"));
    backEnd->requests.back().succeed(document);
    run(1);
    ASSERT_TRUE(versus->model()->rival);
    EXPECT_EQ(versus->model()->rival->rivalUser, "Crumb");
}

TEST_F(VersusTest, TellsTheEndOfTheEventAndAsksWhatItPays) {
    meetRival();
    open();
    takeRequests();
    // The event has a minute left here, so no popup may come yet.
    run(5);
    EXPECT_FALSE(popup<PopupInfo>());
    event->endDate = now(); // the game has slept until then
    run(5);
    ASSERT_TRUE(popup<PopupInfo>());
    EXPECT_FALSE(popup<PopupInfo>()->closeOnOverlayTouch);
    EXPECT_THAT(takeRequests(), ElementsAre("save")) << "once";
}

struct VersusRivalTest : GameTest {};

TEST_F(VersusRivalTest, BattlesGetHealthyCopiesOfTheRival) {
    // The ship is held as a hero pointer so that one loop can treat both; the casts below lead
    // back to the ship.
    const auto member = hero("dovan-1"), rival = KXGEHeroVOPtr(ship("solvanteer-1"));
    static_cast<ShipVO&>(*rival).crew = {member};
    static_cast<ShipVO&>(*rival).setCurrentShield(0);
    // Level, evolutions and powers are set to values that the copy has to keep, and the health to
    // 1, which it must not.
    for (const auto& unit : {member, rival}) {
        unit->setNumEvolutions(unit->maxEvolutions());
        unit->setCurrentLevel(3);
        unit->setPowers([](const KXGEPowerTemplate&) { return 2; });
        unit->setCurrentHP(1);
        const auto copy = VersusController::healthyCopy(unit);
        EXPECT_EQ(copy->currentLevel(), 3);
        EXPECT_EQ(copy->currentHP(), unit->maxHP());
        EXPECT_EQ(copy->powerIds(), unit->powerIds());
        for (const auto& power : copy->powers)
            EXPECT_EQ(power->level, 2);
        EXPECT_EQ(unit->currentHP(), 1) << "the save game keeps its own";
    }
    const auto copy = std::static_pointer_cast<ShipVO>(VersusController::healthyCopy(rival));
    EXPECT_EQ(copy->currentShield(), copy->maxShield());
    // The loop left the crew member with 1 HP, so full health here shows that the crew is copied
    // and healed along with the ship.
    EXPECT_EQ(copy->crew.front()->currentHP(), member->maxHP());
}
