/*
 * Checks the rules of a match on the model alone, without a controller or passing time. Matches,
 * powers and ends of turns are given to the model directly, and the result is read from the units,
 * the energy and the events in told. Since no controller takes part, each call does its whole work
 * before it returns, and the turn stays the user's throughout.
 */
#include "tests/engine/match/MatchTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

struct KXGEGameModelTest : MatchTest {
    int healthOf(int rival) const { return game->rivalHeroes[std::size_t(rival)]->currentHP(); }
};

// Each row gives a match and the hit it must lead to. The attacker is chosen by the damage it
// would do among those who can act, and the target is the first rival.
TEST_F(KXGEGameModelTest, TheStrongestWhoCanActHitsWhoeverStandsInFront) {
    KXGEAttackVOPtr attack;
    model->addEventListener(KXGEEventType::MATCH_RESOLVED, board.get(),
                            [&](Event& event) { attack = event.data.object<KXGEAttackVO>(); });
    const struct {
        // The damage is attack by gems by factor. Three red gems give 5 * 3 * 1 = 15, four blue
        // ones from Tessik 5 * 4 * 2 = 40, and six white ones 5 * 6 = 30 without a factor.
        const char* gem;
        int size;
        bool isTessikParalysed;
        const char* attacker;
        int damage;
    } CASES[] = {
        {"red", 3, false, "dovan-1", 15},   // 5 for each gem
        {"blue", 4, false, "tessik-1", 40}, // twice for a match of four
        {"blue", 5, true, "dovan-1", 15},   // weaker, and half a factor is none
        {"white", 6, false, "dovan-1", 30}, // equals: the first; no factor for that size
    };
    for (const auto& [gem, size, isTessikParalysed, attacker, damage] : CASES) {
        // Gives the units their full health back, so each case is measured from maxHP. The
        // paralysis is set after it for that reason.
        game->reset();
        game->userHeroes[1]->turnsParalized = isTessikParalysed;
        match(gem, size);
        EXPECT_EQ(attack->attackingHeroId, attacker) << gem;
        EXPECT_EQ(attack->damage, damage) << gem;
        EXPECT_EQ(attack->deffendingHeroNewHPs, healthOf(0)) << gem;
        EXPECT_EQ(healthOf(0), game->rivalHeroes[0]->maxHP() - damage) << gem;
    }
    // Energy outlives the resets: 4 blue gems and then 5. The second match pays in full although
    // Tessik is paralysed.
    EXPECT_EQ(game->userEnergy["blue"], 9);
    EXPECT_THAT(game->rivalEnergy, IsEmpty());
}

// Each match kills the one in front, and the next match finds the one behind.
TEST_F(KXGEGameModelTest, TheNextOneStandsInFrontUntilNobodyIsLeft) {
    for (const auto& rival : game->rivalHeroes)
        rival->setCurrentHP(1);
    match("red", 3);
    EXPECT_THAT(told, ElementsAre("HERO_KILLED grathok-1"));
    match("red", 3);
    told.clear();
    match("red", 3);
    // This is the third match alone, as told was cleared before it. The fallen are reported again
    // after each match, so whoever listens must bear hearing of the same unit twice.
    EXPECT_THAT(told, ElementsAre("HERO_KILLED grathok-1", "HERO_KILLED pellam-1", "HERO_KILLED brannor-1",
                                  "NO_ACTIVE_HEROES"));
}

// Only the side whose turn ends counts down. Dovan goes from 1 to 0 and is free, Tessik from 2 to
// 1 and is reported as still paralysed, while the rival's count stays at 1.
TEST_F(KXGEGameModelTest, TheEndOfATurnFreesTheParalysedAndAsksTheLifeTokens) {
    game->userHeroes[0]->turnsParalized = 1;
    game->userHeroes[1]->turnsParalized = 2;
    game->rivalHeroes[0]->turnsParalized = 1;
    for (const double value : {-10., 5.}) {
        const auto token = make<KXGELifeModifier>();
        token->value = value;
        // The comparison serves as the column: the token of -10 lies at {0, 0}, that of 5 at {1,
        // 0}.
        board->gemAt({value > 0, 0})->setModifier(token);
    }
    EXPECT_TRUE(model->isAllHeroesOfTurnParalized());
    model->evaluateEndTurn(board->gems());
    EXPECT_THAT(told, ElementsAre("HEROES_UNPARALYZED dovan-1", "HERO_PARALYZED tessik-1"));
    EXPECT_FALSE(model->isAllHeroesOfTurnParalized());
    // Both tokens reach the first rival: -10 + 5 takes 5 from its full health.
    EXPECT_EQ(healthOf(0), game->rivalHeroes[0]->maxHP() - 5);
    EXPECT_TRUE(game->rivalHeroes[0]->isParalized());

    game->userHeroes[0]->setCurrentHP(0);
    EXPECT_TRUE(model->isAllHeroesOfTurnParalized()) << "the fallen can't act either";
}

// One effect that needs a chosen target holds back the whole power, even the energy effect listed
// before it, which needs none.
TEST_F(KXGEGameModelTest, APowerWaitsForItsTargetsThenActsAndIsPaid) {
    game->userEnergy = {{"red", 12}};
    const auto strike = power("{'energy-modifier': {'types': 'red', 'num': 3},"
                              " 'life-modifier': {'value': -30, 'isPercent': 'false', 'numTarget': 1,"
                              "                   'randomTarget': 'false'},"
                              " 'paralyzing': {'numTargets': 5, 'numRounds': 2}}");
    for (int launch = 0; launch < 2; ++launch) // the first is given up, and leaves nothing behind
        model->applyPowerEffect("dovan-1", strike, KXPlayer::USER, board);
    EXPECT_THAT(told, ElementsAre("REQUIRE_SELECT_GEM", "REQUIRE_SELECT_GEM"));
    // Neither the gain of 3 nor the cost of 10 may show before a target is chosen.
    EXPECT_EQ(game->userEnergy["red"], 12) << "the player may still think better of it";

    game->rivalHeroes[2]->turnsParalized = 1;
    model->resolveInteractiveRequest({.heroes = {game->rivalHeroes[2]}});
    EXPECT_EQ(healthOf(2), game->rivalHeroes[2]->maxHP() - 30);
    EXPECT_EQ(healthOf(0), game->rivalHeroes[0]->maxHP());
    // Five targets are asked for and three exist, so each is hit once. The rounds are added to
    // those already running: 0 + 2, 0 + 2 and 1 + 2.
    EXPECT_THAT(mapped(game->rivalHeroes, &KXGEHeroVO::turnsParalized), ElementsAre(2, 2, 3));
    // 12 + 3 - 10 = 5. Had the abandoned launch left anything behind, the gain or the cost would
    // count twice.
    EXPECT_EQ(game->userEnergy["red"], 5);
    EXPECT_EQ(told.back(), "POWER_APPLIED");
}

// Each power before the last is passed over for a reason of its own: its owner has fallen, it is
// passive, it costs nothing, or it costs 11 with 10 at hand. An energy equal to the cost is
// enough.
TEST_F(KXGEGameModelTest, TheRivalLaunchesTheFirstPowerThatItCanPay) {
    const auto passive = power("{}", 1), free = power("{}", 0), dear = power("{}", 11),
               fair = power("{}", 10);
    passive->powerTemplate()->powerType = KXGEPowerTemplate::PASSIVE;
    game->rivalEnergy = {{"red", 10}};
    game->rivalHeroes[0]->powers = {fair};
    game->rivalHeroes[0]->setCurrentHP(0);
    game->rivalHeroes[1]->powers = {passive, free, dear};
    EXPECT_EQ(model->evaluateRivalPowers(), nullptr);
    game->rivalHeroes[2]->powers = {fair};
    const auto launched = model->evaluateRivalPowers();
    ASSERT_TRUE(launched);
    EXPECT_EQ(launched->heroId, "brannor-1");
    EXPECT_EQ(launched->power, fair);
}
