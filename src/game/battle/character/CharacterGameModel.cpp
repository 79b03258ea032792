/*
 * Adds the rules of hero teams to the common battle model: who of the player's heroes stands in
 * front, how damage takes life, and which power the rival uses. Hit points fall as soon as an
 * attack is resolved, before the view has shown it, so a hero can be dead here while its card
 * still shows life.
 */
#include "game/battle/character/CharacterGameModel.h"

#include "game/catalogue/GlobalConstants.h"

using namespace GlobalConstants;

CharacterGameModel::CharacterGameModel() : GameModel(GAME_TYPE_CHARACTERS) {}

void CharacterGameModel::evaluateChangeTurn(const Gems& gems) {
    GameModel::evaluateChangeTurn(gems);
    _hasAttackedInTurn = false;
}

void CharacterGameModel::resolveAttack(const KXMatch& match) {
    // The exchange marks the turn as used by its first attack, so later matches in it leave the
    // front hero alone. It has to run before the base method, which then resolves the attack with
    // the new front hero.
    if (!std::exchange(_hasAttackedInTurn, true) && turn() == KXPlayer::USER)
        setDeffendingHero(KXPlayer::USER, heroAttackingForGemType(match.type));
    GameModel::resolveAttack(match);
}

void CharacterGameModel::resolveParamsAttack(const KXMatch& match, AttackVO& attack,
                                             const KXGEHeroVOPtr& attackingHero,
                                             const KXGEHeroVOPtr& deffendingHero) {
    GameModel::resolveParamsAttack(match, attack, attackingHero, deffendingHero);
    // The loss is capped at the life that is left, so life never goes below zero through it: 30
    // damage on 20 points gives -20, while attack.damage stays 30.
    attack.hpVariation = -std::min(attack.damage, deffendingHero->currentHP());
    deffendingHero->setCurrentHP(deffendingHero->currentHP() + attack.hpVariation);
}

bool CharacterGameModel::isSameGroup(const AttackVO& attack, const AttackVO& other) const {
    return other.attackingHeroId == attack.attackingHeroId &&
           other.deffendingHeroId == attack.deffendingHeroId;
}

HeroPowerDAOPtr CharacterGameModel::evaluateRivalPowers() const {
    HeroPowerDAOPtr best;
    std::tuple<int, int, int> most;
    for (const auto& hero : filtered(game()->rivalHeroes, &KXGEHeroVO::canAct))
        for (const auto& power : getChargedPowers(hero)) {
            // Tuples compare from left to right: tier 3, level 1 beats tier 2, level 9, and the
            // power's level counts only between equals. On a full tie the first one found stays.
            const std::tuple rank{hero->tierNum(), hero->currentLevel(), power->level};
            if (power->powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE || power->energyCost() <= 0 ||
                (best && rank <= most))
                continue;
            best = make<HeroPowerDAO>(hero->id, power, true);
            most = rank;
        }
    return best;
}

void CharacterGameModel::recalculateHeroDamageGems() {
    damageGems.clear();
    for (const std::string& gem : mode.gemsLabels)
        if (const auto hero = heroAttackingForGemTypeAndGroup(gem, game()->userHeroes)) {
            auto& gems = damageGems.edit(hero->id);
            gems.push_back(gem);
            // Stable, so gems of equal damage keep the order of mode.gemsLabels.
            std::ranges::stable_sort(gems, std::ranges::greater(),
                                     [&](const std::string& label) { return hero->damageForType(label); });
        }
}
