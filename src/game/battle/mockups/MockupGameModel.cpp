/*
 * Places the board at the foot of the stage and turns each match into one attack. The hero for the
 * gem's type strikes the defender of the other side, the virtual resolveParamsAttack takes the
 * damage, and the finished attack is dispatched.
 */
#include "game/battle/mockups/MockupGameModel.h"

#include "engine/globals/KXGEEventType.h"
#include "game/catalogue/Constants.h"

void MockupGameModel::configureBoard() {
    constexpr int GEM_PADDING = 3;
    constexpr double TRANSITIONS_TIME = 0.15;
    auto& board = KXGlobalModel::instance();
    board.reset();
    // Centred across and flush with the bottom: a grid 300 wide on a stage 320 wide starts at 10.
    board.gridPos = {(Constants::getStageWidth() - board.gridSize.x) / 2,
                     Constants::stageHeight() - board.gridSize.y};
    board.gridGemPadding = GEM_PADDING;
    board.gemsTransitionsTime = TRANSITIONS_TIME;
    KXGEGameModel::configureBoard();
}

void MockupGameModel::resolveAttack(const KXMatch& match) {
    const auto attacker = heroAttackingForGemType(match.type);
    const auto defender = deffendingHero(1 - turn());
    const auto attack = make<AttackVO>();
    describeAttack(*attack, match, *attacker, *defender);
    resolveParamsAttack(*attack, *defender);
    // Read only after resolveParamsAttack, or the defender's new health would still be the old
    // one.
    attack->attackingHeroNewHPs = attacker->currentHP();
    attack->deffendingHeroNewHPs = defender->currentHP();
    game()->addEnergy(turn() == KXPlayer::USER, match.type, attack->numGems);
    dispatchEvent(KXGEEventType::MATCH_RESOLVED, false, attack);
}

void MockupGameModel::resolveParamsAttack(AttackVO& attack, KXGEHeroVO& deffendingHero) const {
    deffendingHero.setCurrentHP(deffendingHero.currentHP() - attack.damage);
    // The whole damage is noted, even beyond the health that was left: 30 against 20 gives -30.
    attack.hpVariation = -attack.damage;
}
