/*
 * Turns the effects of a power or a counter into a queue of requests and works it off from the
 * front. An effect that lacks targets halts the queue with REQUIRE_EFFECT_PARAMS until
 * resolveInteractiveRequest() or cancelInteractiveRequest() sets it going again. Results gather in
 * _currentEffectListResponse, and the energy and health changes they list are carried out when the
 * queue has run empty. Then casualties are checked, a power is paid for, and POWER_APPLIED or
 * COUNTER_APPLIED goes out.
 */
#include "engine/match/KXGEGameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/core/Chance.h"

// Powers: who launches them, the queue of their effects, and what these do to the units.

HeroPowerDAOPtr KXGEGameModel::evaluateRivalPowers() const {
    // Team order decides, then the order of the unit's powers: the first that can be paid for
    // wins, however cheap.
    for (const auto& hero : filtered(_game->rivalHeroes, &KXGEHeroVO::canAct))
        for (const auto& power : hero->powers) {
            // One that costs nothing would be launched for ever.
            const int cost = power->energyCost();
            if (power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE && cost > 0 &&
                _game->rivalEnergy[power->type()] >= cost)
                return make<HeroPowerDAO>(hero->id, power, true);
        }
    return nullptr;
}

// A launch must have lowered the energy of its gem before that gem may serve again. With a cost of
// 10, launches at 25 and at 15 pass, and 5 is too little. Had the launch at 25 been given up
// unpaid, 25 would meet the noted 25 and the answer would be null instead of the same power again.
HeroPowerDAOPtr KXGEGameModel::nextRivalPower() {
    const auto next = evaluateRivalPowers();
    if (!next) return nullptr;
    const std::string& gem = next->power->type();
    const int energy = _game->rivalEnergy[gem];
    if (_rivalEnergyAtLaunch.has(gem) && energy >= _rivalEnergyAtLaunch[gem]) return nullptr;
    _rivalEnergyAtLaunch.set(gem, energy);
    return next;
}

void KXGEGameModel::applyPowerEffect(const std::string& heroId, const KXGEPowerVOPtr& power, int playerType,
                                     const Engine& engine) {
    const auto response = make<KXGEPowerEffectResponse>();
    response->playerType = playerType;
    response->power = power;
    response->selectedHeroId = heroId;
    const auto effects = power->effects();
    startEffects(response, {.playerType = playerType, .heroId = heroId, .power = power, .engine = engine},
                 effects ? effects->effectsParams : Table());
}

void KXGEGameModel::applyCounterModifier(const KXGECounterModifier& counter, const Engine& engine) {
    const auto response = make<KXGEEffectListResponse>();
    response->playerType = counter.playerType;
    // If the side has no unit of that id, the counter's effects are dropped, but COUNTER_APPLIED
    // still goes out.
    const auto hero = findBy(_game->getHeroesByTurn(counter.playerType), &KXGEHeroVO::id, counter.heroId);
    startEffects(response,
                 {.playerType = counter.playerType,
                  .heroId = counter.heroId,
                  .power = counter.powerVO,
                  .engine = engine},
                 hero ? *counter.effectsParams : Table());
}

/// Replaces a power that still waits for its targets: the player has thought better of it.
void KXGEGameModel::startEffects(KXGEEffectListResponsePtr response, const KXGEEffectRequest& common,
                                 const Table& effectsParams) {
    _currentEffectListResponse = std::move(response);
    _effectRequestsInQueue.clear();
    const auto defender = deffendingHero(common.otherPlayer());
    for (const auto& [key, params] : effectsParams) {
        auto& request = _effectRequestsInQueue.emplace_back(common);
        request.effectKey = key;
        request.params = params;
        if (defender) request.defendingHeroId = defender->id;
        request.game = _game;
    }
    resolveEffectsInQueue();
}

void KXGEGameModel::resolveEffectsInQueue() {
    while (!_effectRequestsInQueue.empty()) {
        // Set anew on each pass, as the effect just applied may have added cells that the next one
        // has to leave out.
        _effectRequestsInQueue.front().takenBefore = currentEffectListResponse()->affectedCells();
        KXGEEffectRequiredParamPtr required;
        try {
            required = getModel<KXGEEffectModel>()->requiredParamsByEffect(_effectRequestsInQueue.front());
        } catch (const Error& unknown) { // the data may be newer than the program
            trace(unknown.what());
            _effectRequestsInQueue.pop_front();
            continue;
        }
        // The request stays at the front for its answer. Nothing may follow the dispatch here: a
        // listener that answers at once has already run the rest of the queue when it returns.
        if (required) return dispatchEvent(KXGEGameModelEvent::REQUIRE_EFFECT_PARAMS, false, required);
        applyCurrentEffect();
    }
    resolveEffectsComplete();
}

void KXGEGameModel::resolveInteractiveRequest(KXGEEffectTargets chosen) {
    if (_effectRequestsInQueue.empty()) return;
    _effectRequestsInQueue.front().requiredParams = std::move(chosen);
    applyCurrentEffect();
    resolveEffectsInQueue();
}

// False means that the whole power is given up: resolveEffectsComplete() isn't reached, so no
// gathered result is carried out and no energy is taken. A counter or a passive power loses just
// the effect that waits, and the others go on.
bool KXGEGameModel::cancelInteractiveRequest() {
    const auto power = std::dynamic_pointer_cast<KXGEPowerEffectResponse>(_currentEffectListResponse);
    if (power && power->power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE) {
        _effectRequestsInQueue.clear();
        return false;
    }
    if (!_effectRequestsInQueue.empty()) _effectRequestsInQueue.pop_front();
    resolveEffectsInQueue();
    return true;
}

void KXGEGameModel::applyCurrentEffect() {
    _currentEffectListResponse->listEffectResponse.push_back(
        getModel<KXGEEffectModel>()->applyEffect(_effectRequestsInQueue.front()));
    _effectRequestsInQueue.pop_front();
}

KXGEEffectTargets
KXGEGameModel::calculateRivalRequiredEffectParam(const KXGEEffectRequiredParam& required) const {
    if (const auto* gems = dynamic_cast<const KXGEEffectRequiredGems*>(&required)) {
        const auto cells = KXGEGemTargets::untakenCells(_effectRequestsInQueue.front(), gems->targetType);
        return {.cells = randomPart(cells, gems->num)};
    }
    const auto& ofSide = static_cast<const KXGEEffectRequiredHeroes&>(required);
    Heroes heroes = filtered(_game->getHeroesByTurn(ofSide.player), &KXGEHeroVO::isAlive);
    // Without the min, resize() would fill up with null units. Asked for 2 of a team whose first
    // unit alone is dead, this yields the second and the third.
    heroes.resize(std::min(heroes.size(), std::size_t(ofSide.num)));
    return {.heroes = std::move(heroes)};
}

void KXGEGameModel::applyEffectsInModel() {
    for (const auto& response : _currentEffectListResponse->listEffectResponse)
        for (const auto& energy : response->energyAffected)
            _game->addEnergy(energy.playerType == KXPlayer::USER, energy.gemType, energy.num);

    // Whether the unit lives is asked again before each effect, so their order counts: after a
    // deadly hit, a second hit is cleared, and so is a healing.
    for (const auto& response : _currentEffectListResponse->listEffectResponse)
        for (const auto& effect : response->heroesAffected)
            if (effect->hero->isAlive())
                applyEffectToHero(*effect);
            else
                effect->clear(); // one before it was too much: nothing of this is seen
}

void KXGEGameModel::applyEffectToHero(KXEGHeroEffectApplied& effect) {
    KXGEHeroVO& hero = *effect.hero;
    // Health goes first, as a unit that this very effect kills is neither paralysed nor announced.
    // Paralysed turns add up: 1 left and 2 new make 3.
    hero.setCurrentHP(hero.currentHP() + effect.hpVariation);
    for (const auto& [gem, energy] : effect.energyVariation)
        hero.currentEnergy.edit(gem) += energy;
    if (effect.turnsParalized == 0 || !hero.isAlive()) return;
    hero.turnsParalized += effect.turnsParalized;
    dispatchEvent(KXGEGameModelEvent::HERO_PARALYZED, false, effect.hero);
}

void KXGEGameModel::resolveEffectsComplete() {
    applyEffectsInModel();
    checkForCasualties();
    // Who hears of the end may launch the next power at once.
    const auto response = _currentEffectListResponse;
    const auto power = std::dynamic_pointer_cast<KXGEPowerEffectResponse>(response);
    if (!power) return dispatchEvent(KXGEGameModelEvent::COUNTER_APPLIED, false, response);
    // Paid before the event, so that a listener who picks the next power sees the energy that is
    // left.
    _game->addEnergy(power->playerType == KXPlayer::USER, power->power->type(), -power->power->energyCost());
    dispatchEvent(KXGEGameModelEvent::POWER_APPLIED, false, power);
}
