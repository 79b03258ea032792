/*
 * Checks that going back to the act screen restores the act it was left with, in the model and in
 * the global selection, although the selection has changed meanwhile. The blank view completes its
 * setup at once, so no real interface is needed.
 */
#include "game/catalogue/GlobalConstants.h"
#include "game/screens/campaign/ActController.h"
#include "tests/game/screens/EventScreensTest.h"

namespace {

struct BlankActView : Blank<ActView> {
    void initializeUIComponents(Callback<> complete) override { complete(); }
};
struct BlankAct : ActController {
    KXGEScreenViewPtr createView() override { return make<BlankActView>(); }
};

struct ActTest : EventScreensTest {
    ActTest() { screens->addScreen<BlankAct>("act"); }

    static void select(const char* campaign, const char* act) {
        globalModel().setExtraParam(GlobalConstants::GP_ID_CAMPAIGN_SELECTED, campaign);
        globalModel().setExtraParam(GlobalConstants::GP_ID_GENERATION_SELECTED, campaign);
        globalModel().setExtraParam(GlobalConstants::GP_ID_ACT_SELECTED, act);
    }
};

}

TEST_F(ActTest, TheWayBackLeadsToTheActThatWasLeft) {
    select("zor", "zor-2");
    show("act");
    show("other");
    // The second pair has no act, so an empty selection must not replace the remembered one
    // either. Showing "other" again at the end of a round gives back() a screen to leave.
    for (const auto& [campaign, act] : {std::pair("vey", "vey-1"), std::pair("vey", "")}) {
        select(campaign, act); // on another map, or for a versus battle
        screens->back();
        run();
        EXPECT_EQ(std::static_pointer_cast<ActController>(screens->currentScreen())->model()->idActSelected,
                  "zor-2");
        const SelectedBattle battle = globalModel().selectedBattle();
        EXPECT_EQ(battle.campaign + " " + battle.generation + " " + battle.act, "zor zor zor-2")
            << "what the map's missions belong to";
        show("other");
    }
}
