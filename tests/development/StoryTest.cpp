#include "game/base/TutorialManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/screens/campaign/ActModel.h"
#include "game/screens/campaign/ChapterMap.h"
#include "tests/development/WalkTest.h"

#include <gmock/gmock.h>

using testing::SizeIs;

/// Who plays the story of one side from the first start to its end.
struct StoryTest : WalkTest, testing::WithParamInterface<const char*> {
    const bool isVey = GetParam() == GlobalConstants::CAMPAING_TYPE_VEY;

    /// On the map that the player sees.
    static std::vector<std::string> litMissions() {
        const auto act = make<ActModel>();
        const ChapterMap map(*act->actTemplate(), act->actProgress());
        std::vector<std::string> names;
        for (const auto& row : map.rows())
            for (const auto& cell : row->cells)
                if (cell && cell->state == ChapterMap::State::NEW) names.push_back(cell->chapter->name);
        return names;
    }

    /// Through the scene after a victory, out of a lost battle, and past questions. One for the next act is
    /// answered with yes.
    void returnToTheMap() {
        constexpr int MOST_SCREENS = 30;
        int screens = 0;
        for (std::string place = seen(); place != ScreensIds::ACT; place = seen())
            if (++screens > MOST_SCREENS)
                FAIL() << "nothing leads on from " << place;
            else if (place == ScreensIds::SCENES)
                touch({isVey ? "SceneView#2" : "SceneView"}); // to the next scene, or past all of them
            else if (place.starts_with("lose"))
                touch({"Leave"});
            else if (place.starts_with(ScreensIds::ACT))
                touch({litMissions().empty() && make<ActModel>()->nextAct() ? "Yes" : "No"});
            else
                FAIL() << "the mission leads to " << place;
    }
};

INSTANTIATE_TEST_SUITE_P(OfEachSide, StoryTest, testing::Values("vey", "zor"));

TEST_P(StoryTest, EachMissionLeadsToTheNextAndTheLastToTheOtherStory) {
    start();
    touch({"Play as a guest", isVey ? "LayoutGroup" : "LayoutGroup#2", "SceneView"});
    touch({"Collect", "SceneView"});
    touch({"StarshipView", "OK", "Quad#2", "Raise", "Level up", "Header", "Quad"});
    touch({"ButtonMagick", "ActGroupItemRenderer", "ChapterItemLayoutGroup", "Quad", "Quad", "Quad"});
    touch({"SceneView", "Collect", "Collect"});
    getModel<TutorialManager>()->markTutorialAsFinished(TutorialKeys::TUTORIAL_OPEN_A_PACK);

    ASSERT_NO_FATAL_FAILURE(returnToTheMap());
    for (auto missions = litMissions(); !missions.empty(); missions = litMissions()) {
        ASSERT_THAT(missions, SizeIs(1)) << "which one is next?";
        trainCrew();
        touch({missions.front(), "Continue", "Engage", "SceneView"});
        touchUnless("Retry", "Collect");
        ASSERT_NO_FATAL_FAILURE(returnToTheMap());
    }
    for (const auto& act : templates().getCampaignById(GetParam())->acts)
        EXPECT_TRUE(saveGame().getCampaignProgressById(GetParam())->getIsCompletedAct(act->id)) << act->name;

    // The first victory of the other story shows the ship that it brought, then the map again.
    goHome();
    touch({"ButtonMagick", isVey ? "ActGroupItemRenderer#4" : "ActGroupItemRenderer"});
    ASSERT_EQ(seen(), ScreensIds::ACT);
    trainCrew();
    touch({litMissions().front(), "Continue", "Engage", "SceneView", "Collect", "SceneView"});
    ASSERT_EQ(seen(), ScreensIds::STARDOCK);
    isVey ? touch({"BackButton"}) : development::pressKey("Escape");
    EXPECT_EQ(seen(), ScreensIds::ACT);
}
