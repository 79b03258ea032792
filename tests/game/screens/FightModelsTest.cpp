/*
 * Checks the models behind the fight and mission screens without any view. Each test first writes
 * the player's data, the chapter and the selection in the global parameters, and then makes the
 * model, which draws its team, speaker, ship or rewards from them. The order matters: what is to
 * shape a model's first state has to be in place before it is made.
 */
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/BattleEntry.h"
#include "game/rules/factories/Rivals.h"
#include "game/screens/campaign/MissionModel.h"
#include "game/screens/fight/FightCharacterModel.h"
#include "game/screens/fight/FightDiplomacyModel.h"
#include "game/screens/fight/FightStarshipModel.h"
#include "tests/game/RulesTest.h"

using testing::ElementsAre;
using namespace GlobalConstants;

namespace {

/// Five heroes of one generation, the strongest last.
struct FightModelsTest : RulesTest {
    FightModelsTest() {
        data().heroes.clear();
        // Levels follow the order of the list: dovan-1 has 1, tessik-1 2, brannor-1 3, ilsena-1 4
        // and pellam-1 5. The expected teams below rest on these numbers.
        int level = 0;
        for (const char* id : {"dovan-1", "tessik-1", "brannor-1", "ilsena-1", "pellam-1"}) {
            const auto unit = hero(id);
            static_cast<HeroTemplate&>(*unit->heroTemplate()).generation = "vey";
            unit->setCurrentLevel(++level);
            data().heroes.push_back(unit);
        }
        select("vey-1-4");
    }
    void select(const std::string& chapter) const {
        global->setExtraParam(GP_ID_GAME_MODE, GAME_MODE_CAMPAIGN);
        global->setExtraParam(GP_ID_CAMPAIGN_SELECTED, "vey");
        global->setExtraParam(GP_ID_GENERATION_SELECTED, "VEY");
        global->setExtraParam(GP_ID_ACT_SELECTED, "vey-1");
        global->setExtraParam(GP_ID_CHAPTER_SELECTED, chapter);
    }
    // Hands out the chapter itself and not a copy, so that a change made by a test reaches the
    // models that look it up.
    ChapterTemplate& chapter(const std::string& id) const {
        return static_cast<ChapterTemplate&>(*templatesModel->getChapterById(id));
    }
};

}

// pellam-1 is saved in the team but excluded from the chapter, so only dovan-1 stays. The two free
// places go to the highest levels left, 4 and 3, and tessik-1 with 2 is passed over. Sorting then
// puts dovan-1 last, and the focus goes along to index 2.
TEST_F(FightModelsTest, TheTeamIsFilledAndTheNewcomerTakesTheFocusedPlace) {
    chapter("vey-1-4").excludedHeroesTemplateIDs = {"pellam-1"};
    data().selectedHeroesIdForBattle.set("vey", {"dovan-1", "pellam-1"});
    const auto team = make<FightCharacterModel>();
    // A reference to the model's own list: the expectations after select() read its new content
    // through it.
    const auto& ids = team->getIdHeroesSelected();
    EXPECT_THAT(ids, ElementsAre("ilsena-1", "brannor-1", "dovan-1")) << "the highest level first";
    EXPECT_EQ(team->heroSelected()->id, "dovan-1") << "the focus follows the hero";

    // The team of three is full, so the newcomer replaces the focused dovan-1 at index 2.
    team->select("tessik-1");
    EXPECT_THAT(ids, ElementsAre("ilsena-1", "brannor-1", "tessik-1"));
    EXPECT_EQ(team->heroSelectedIndex(), 2);
    // With the last place gone, the focus moves to the hero who is now last. An empty team has the
    // index -1.
    team->deselect("tessik-1");
    EXPECT_EQ(team->heroSelected()->id, "brannor-1");
    team->deselect("ilsena-1");
    team->deselect("brannor-1");
    EXPECT_EQ(team->heroSelectedIndex(), -1);
    EXPECT_TRUE(team->heroesVO().empty());
}

TEST_F(FightModelsTest, WhoIsKeptOutIsNeverChosenForTalks) {
    auto& mission = chapter("vey-1-4");
    mission.excludedHeroesTemplateIDs = {"pellam-1", "tessik-1"};
    mission.max_negative_score = 90;
    mission.negative_threshold = 60;
    data().selectedHeroForDiplomacyId.set("vey", "tessik-1");
    const auto talks = make<FightDiplomacyModel>();
    EXPECT_EQ(talks->heroSelected()->id, "ilsena-1");
    // The 30 points between 60 and 90 are 33.33 percent of 90. With a maximum of 0 there is
    // nothing to divide by, and the needed health has to be 0.
    EXPECT_NEAR(BattleEntry::neededHealth(GAME_TYPE_DIPLOMACY), 33.33, 0.01);
    mission.max_negative_score = 0;
    EXPECT_EQ(BattleEntry::neededHealth(GAME_TYPE_DIPLOMACY), 0);

    // Once all heroes are excluded the model has no speaker, and whoever uses it must be ready for
    // null.
    mission.excludedHeroesTemplateIDs = mapped(data().heroes, &KXGEHeroVO::templateID);
    EXPECT_EQ(make<FightDiplomacyModel>()->heroSelected(), nullptr);
}

TEST_F(FightModelsTest, WhoHasSoldTheLastShipChoosesAnother) {
    // No ship has this id. The model doesn't fall back on another one: the selection stays empty
    // while both ships are on offer.
    data().selectedShipId.set("vey", "sold-1");
    const auto dock = make<FightStarshipModel>();
    EXPECT_FALSE(dock->selectedShip());
    EXPECT_EQ(dock->ships().size(), 2);
}

TEST_F(FightModelsTest, ABriefingHasFreshRivalsAndTellsTheNextReward) {
    auto& mission = chapter("vey-1-1");
    const auto rewardFor = [](int times) {
        const auto reward = make<KXGERewardTemplate>();
        reward->times = times;
        reward->items = {make<KXGERewardItemTemplate>()};
        reward->items.front()->itemType = KXGERewardItemTemplate::COIN_TYPE;
        reward->items.front()->itemValue = "coins";
        return reward;
    };
    // Makes a new model at each call, so that it sees the rewards as they are at that moment. The
    // marks come in the order in which the stages are shown.
    const auto marks = [] {
        const auto briefing = make<MissionModel>();
        return mapped(briefing->shownRewards(), [&](const MissionModel::Reward& reward) {
            return briefing->isEarned(*reward.stage)       ? 'e'
                   : briefing->isNextReward(*reward.stage) ? 'n'
                                                           : '-';
        });
    };
    // Shown by rising number of wins, these are 1, 5, 5 and 7. One win has earned the first, and
    // both stages at 5 count as next, since they are reached together.
    mission.rewards = {rewardFor(7), rewardFor(1), rewardFor(5), rewardFor(5)};
    select("vey-1-1"); // won once
    EXPECT_THAT(marks(), ElementsAre('e', 'n', 'n', '-'));
    for (const int times : {20, 10, 40})
        mission.rewards.push_back(rewardFor(times));
    EXPECT_THAT(marks(), ElementsAre('e', 'n', 'n', '-', '-', '-', '-'));

    const auto idsOf = [](const ChapterTemplate& chapter) {
        return mapped(makeRivals(chapter), [](const KXGEHeroVOPtr& rival) { return rival->id; });
    };
    EXPECT_THAT(idsOf(mission), ElementsAre("talonwing-11"));
    auto& duel = chapter("vey-1-4");
    // The same rival twice must still give two ids, ending in 11 and 12, or the two could not be
    // told apart in battle.
    duel.rivals = {duel.rivals.front(), duel.rivals.front()};
    EXPECT_THAT(idsOf(duel), ElementsAre("grathok-11", "grathok-12"));
}
