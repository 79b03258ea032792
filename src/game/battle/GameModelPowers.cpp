/*
 * Picks the powers that may act and adjusts what effects do to units.
 * evaluatePassivePowersOfHeroes() only reports what is ready, while applyPowerEffect() notes a
 * passive power as launched; the two agree through the key from launchKey().
 * resolveEffectsComplete() and applyEffectToHero() change the effect data in place and then hand
 * it to the base class.
 */
#include "game/battle/GameModel.h"
#include "game/rules/vos/ShipVO.h"

// Powers: those that act by themselves, and what effects do to units.

namespace {

std::string launchKey(const std::string& heroId, const KXGEPowerVO& power) {
    return heroId + "_" + power.templateID();
}

bool isPassive(const KXGEPowerVO& power) {
    return power.powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE;
}

// The factor 100.0 keeps the division out of whole numbers, and adding 0.5 before the floor rounds
// to the nearest: 1 of 3 gives 33, 2 of 3 gives 67.
double roundedPercent(int points, int maximum) {
    return std::floor(100.0 * points / maximum + 0.5);
}

}

void GameModel::applyPowerEffect(const std::string& heroId, const KXGEPowerVOPtr& power, int playerType,
                                 const Engine& engine) {
    // Noted before the effects run, so that a look for passive powers made meanwhile does not find
    // this one again.
    if (isPassive(*power)) _move.passivePowersLaunched.insert(launchKey(heroId, *power));
    KXGEGameModel::applyPowerEffect(heroId, power, playerType, engine);
}

std::vector<HeroPowerDAOPtr> GameModel::evaluatePassivePowersOfHeroes(const Heroes& heroes) const {
    std::vector<HeroPowerDAOPtr> ready;
    for (const auto& hero : heroes)
        for (const auto& power : hero->powers)
            if (power->level > 0 && isPassive(*power) &&
                !_move.passivePowersLaunched.contains(launchKey(hero->id, *power)) &&
                evaluatePowerCondition(hero, *power))
                ready.push_back(make<HeroPowerDAO>(hero->id, power, game()->isHeroRival(hero)));
    return ready;
}

/// A condition about something else compares what the one before it did.
bool GameModel::evaluatePowerCondition(const KXGEHeroVOPtr& hero, const KXGEPowerVO& power) const {
    const auto ship = std::dynamic_pointer_cast<ShipVO>(hero);
    // Starts empty and outlives the single condition. A first condition on neither life nor shield
    // therefore fails, as does a shield condition on a unit that is no ship, unless life was
    // compared before it. With 30 of 120 points, a life condition compares 25. A power without
    // conditions passes, as all_of holds for an empty list.
    std::optional<double> compared;
    return std::ranges::all_of(power.powerTemplate()->conditions,
                               [&](const KXGEPowerConditionPtr& condition) {
                                   if (condition->key == KXGEPowerCondition::KEY_LIFE)
                                       compared = roundedPercent(hero->currentHP(), hero->maxHP());
                                   if (condition->key == KXGEPowerCondition::KEY_SHIELD && ship)
                                       compared = roundedPercent(ship->currentShield(), ship->maxShield());
                                   return compared && condition->evaluate(*compared);
                               });
}

std::vector<KXGEPowerVOPtr> GameModel::getChargedPowers(const KXGEHeroVOPtr& hero) const {
    const auto& energy = game()->isHeroRival(hero) ? game()->rivalEnergy : game()->userEnergy;
    // Each power is held against the whole store of its type: with 6 energy, two powers of one
    // type that cost 5 each both count as charged.
    return filtered(hero->powers, [&](const KXGEPowerVOPtr& power) {
        return energy[power->type()] >= power->energyCost();
    });
}

std::vector<std::string> GameModel::getAllPowersTemplatesID() const {
    std::vector<std::string> ids;
    for (const auto& hero : getAllHeros())
        for (const auto& power : hero->powers)
            if (power->level > 0) ids.push_back(power->templateID());
    return ids;
}

/// The counters that a power leaves behind carry what it does later.
void GameModel::resolveEffectsComplete() {
    const auto power = std::dynamic_pointer_cast<KXGEPowerEffectResponse>(currentEffectListResponse());
    // Null for a response that is no power's, which then goes straight to the base class.
    const auto level = power ? power->power->effects() : nullptr;
    if (level && power->power->powerTemplate()->powerType != KXGEPowerTemplate::NORMAL)
        if (const auto counters =
                power->getEffectResponseByEffect(KXGEEffectModel::EFFECT_CREATE_COUNTER_GEM))
            for (auto& gem : counters->gemsAffected) {
                gem.powerVO = power->power;
                gem.heroId = power->selectedHeroId;
                gem.effectParams = level->effectsDelayedParams;
            }
    KXGEGameModel::resolveEffectsComplete();
}

/// A ship's shield takes what would change its hull, as far as it goes.
void GameModel::applyEffectToHero(KXEGHeroEffectApplied& effect) {
    const auto ship = std::dynamic_pointer_cast<ShipVO>(effect.hero);
    if (ship) {
        if (ship->currentShield() > 0 && effect.hpVariation != 0) {
            // Damage is negative, so the larger value is the smaller loss: shield 30 and damage
            // -50 give the shield -30 and leave -20 for the hull, while damage -20 stays in the
            // shield whole.
            effect.shieldVariation = std::max(-ship->currentShield(), effect.hpVariation);
            effect.hpVariation -= effect.shieldVariation;
        }
        ship->setCurrentShield(std::max(ship->currentShield() + effect.shieldVariation, 0));
    }
    KXGEGameModel::applyEffectToHero(effect);
    effect.newHPs = effect.hero->currentHP();
    if (ship) effect.newShield = ship->currentShield();
    if (!effect.behavior || !effect.hero->isAlive()) return;
    auto& behaviors = effect.hero->behaviorsCollection;
    // Asked before the behaviour is added, so that only a type not yet active is announced.
    if (!behaviors.hasActiveBehavior(effect.behavior->type))
        dispatchEvent(KXGEGameModelEvent::HERO_BEHAVIOR_STARTED, false,
                      Value::newList({effect.hero, effect.behavior}));
    behaviors.addBehavior(effect.behavior);
}
