/*
 * Opens the ranking of a versus event with blank views and follows it from the navigation bundle
 * through the request to the rows of its pages. The navigator's model holds one item for each
 * page, with the ranking around the player first and the top ranking second. Answered requests
 * stay in the back end's list, so its size tells how often the game has asked so far.
 */
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/screens/ranking/RankingController.h"
#include "game/screens/ranking/RankingNavigatorController.h"
#include "tests/game/screens/EventScreensTest.h"

using testing::ElementsAre, testing::IsEmpty, testing::SizeIs;

namespace {

struct RankingTest : EventScreensTest {
    EventPVPTemplatePtr event = events.front();

    RankingTest() {
        screens->addScreen<BlankScreen<RankingNavigatorController, RankingNavigatorView>>("ranking");
        screens->addScreen<BlankScreen<RankingUserController, RankingView>>("ranking_user");
        screens->addScreen<BlankScreen<RankingTopController, RankingView>>("ranking_top");
    }

    void open(int position) {
        // Leaves the ranking first, so that each call is a real opening, and a screen that holds
        // back is seen to stay on "other".
        show("other");
        const auto bundle = NavigationManager::rankingBundle(event, position);
        show(bundle->screenId, bundle->options);
    }
    // The cast is unchecked: this may be called only while the navigator is the current screen,
    // which is why tests assert shown() first.
    const RankingNavigatorModel& ranking() const {
        return static_cast<RankingNavigatorModel&>(
            *std::static_pointer_cast<RankingNavigatorController>(screens->currentScreen())->model());
    }
    std::vector<std::string> names(int page) const {
        std::vector<std::string> result;
        const auto& rows = *static_cast<RankingModel&>(*ranking().items[page]->model()).rows;
        for (std::size_t i = 0; i < rows.size(); ++i)
            result.push_back(rows.at(i).object<RankingRow>()->player);
        return result;
    }
};

}

TEST_F(RankingTest, AsksOnceAMinuteAndShowsThoseWithPoints) {
    takePart(event, 40);
    open(2);
    ASSERT_THAT(backEnd->requests, SizeIs(1));
    EXPECT_EQ(shown(), "other") << "nothing is shown before the answer";
    // "Hush" has no points and must not appear. The row marked as the current user carries an old
    // name, which gives way to the player's own in both lists.
    backEnd->requests.back().succeed(json(R"({
        "actualRanking": {
            "userRanking": {"user": "old name", "points": 40, "rank": 2, "isCurrentUser": true},
            "ranking": [{"user": "old name", "points": 40, "rank": 2, "isCurrentUser": true},
                        {"user": "Hush", "points": 0, "rank": 3}]},
        "topRanking": [{"user": "Marrow", "points": 90, "rank": 1},
                       {"user": "old name", "points": 40, "rank": 2, "isCurrentUser": true}]})"));
    run();
    // The first pass checks the screen that the answer opened, the second the one that open(2)
    // brings back after it. The clock stands still, so the minute never ends and the later
    // openings must do without a request.
    for (int opening = 0; opening < 2; ++opening, open(2)) {
        ASSERT_EQ(shown(), "ranking");
        EXPECT_EQ(ranking().playerPosition, 2);
        EXPECT_THAT(names(0), ElementsAre("Nine Toes")) << "the present name";
        EXPECT_THAT(names(1), ElementsAre("Marrow", "Nine Toes"));
    }
    EXPECT_THAT(backEnd->requests, SizeIs(1));
    event = events.back();
    open(2);
    EXPECT_THAT(backEnd->requests, SizeIs(2)) << "another event has a ranking of its own";
}

TEST_F(RankingTest, AsksAgainAfterAFailureOnceThePlayerWants) {
    open(0);
    backEnd->requests.back().fail({});
    run();
    EXPECT_EQ(shown(), "other");
    const auto popup =
        std::dynamic_pointer_cast<ConnectionErrorPopup>(KXGEPopupManager::get().currentPopup());
    ASSERT_TRUE(popup);
    // Stands for the player's press on the button. Only this sends the second request; the failure
    // alone doesn't.
    popup->buttonCallback();
    ASSERT_THAT(backEnd->requests, SizeIs(2));
    // Rank 9 is disregarded because the points are 0. The answer has no top ranking either, so
    // there is a single page, and it is empty.
    backEnd->requests.back().succeed(json("{'actualRanking': {'userRanking': {'points': 0, 'rank': 9}}}"));
    run();
    ASSERT_EQ(shown(), "ranking");
    EXPECT_EQ(ranking().playerPosition, 0) << "who has no points has no position";
    EXPECT_THAT(ranking().items, SizeIs(1));
    EXPECT_THAT(names(0), IsEmpty());
}

TEST_F(RankingTest, OpensAtThePlayerAndTheBestAtTheFirst) {
    takePart(event, 40);
    open(12);
    std::string users;
    for (int rank = 1; rank <= 14; ++rank)
        users += "{'points': 40, 'rank': " + std::to_string(rank) +
                 (rank == 12 ? ", 'isCurrentUser': true}," : "},");
    // Drops the comma after the last row, which JSON doesn't allow.
    users.pop_back();
    backEnd->requests.back().succeed(json("{'actualRanking': {'userRanking': {'points': 40, 'rank': 12}, "
                                          "'ranking': [" +
                                          users + "]}, 'topRanking': [" + users + "]}"));
    run();
    const auto firstRow = [this](int page) {
        return static_cast<RankingModel&>(*ranking().items[page]->model()).firstRow;
    };
    // The player's row has the index 11, and the page starts five rows above it. The top ranking
    // has the same rows but starts at its head, wherever the player stands.
    EXPECT_EQ(firstRow(0), 6);
    EXPECT_EQ(firstRow(1), 0);
}
