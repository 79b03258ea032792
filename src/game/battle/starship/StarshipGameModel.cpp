/*
 * Decides what matched gems do in a battle of ships. An attack first gets its kind from its gem;
 * damage is then worked out, adjusted and either put to the other ship or added to the attacker's
 * shield. It also gives the engine's AI the worth of each gem type.
 */
#include "game/battle/starship/StarshipGameModel.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"

using namespace GlobalConstants;

namespace {

const Dictionary<int> META_TYPES = {
    {GEM_ID_DISPARO_DEBIL, AttackVO::META_TYPE_DAMAGE_STANDARD},
    {GEM_ID_DISPARO_FUERTE, AttackVO::META_TYPE_DAMAGE_HARD},
    {GEM_ID_ESCUDO, AttackVO::META_TYPE_INCREASE_SHIELD},
};

// The fixed gems come first, so a power of the same type can't change their kind. A power of level
// 0 feeds nothing and leaves its gem generic.
int metaTypeOf(const std::string& gem, const ShipVO& ship) {
    if (META_TYPES.has(gem)) return META_TYPES[gem];
    const bool feedsPower = std::ranges::any_of(
        ship.powers, [&](const KXGEPowerVOPtr& power) { return power->level > 0 && power->type() == gem; });
    return feedsPower ? AttackVO::META_TYPE_REFILL_POWER : AttackVO::META_TYPE_GENERIC;
}

}

StarshipGameModel::StarshipGameModel() : GameModel(GAME_TYPE_STARSHIP) {}

void StarshipGameModel::resolveParamsAttack(const KXMatch&, AttackVO& attack,
                                            const KXGEHeroVOPtr& attackingHero,
                                            const KXGEHeroVOPtr& deffendingHero) {
    // Unchecked casts, here and below: both heroes have to be ships.
    auto& attacker = static_cast<ShipVO&>(*attackingHero);
    attack.metaType = metaTypeOf(attack.type, attacker);
    if (attack.metaType == AttackVO::META_TYPE_GENERIC || attack.metaType == AttackVO::META_TYPE_REFILL_POWER)
        return;
    const bool isShield = attack.metaType == AttackVO::META_TYPE_INCREASE_SHIELD;
    const bool isCounterAttack = attack.numGems == 0; // it brings its damage
    if (isShield && isCounterAttack) return;          // nobody was attacked
    // 4 gems of 10 damage with a multiplier of 1.5 make 60.
    if (!isCounterAttack)
        attack.damage = attacker.totalDamageForType(attack.type) * attack.numGems * attack.damageMultiplier;
    // Also for shield gems, whose gain is copied from the damage below; it has to come before
    // that.
    applyTurnAttackDefenseToDamage(attack);
    if (!isShield) return attack.hit(static_cast<ShipVO&>(*deffendingHero));
    attack.shieldVariation = attack.damage;
    attacker.setCurrentShield(attacker.currentShield() + attack.shieldVariation);
}

bool StarshipGameModel::isSameGroup(const AttackVO& attack, const AttackVO& other) const {
    return other.metaType == attack.metaType && other.attackingHeroId == attack.attackingHeroId;
}

/// The shield takes part in it as in a power's effects.
void StarshipGameModel::applyLifeModifier(int player, int amount) {
    KXEGHeroEffectApplied effect(deffendingHero(player), amount);
    applyEffectToHero(effect);
}

void StarshipGameModel::adjustEngineAI() {
    auto& computer = *engineAIStarship();
    // Cleared first, since the loop sets only the types it comes across.
    computer.resetValueForTypeDic();
    // The special key is no gem type: its worth goes to the type of each of the ship's powers,
    // whatever their level. A type that is set twice keeps the later worth.
    for (const auto& [label, worth] :
         globalModel().getStarshipMoveFactor(GlobalModel::STARSHIP_MOVE_FACTOR_DEFAULT))
        if (label != GlobalModel::SPECIAL_MOVE_FACTOR_KEY)
            computer.valueForTypeDic.set(label, worth);
        else if (const auto ship = deffendingHero(KXPlayer::RIVAL))
            for (const KXGEPowerVOPtr& power : ship->powers)
                computer.valueForTypeDic.set(power->type(), worth);
}

std::shared_ptr<EngineAIStarship> StarshipGameModel::engineAIStarship() {
    return std::static_pointer_cast<EngineAIStarship>(KXGlobalModel::instance().engineAI());
}
