/*
 * Plays attacks, powers and behaviors on the cards of the heroes they concern, looked up by hero
 * id. The model has already applied the outcome when these run, so a card's lifeValueComponent()
 * tells what the player has seen and hero->isAlive() what is true in the end. A death is shown
 * only when the two meet, and the completion callback is handed on through the impact, the loss
 * and the death to the last animation of the chain.
 */
#include "engine/utils/KXGESoundManager.h"
#include "game/battle/character/CharacterGameView.h"
#include "game/catalogue/SoundNames.h"

// What happens to heroes, on their cards.

namespace {

/// How hard an attack looks beside the best that its hero can do.
HeroPlayerView::Attack attackFor(const KXGEHeroVO& hero, int damage) {
    const auto damages = hero.damagePerGems();
    // The yardstick is six times the first entry's damage. With 10 there, most is 60: up to 30 is
    // SIMPLE, 31 to 59 is WITH_FLIP and from 60 on it is LASER. Without entries most is 0, and
    // whatever damage there is counts as LASER.
    const int most = damages.empty() ? 0 : toInteger(damages.front().damage * 6);
    if (damage <= most / 2) return HeroPlayerView::Attack::SIMPLE;
    return damage < most ? HeroPlayerView::Attack::WITH_FLIP : HeroPlayerView::Attack::LASER;
}

}

void CharacterGameView::showHeroAttack(const AttackVOPtr& attack, Callback<> onComplete) {
    const auto attacker = gameModel().game()->getHeroById(attack->attackingHeroId);
    for (const std::string& behavior : attack->behaviorTypeActives) {
        // Provoking belongs to the hero that is struck, so its card reacts; the other behaviors
        // are shown on the attacker's.
        const bool isDefenders = behavior == KXGEHeroBehavior::PROVOKE;
        _playersViews[isDefenders ? attack->deffendingHeroId : attack->attackingHeroId]->behaviorTrigger(
            behavior);
    }
    showHeroPlayerViewAttack(attack->attackingHeroId, attack->deffendingHeroId, attack->damage,
                             attackFor(*attacker, attack->damage), std::move(onComplete));
}

void CharacterGameView::showHeroPlayerViewAttack(const std::string& attackingHeroId,
                                                 const std::string& deffendingHeroId, int attackDamage,
                                                 HeroPlayerView::Attack attackType, Callback<> onComplete) {
    const HeroPlayerViewPtr attacker = _playersViews[attackingHeroId],
                            defender = _playersViews[deffendingHeroId];
    // A card already down to zero takes no more blows, but the callback must still run, or the
    // attacks after this one would wait forever.
    if (defender->lifeValueComponent() <= 0) return onComplete();
    // Both halves are needed. If a hero with 50 points takes 30 and then 20, the model has it dead
    // before the first blow is seen: that one leaves 20 on the card and is not the last, the
    // second is. A hero that is alive in the model gets no death, whatever its card shows.
    const bool isLast = defender->lifeValueComponent() <= attackDamage && !defender->hero()->isAlive();
    attacker->playAttack(*defender, attackType,
                         guard(this, [=, this] { showLoss(defender, attackDamage, isLast, onComplete); }));
}

void CharacterGameView::showLoss(const HeroPlayerViewPtr& card, int damage, bool isLast,
                                 Callback<> onComplete) {
    // With a death to show, onComplete passes to the death animation instead of being called here,
    // so it runs once either way.
    card->showDamage(
        damage, [card, isLast, onComplete] { isLast ? card->playDeathAnimation(onComplete) : onComplete(); });
}

void CharacterGameView::showDamageEffect(const KXGEHeroVOPtr& hero, int hpVariation, Callback<> onComplete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_POWER_DAMAGE);
    const HeroPlayerViewPtr card = getPlayerView(hero);
    // Losses come as negative variations, so -15 is a loss of 15. The test is the one used for
    // attacks.
    const bool isLast = card->lifeValueComponent() <= -hpVariation && !hero->isAlive();
    card->showImpact(guard(this, [=, this] { showLoss(card, -hpVariation, isLast, onComplete); }));
}

void CharacterGameView::showCureEffect(const KXGEHeroVOPtr& hero, int hpVariation, Callback<> onComplete) {
    const HeroPlayerViewPtr card = getPlayerView(hero);
    // Healing goes through the same display as a loss with the sign turned: a gain of 10 is shown
    // as damage of -10.
    card->showCureEffect(guard(this, [=] { card->showDamage(-hpVariation, onComplete); }));
}

void CharacterGameView::showHeroParalizedEffect(const KXGEHeroVOPtr& hero, Callback<> onComplete) {
    getPlayerView(hero)->showParalyzedEffect(std::move(onComplete));
}

void CharacterGameView::showHeroParalized(const KXGEHeroVOPtr& hero) {
    getPlayerView(hero)->showParalyzedEffect();
}

void CharacterGameView::showHeroUnParalized(const KXGEHeroVOPtr& hero) {
    getPlayerView(hero)->showHeroUnParalyzed();
}

void CharacterGameView::showBehaviorStarted(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr& behavior,
                                            Callback<> onComplete) {
    getPlayerView(hero)->showBehaviorStarted(*behavior, std::move(onComplete));
}

void CharacterGameView::showBehaviorLaunched(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr& behavior) {
    const HeroPlayerViewPtr card = getPlayerView(hero);
    card->showBehaviorLaunched(*behavior, [card] {
        // Checked only when the behavior's animation is over, so that a hero killed by it falls
        // after its cause has been seen.
        if (!card->hero()->isAlive()) card->playDeathAnimation();
    });
}

void CharacterGameView::showBehaviorFinished(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr&) {
    getPlayerView(hero)->updateBehaviors();
}

/// The whole side has paid. What the power does, also to energy, is still to be seen.
void CharacterGameView::updateEnergyAfterApplyPower(const std::string&, const std::string&, bool) {
    const auto power = gameModel().currentEffectListResponse();
    // The variation is asked for by side, since one power can change the energy of both teams.
    for (const auto& [id, card] : _playersViews)
        card->updateEnergyBars(power->energyVariation(card->type()));
}

/// What the fallen have set up never happens.
void CharacterGameView::removeCounterGemsOfHeroes(const std::string& heroId) {
    for (const KXGEGemPtr& gem : board().gemsWithModifiers()) {
        const auto counter = std::dynamic_pointer_cast<KXGECounterModifier>(gem->modifier());
        // The cast gives null for modifiers of other kinds, which stay on their gems, as do the
        // counters of other heroes.
        if (counter && counter->heroId == heroId) gem->setModifier(nullptr);
    }
}
