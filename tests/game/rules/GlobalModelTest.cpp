/*
 * Checks the choices, messages and game variables that GlobalModel keeps. A choice runs from
 * campaign to act to chapter, and a new choice clears those below it. Whether an act or chapter is
 * open depends on the progress in the current save game, which win() replaces. Messages already
 * shown are also written to a Store, so they outlast the model.
 */
#include "game/rules/GlobalModel.h"

#include "platform/runtime/Store.h"
#include "tests/game/SaveGameDoubles.h"

struct GlobalModelTest : SaveGameTest {
    GlobalModel global;

    // Gives the player a new save game in which just these chapters are won, once each. Earlier
    // wins are not kept, so each call has to name every chapter that should count. The progress
    // objects point to the templates themselves, so the ids must exist there.
    void win(const std::string& actID, const std::vector<std::string>& chapterIDs) {
        const auto campaign = make<KXGECampaignDataProgressVO>();
        campaign->campaign = templatesModel->getCampaignById("vey");
        const auto act = make<KXGEActProgressVO>();
        act->act = campaign->campaign->getActById(actID);
        for (const std::string& id : chapterIDs) {
            const auto chapter = make<KXGEChapterDataProgressVO>();
            chapter->chapter = templatesModel->getChapterById(id);
            chapter->numCompleted = 1;
            act->chapters.push_back(chapter);
        }
        campaign->acts = {act};
        savegames->currentSaveGame = make<SaveGameVO>();
        savegames->currentSaveGame->campaigns = {campaign};
    }
};

TEST_F(GlobalModelTest, SelectsWhatIsOpen) {
    EXPECT_FALSE(global.setSelectedActID("vey-1")) << "no campaign is selected";
    EXPECT_TRUE(global.setSelectedCampaignID("vey"));
    EXPECT_TRUE(global.setSelectedActID("vey-1"));
    EXPECT_TRUE(global.setSelectedChapterID("vey-1-1"));
    EXPECT_FALSE(global.setSelectedChapterID("vey-1-2")) << "the first one isn't won";
    win("vey-1", {"vey-1-1"});
    EXPECT_TRUE(global.setSelectedChapterID("vey-1-2"));
    EXPECT_FALSE(global.setSelectedActID("vey-2"));
    EXPECT_FALSE(global.setSelectedCampaignID("nowhere"));
    // The two refused calls above left the choice as it was.
    EXPECT_EQ(global.selectedChapterID(), "vey-1-2");

    // The next act opens when all chapters of the one before are won.
    win("vey-1", templatesModel->getActById("vey", "vey-1")->getChapterIds());
    EXPECT_TRUE(global.setSelectedActID("vey-2"));
    EXPECT_EQ(global.selectedChapterID(), "");
    // The second argument skips the check, so even an unknown id is accepted.
    EXPECT_TRUE(global.setSelectedCampaignID("nowhere", true));
    EXPECT_EQ(global.selectedActID(), "");
}

TEST_F(GlobalModelTest, AnEventsBoostsComeBeforeAChapters) {
    const auto boost = [](const std::string& hero, double factor) {
        const auto boosted = make<KXGEPoweredHeroTemplate>();
        boosted->hero = hero;
        boosted->powered = factor;
        return boosted;
    };
    // Two boosts for the same hero don't multiply: the result is 3 and not 6.
    templatesModel->getChapterById("vey-1-1")->poweredHeroes = {boost("dovan-1", 2), boost("dovan-1", 3)};
    global.setSelectedChapterID("vey-1-1", true);
    EXPECT_EQ(global.poweredFactorByHeroKey("dovan-1"), 3);
    // 1 is the neutral factor for a hero without a boost.
    EXPECT_EQ(global.poweredFactorByHeroKey("tessik-1"), 1);

    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    const auto event = templatesModel->getEventsPVP().front();
    // Even without boosts of its own the event hides those of the chapter, which is still
    // selected: dovan gets 1 and no longer 3.
    event->poweredHeroes.clear();
    EXPECT_TRUE(global.setSelectedPVPEventId(event->id));
    EXPECT_EQ(global.poweredFactorByHeroKey("dovan-1"), 1);
}

TEST_F(GlobalModelTest, RemembersMessagesAndHandsOnParameters) {
    // An empty id is ignored and a repeated one is stored once, which leaves one entry of these
    // three calls.
    global.setDisplayedMessage("");
    global.setDisplayedMessage("hello");
    global.setDisplayedMessage("hello");
    // Drops the open stores, so the new model has to find the message in what was written down.
    runtime::Store::forgetAll();
    EXPECT_TRUE(GlobalModel().hasDisplayedMessage("hello"));
    EXPECT_EQ(runtime::Store::open("___global___")->get("startMessages").size(), 1u);

    global.setExtraParam("rivals", nullptr);
    EXPECT_TRUE(global.hasExtraParam("rivals"));
    // The result follows the removed value, here null, and doesn't tell whether the parameter
    // existed.
    EXPECT_FALSE(global.removeExtraParam("rivals"));
    EXPECT_FALSE(global.hasExtraParam("rivals"));
}

TEST_F(GlobalModelTest, GivesTheGameVariablesWithTheirFallbacks) {
    global.gameModes =
        json("{'starship': {'moveFactors': {'defaultValues': {'blue': 1}, 'lifeLow': {'blue': 5}}}}");
    EXPECT_EQ(global.getStarshipMoveFactor(GlobalModel::STARSHIP_MOVE_FACTOR_LIFE_LOW)["blue"], 5);
    // A kind without factors of its own gets the default values.
    EXPECT_EQ(global.getStarshipMoveFactor(7)["blue"], 1);

    global.tips = json("{'en': {'starship': ['a']}, 'es': {}}");
    EXPECT_THAT(global.getGameTypeTips("ko", "starship"), ::testing::ElementsAre("a"));
    // Only a missing language falls back to English. Spanish exists but is empty, so it gives no
    // tips; the rating texts below follow the same rule.
    EXPECT_THAT(global.getGameTypeTips("es", "starship"), ::testing::IsEmpty());

    global.rateAppConfig = json("{'daysUntilPrompt': 2.9, 'en': {'title': 'Rate'}, 'es': {}}");
    // Fractions are cut off, not rounded, and a missing number gives -1.
    EXPECT_EQ(global.getRateAppConfigById("daysUntilPrompt"), 2);
    EXPECT_EQ(global.getRateAppConfigById("none"), -1);
    EXPECT_EQ(global.getRateAppText("ko", "title").text(), "Rate");
    EXPECT_TRUE(global.getRateAppText("es", "title").isNull());
}
