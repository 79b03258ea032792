/*
 * Checks which events the versus list shows and in which order, when it asks the back end for
 * positions, and what it remembers when the player returns. The constructor sets the dates of the
 * first four events close around now(), and open() enters the screen and hands back the cards of
 * its model. The tests then compare these cards with the events by index.
 */
#include "game/screens/versus/VersusListController.h"
#include "tests/game/screens/EventScreensTest.h"

using testing::ElementsAre, testing::SizeIs;

namespace {

constexpr double DAY = 86'400'000;

/// Four events: one ended a day ago, one just not, one runs, one is to come.
struct VersusListTest : EventScreensTest {
    VersusListTest() {
        // The margins are one millisecond, so the expected cards hold only while now() stands
        // still: an end at now() - DAY is too old, and one millisecond later is still listed.
        const std::pair<double, double> dates[] = {{now() - 2 * DAY, now() - DAY},
                                                   {now() - 2 * DAY, now() - DAY + 1},
                                                   {now() - 1, now() + 1},
                                                   {now() + 1, now() + 2}};
        // Events beyond the fourth get dates of 0, which keeps them off the list as long ended.
        for (std::size_t i = 0; i < events.size(); ++i) {
            const auto [init, end] = i < std::size(dates) ? dates[i] : std::pair(0.0, 0.0);
            events[i]->initDate = init;
            events[i]->endDate = end;
            events[i]->generation = i == 2 ? "zor" : "vey";
        }
        clientData().generationLocked = false;
        screens->addScreen<BlankScreen<VersusListController, VersusListView>>("versus_list");
    }

    std::vector<VersusElementModelPtr> open() {
        // Leaving first makes the next show() a real entry, even if the list is already open.
        show("other");
        show("versus_list");
        return std::static_pointer_cast<VersusListController>(screens->currentScreen())->model()->eventsPVP;
    }
};

}

TEST_F(VersusListTest, HoldsWhatRunsComesOrHasEndedWithinADay) {
    const auto cards = open();
    EXPECT_TRUE(clientData().isEventsUnlockedShowedMessage()) << "nobody has to tell the player of them now";
    ASSERT_THAT(cards, SizeIs(3));
    // The first event is too old, so the cards run one index behind the events.
    EXPECT_EQ(cards[0]->event, events[1]);
    EXPECT_TRUE(cards[0]->isFinished);
    EXPECT_FALSE(cards[1]->isFinished || cards[1]->isCommingSoon);
    EXPECT_TRUE(cards[2]->isCommingSoon);

    clientData().generationLocked = true;
    clientData().seletedGenerationOnStart = "zor";
    const auto ofOneStory = open();
    ASSERT_THAT(ofOneStory, SizeIs(1));
    EXPECT_EQ(ofOneStory[0]->event, events[2]);
}

TEST_F(VersusListTest, AsksOnceForThePositionsAndShowsThemToThoseWithPoints) {
    // Else a save comes between, and these aren't in its document.
    clientData().setEventsUnlockedShowedMessage();
    takePart(events[1], 0);
    takePart(events[2], 5);
    auto cards = open();
    ASSERT_THAT(backEnd->requests, SizeIs(1));
    const auto request = backEnd->requests.back();
    EXPECT_EQ(request.action, "getEventsInfo");
    const auto info = [] { return Value::newTable({{"totalUsers", 40}, {"userRank", 7}}); };
    request.succeed(Value::newTable({{events[1]->id, info()}, {events[2]->id, info()}}));
    // The first round reads the cards that were open when the answer came, the second those of a
    // new opening, which must know the same without asking again.
    for (int opening = 0; opening < 2; ++opening, cards = open()) {
        EXPECT_EQ(cards[0]->numPlayers, 40);
        EXPECT_EQ(cards[0]->playerPosition, std::nullopt) << "no points yet";
        EXPECT_EQ(cards[1]->playerPosition, 7);
        EXPECT_EQ(cards[2]->numPlayers, std::nullopt) << "the answer doesn't name it";
    }
    EXPECT_THAT(backEnd->requests, SizeIs(1));
}

TEST_F(VersusListTest, ComesBackToTheEventThatWasInTheMiddle) {
    open();
    const auto list = [this] {
        // Looks up the current screen at each call, so the last check reads the controller that is
        // shown after the return.
        return std::static_pointer_cast<VersusListController>(screens->currentScreen());
    };
    list()->model()->middleEvent = events[2]->id;
    show("other");
    screens->back();
    run();
    EXPECT_EQ(list()->model()->middleEvent, events[2]->id);
}
