/*
 * Checks the rules of a battle on the model alone: who hits whom and for how much, what tokens,
 * poison and passive powers do, and which power the rival launches. The fixture starts a battle of
 * two against two and resolves made-up matches straight through the model. Attacks gather in
 * groups until resetGroupedAttacks() is called, so a test that does not call it sees the sum of
 * its matches.
 */
#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gmock/gmock.h>

using testing::ElementsAre, testing::SizeIs;
using Behavior = KXGEHeroBehavior;

namespace {

/// Dovan, who hits with 5 for each red gem, and Tessik against Grathok and Pellam.
struct GameModelTest : testing::Test {
    ComputersBattle battle{folders::source()};
    std::shared_ptr<CharacterGameModel> model;
    KXGEHeroVOPtr dovan = ComputersBattle::hero("dovan-1"), tessik = ComputersBattle::hero("tessik-1"),
                  grathok = ComputersBattle::hero("grathok-1"), pellam = ComputersBattle::hero("pellam-1");

    GameModelTest() {
        battle.start({dovan, tessik}, {grathok, pellam});
        model = battle.controller->model();
    }
    // Resolves a red match in the top row without a move on the board, so it can be repeated at
    // will. Three gems do 15 damage; four do 40 and not 20.
    void match(int size = 3) {
        const auto gems = make<KXMatch>("red");
        for (int x = 0; x < size; ++x)
            gems->addPosition({x, 0});
        model->resolveMatches(KXPlay({gems}), battle.board().gems());
    }
    // The value depends on the behaviour: a percentage for a counter attack, points of health,
    // below 0, for poison.
    void give(const KXGEHeroVOPtr& hero, const char* behavior, double value = 0, int turns = 1) {
        hero->behaviorsCollection.addBehavior(make<Behavior>(behavior, turns, value));
    }
    template <class Token>
    void putToken(Cell cell, int side, double value) {
        const auto token = make<Token>();
        token->playerType = side;
        token->value = value;
        battle.board().changeGemModifierAtPos(cell, token);
    }
    // One entry for each group in the order of showing, such as "dovan-1>pellam-1 15provoke": the
    // behaviours follow the damage without a space.
    std::string attacks() const {
        std::vector<std::string> words;
        for (const AttackVOPtr& attack : model->getGroupedAttacksInTurn())
            words.push_back(
                format("%s>%s %d", attack->attackingHeroId, attack->deffendingHeroId, attack->damage) +
                join(attack->behaviorTypeActives, "+"));
        return join(words, ", ");
    }
};

}

TEST_F(GameModelTest, BehavioursChooseWhoIsHitAndWhoHitsBack) {
    match();
    EXPECT_EQ(attacks(), "dovan-1>grathok-1 15");
    give(pellam, Behavior::PROVOKE);
    match();
    EXPECT_EQ(attacks(), "dovan-1>grathok-1 15, dovan-1>pellam-1 15provoke");

    model->resetGroupedAttacks();
    give(pellam, Behavior::COUNTER_ATTACK, 50);
    // The match of four does 40 and is answered with half of it, 20. The next one adds 15, which
    // makes 55, and gets no answer in the same turn.
    match(4);
    match();
    EXPECT_EQ(attacks(), "dovan-1>pellam-1 55provoke, pellam-1>dovan-1 20counter_attack")
        << "one answer a turn";
    EXPECT_EQ(dovan->currentHP(), dovan->maxHP() - 20);

    // Takes away provocation and counter attack together, or they would decide the target instead
    // of the confusion.
    pellam->behaviorsCollection = {};
    give(dovan, Behavior::CONFUSION);
    for (const auto& hero : {tessik, grathok, pellam})
        hero->resetHP();
    model->resetGroupedAttacks();
    match();
    match();
    const auto confused = model->getGroupedAttacksInTurn();
    // Both matches fall into one group because the confused hero keeps the target drawn first.
    // That may be his friend or either rival, but not himself.
    ASSERT_THAT(confused, SizeIs(1)) << "one target a turn";
    EXPECT_THAT(confused[0]->behaviorTypeActives, ElementsAre("confusion"));
    EXPECT_NE(confused[0]->deffendingHeroId, "dovan-1");
}

TEST_F(GameModelTest, WhatAHeroDoesIsShownBeforeHeFalls) {
    give(grathok, Behavior::COUNTER_ATTACK, 50);
    grathok->setCurrentHP(40);
    match();
    match();
    match();
    // Two hits of 15 leave 10 of the 40 points, and the third is deadly. It stands apart from the
    // first 30, so the answer is shown before the fall. Half of 15 is cut down to 7.
    EXPECT_EQ(attacks(), "dovan-1>grathok-1 30, grathok-1>dovan-1 7counter_attack, dovan-1>grathok-1 15");
}

TEST_F(GameModelTest, AMatchChargesThePowersOfItsOwnSide) {
    match(4);
    KXGlobalModel::instance().currentTurn = KXPlayer::RIVAL;
    match(3);
    // One point for each gem, on the side whose turn it is.
    EXPECT_EQ(model->game()->userEnergy["red"], 4);
    EXPECT_EQ(model->game()->rivalEnergy["red"], 3);
}

/// Harm to the other side counts below 0; defence is used up by the damage that it meets.
TEST_F(GameModelTest, TokensChangeTheDamageOfATurn) {
    const struct {
        double attack, defence;
        int first, second;
    } CASES[] = {{0, 0, 15, 15}, {30, 0, 15, 15}, {-20, 0, 35, 15}, {0, 25, 0, 5}, {-20, 30, 5, 15}};
    for (const auto& [attack, defence, first, second] : CASES) {
        putToken<KXGEAttackModifier>({0, 0}, KXPlayer::USER, attack);
        // The rival's own token, large enough to be noticed if it were counted in the player's
        // turn.
        putToken<KXGEAttackModifier>({1, 0}, KXPlayer::RIVAL, -100);
        putToken<KXGEDefenseModifier>({2, 0}, KXPlayer::RIVAL, defence);
        model->evaluateChangeTurn({});
        model->resetGroupedAttacks();
        // The hits of all cases together could fell him, and the target would change.
        grathok->resetHP();
        for (const int damage : {first, second}) {
            match();
            const auto seen = model->getGroupedAttacksInTurn();
            EXPECT_THAT(mapped(seen, &AttackVO::damage), ElementsAre(damage)) << attack << ", " << defence;
            model->resetGroupedAttacks();
        }
    }
}

TEST_F(GameModelTest, PoisonActsAtTheStartOfItsSidesTurnsAndMayEndTheBattle) {
    give(dovan, Behavior::POISONED, -10, 2);
    give(dovan, Behavior::POISONED, -99, 1); // only lengthens the first
    for (int turn = 1; turn <= 4; ++turn) {
        model->evaluateChangeTurn({});
        // The second poison adds its 1 turn to the first one's 2 but not its 99 points: 10 are
        // lost in each of three turns and nothing in the fourth.
        EXPECT_EQ(dovan->currentHP(), dovan->maxHP() - 10 * std::min(turn, 3));
    }
    give(dovan, Behavior::POISONED, -10, 1);
    dovan->setCurrentHP(3);
    // With his friend down, the poison fells the last one standing, 3 points against 10, and the
    // board has to stop.
    tessik->setCurrentHP(0);
    model->evaluateChangeTurn({});
    EXPECT_TRUE(battle.board().isFinished());
}

TEST_F(GameModelTest, PassivePowersActOnceATurnWhileTheirConditionHolds) {
    const auto wind = make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-white-character"), 1);
    tessik->powers = {wind};
    const auto ready = [&] { return model->evaluatePassivePowersOfHeroes({dovan, tessik}).size(); };
    EXPECT_EQ(ready(), 0u);
    // At full health the power was not ready; 49 percent is low enough for its condition.
    tessik->setCurrentHP(tessik->maxHP() * 49 / 100);
    ASSERT_EQ(ready(), 1u);
    model->applyPowerEffect("tessik-1", wind, KXPlayer::USER, battle.view().kxEngine());
    EXPECT_EQ(ready(), 0u);
    // The health is still low, so the end of the turn is all it takes to make the power ready
    // again.
    model->evaluateEndTurn({});
    EXPECT_EQ(ready(), 1u);
}

/// The strongest rival first: tier, then level, then the power's own level.
TEST_F(GameModelTest, AttacksAreShownForEachPairAndTheStrongestRivalLaunchesFirst) {
    match();
    match();
    give(pellam, Behavior::PROVOKE);
    match();
    // Asked twice, because reading the groups must not change them: 15 + 15 against the first
    // rival, 15 against the one who provokes.
    for (int asked = 1; asked <= 2; ++asked)
        EXPECT_THAT(mapped(model->getGroupedAttacksInTurn(), &AttackVO::damage), ElementsAre(30, 15));

    const auto power = [](int level) {
        return make<KXGEPowerVO>(templates().getPowerTeamplateByID("power-red-character"), level);
    };
    const auto charge = [&](int energy) { model->game()->rivalEnergy.set(power(1)->type(), energy); };
    grathok->powers = {power(3)};
    pellam->powers = {power(1), power(2)};
    // Enough for either of Pellam's powers but not for the one of level 3. Of the two, the higher
    // has to be chosen.
    charge(power(2)->energyCost());
    ASSERT_GT(pellam->tierNum(), grathok->tierNum());
    const auto launched = [&] {
        const auto next = model->evaluateRivalPowers();
        return next ? next->heroId + " " + toText(next->power->level) : "nobody";
    };
    EXPECT_EQ(launched(), "pellam-1 2");
    pellam->turnsParalized = 1;
    // Pellam cannot act, and Grathok's power costs more than there is. Once its price is there, it
    // is his turn to launch.
    EXPECT_EQ(launched(), "nobody");
    charge(power(3)->energyCost());
    EXPECT_EQ(launched(), "grathok-1 3");
}

TEST_F(GameModelTest, ItsBoardHasNothingOfTheBattleBefore) {
    auto& board = KXGlobalModel::instance();
    board.gemsFallTime = 9;
    board.currentTurn = KXPlayer::RIVAL;
    board.engineAI()->valueForType = {7};
    board.difficultyChances = {{1}};
    // Making the model is enough to reset the shared board settings; the object itself is dropped
    // at once.
    make<CharacterGameModel>();
    EXPECT_EQ(board.gemsFallTime, 0.5);
    EXPECT_EQ(board.currentTurn, KXPlayer::USER);
    EXPECT_EQ(board.engineAI()->valueForType.size(), 13u);
    EXPECT_EQ(board.gridNumGems, (Cell{8, 6}));
    EXPECT_THAT(board.difficultyChances, SizeIs(1)) << "those of the game variables stay";
}
