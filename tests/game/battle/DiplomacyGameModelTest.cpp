/*
 * Tests the scoring of diplomatic talks inside a battle that has really been started. The fixture
 * takes the model from the battle's controller, and match feeds made-up matches straight into it,
 * so the expected scores can be worked out from the damage values of the two heroes.
 */
#include "kxengine/KXEventTypes.h"
#include "tests/Folders.h"
#include "tests/game/battle/ComputersBattle.h"

#include <gmock/gmock.h>

namespace {

struct DiplomacyGameModelTest : testing::Test {
    using Battle = BattleOfComputers<DiplomacyGameController>;
    // Has to stay before own and rival: members are made in the order of declaration, and
    // Battle::hero needs the models that this constructor registers.
    Battle battle{folders::source()};
    DiplomacyGameModelPtr model;
    KXGEHeroVOPtr own = Battle::hero("dovan-1"), rival = Battle::hero("grathok-1");

    void start(int health = 100, int level = 2) {
        // Health is set before the battle starts because wounds count into the opening score.
        own->setCurrentHP(own->maxHP() * health / 100);
        battle.start({own}, {rival});
        model = battle.controller->model();
        KXGlobalModel::instance().engineAI()->difficultyLevel = level;
    }
    double match(const std::string& gem, int size = 3) {
        const auto gems = make<KXMatch>(gem);
        for (int x = 0; x < size; ++x)
            gems->addPosition({x, 0});
        const double before = model->score;
        model->resolveMatches(KXPlay({gems}), battle.board().gems());
        // turnScore has to equal the change of the score. It goes back to 0 so that the next match
        // is measured by itself.
        EXPECT_EQ(model->score - before, std::exchange(model->turnScore, 0));
        return model->score - before;
    }
};

}

/// The normal level: 70 % of the player's word counts, 30 % of the rival's.
TEST_F(DiplomacyGameModelTest, GoodGemsRaiseTheScoreAndBadOnesLowerIt) {
    start();
    // Empty counts put no gem over the limit, whatever board was drawn.
    model->evaluateRedundantGems({});
    const auto damage = [](const KXGEHeroVOPtr& hero, const std::string& gem) {
        return toInteger(hero->damageForType(gem));
    };
    const std::string good = model->goodGems().front(), bad = model->badGems().front();
    // A good gem counts the player's damage in full less 0.3 of the rival's, a bad one the rival's
    // in full against 0.7 of the player's. With damages of 10 and 5, four good gems give (10 -
    // 1.5) * 4 = 34, and three bad ones give -|7 - 5| * 3 = -6.
    EXPECT_DOUBLE_EQ(match(good, 4), std::abs(damage(own, good) - 0.3 * damage(rival, good)) * 4);
    EXPECT_DOUBLE_EQ(match(bad), -std::abs(0.7 * damage(own, bad) - damage(rival, bad)) * 3);
    EXPECT_EQ(match("special"), 0);
    EXPECT_EQ(model->badGems(), filtered(model->gems(), [&](const std::string& gem) {
                  return contains(rival->gemsForDimplomacy(), gem);
              }));

    model->evaluateRedundantGems({{good, 12}, {bad, 11}}); // of 48, with a limit of a quarter
    EXPECT_EQ(match(good), 0);
    EXPECT_NE(match(bad), 0);

    Dictionary<int> tooMany;
    for (const std::string& gem : model->gems())
        tooMany.set(gem, 48);
    // These counts put all gems over the limit, so one that is enabled after the event shows that
    // the board was counted again.
    model->evaluateRedundantGems(tooMany);
    battle.board().dispatchEvent(KXEventTypes::TURN_FINISHED, true);
    EXPECT_TRUE(std::ranges::any_of(model->gems(), [&](const auto& gem) { return model->isEnabled(gem); }))
        << "each turn counts the board anew";
}

TEST_F(DiplomacyGameModelTest, WoundsAreABadStartAndTalksTakeTheirToll) {
    start(50);
    EXPECT_EQ(model->score,
              -roundHalfUp(model->loseMax * double(own->maxHP() - own->currentHP()) / own->maxHP()));
    own->resetHP();
    // The price is half the maximum health times the 0.6 that numTurns leaves of the total: 30 of
    // 100. With false, all the remaining health goes.
    model->numTurns = model->totalTurns * 0.4;
    model->payWithHealth(true);
    EXPECT_EQ(own->currentHP(), own->maxHP() - toInteger(own->maxHP() * 0.5 * 0.6));
    model->payWithHealth(false);
    EXPECT_EQ(own->currentHP(), 0);
}

TEST_F(DiplomacyGameModelTest, TheLinesOnTheBarEndTheTalks) {
    start();
    // A score exactly on a line ends the talks, half a point short of it does not. loseThreshold
    // is compared with its sign turned.
    const struct {
        double score;
        bool isOver;
    } CASES[] = {{0, false},
                 {model->winThreshold - 0.5, false},
                 {double(model->winThreshold), true},
                 {0.5 - model->loseThreshold, false},
                 {double(-model->loseThreshold), true}};
    for (const auto& [score, isOver] : CASES) {
        model->score = score;
        EXPECT_EQ(model->hasReachedThreshold(), isOver) << score;
    }
}
