/*
 * Checks how an attack is split between shield and hull, both in the target's own values and in
 * the variations written back into the attack.
 */
#include "game/battle/mockups/MockupGameStarshipModel.h"

#include "tests/game/RulesTest.h"

namespace {

struct Duel : MockupGameStarshipModel {
    using MockupGameStarshipModel::resolveParamsAttack;
};

}

TEST_F(RulesTest, ShieldsOfPlainBattlesStopWhatTheyCan) {
    struct Case {
        int shield, damage, shieldLeft, hullLost, shieldLost;
    };
    // A shield of 30 against 50 damage drops to 0 and lets 20 through to the hull. A shield of -5
    // stops nothing and stays as it is.
    constexpr Case CASES[] = {
        {60, 50, 10, 0, 50}, {30, 50, 0, 20, 30}, {30, 30, 0, 0, 30}, {0, 50, 0, 50, 0}, {-5, 50, -5, 50, 0}};
    const auto model = make<Duel>();
    for (const Case& each : CASES) {
        const auto target = ship("solvanteer-1");
        target->setCurrentShield(each.shield);
        AttackVO attack;
        attack.damage = each.damage;
        model->resolveParamsAttack(attack, *target);
        EXPECT_EQ(target->currentShield(), each.shieldLeft) << each.shield;
        EXPECT_EQ(target->currentHP(), target->maxHP() - each.hullLost) << each.shield;
        EXPECT_EQ(attack.hpVariation, -each.hullLost);
        EXPECT_EQ(attack.shieldVariation, -each.shieldLost);
    }
}
