/*
 * Turns an effect's key and parameters into a response that lists the changes to units, energy and
 * gems. defineEffects fills a table with one handler per key, made of a function that tells what
 * has to be chosen first and one that writes the response. requiredParamsByEffect uses the former
 * and applyEffect the latter, both through getEffectHandler, so defineEffects has to run before
 * either. Most effects are written for a single target, and onEachOf repeats them for all targets
 * found.
 */
#include "engine/match/KXGEEffectModel.h"

// The targets and the effect are captured by value, because the handler stays in the table long
// after the registering call has returned. When no target is found the effect doesn't run at all,
// and the response stays as it was made.
template <class Targets, class Effect>
KXGEEffectModel::Handler KXGEEffectModel::onEachOf(const Targets& targets, Effect effect) {
    return {[targets](const Request& request) { return targets.requiredParam(request); },
            [targets, effect](const Request& request, Response& response) {
                for (const auto& target : targets.find(request))
                    effect(request, target, response);
            }};
}

// The effect's signature decides which overload takes a braced list: one with a KXGEHeroVOPtr
// makes it KXGEHeroTargets, one with a Cell makes it KXGEGemTargets. The strings in the lists are
// parameter names, so their spelling has to stay as it is. Registering a key again replaces its
// handler.
void KXGEEffectModel::defineEffects() {
    using Side = KXGEHeroTargets::Side;
    addEffectHandler(EFFECT_LIFE_MODIFIER, {.numTarget = "numTarget", .side = Side::BY_VALUE}, changeLife);
    addEffectHandler(EFFECT_PARALYZING, {.numTarget = "numTargets"}, paralyze);
    addEffectHandler(EFFECT_KILL, {.least = 1, .isAlwaysChosen = true}, kill);
    addEffectHandler(EFFECT_CONFUSION, {.numTarget = "numTarget", .selectedFirst = true}, confuse);
    addEffectHandler(EFFECT_PROVOKE, {.numTarget = "numTarget", .selectedFirst = true}, provoke);
    addEffectHandler(EFFECT_COUNTER_ATTACK, prepareCounterAttack);
    addEffectHandler(EFFECT_ENERGY_MODIFIER, changeEnergy);

    const KXGEGemTargets anyGems;
    addEffectHandler(EFFECT_GEMS_CHANGE_TYPE, anyGems, changeGem);
    addEffectHandler(EFFECT_CREATE_COUNTER_GEM, anyGems, createCounter);
    addEffectHandler(EFFECT_GEMS_INTERCHANGE, {.numTargets = "", .least = 2, .drawnType = "newType"},
                     changeGem);
    addEffectHandler(EFFECT_GEMS_DESTRUCTION,
                     {.leastChosen = 1, .randomTarget = "ramdomTargets", .targetType = "gemType"},
                     destroyGems);
    addEffectHandler(EFFECT_CREATE_GEMS,
                     {.numTargets = "numTokens", .randomTarget = "", .withoutToken = true}, createToken);
    addEffectHandler(EFFECT_GEMS_ENABLE, enableGems);
    addEffectHandler(EFFECT_REARRANGE, rearrange);
}

void KXGEEffectModel::changeLife(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target, request.getParamPoints("value", *target));
}

/// Falls when the health in points, less the hit in percent of the full health, is below the limit.
void KXGEEffectModel::kill(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    const int hit = request.getParamInt("value");
    const double left = target->currentHP() - 100.0 * hit / target->maxHP();
    const bool falls = left < request.getParamFloat("percentageCondition");
    // A unit that falls loses exactly the health it has, any other the plain hit: with 300 left
    // and a hit of 50 the change is -300 or -50.
    response.addHeroAffected(target, falls ? -target->currentHP() : -hit);
}

// Paralysis is a count in the unit's entry, not a behaviour like confusion or provocation.
void KXGEEffectModel::paralyze(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).turnsParalized = request.getParamInt("numRounds");
}

// Each target gets a behaviour object of its own. KXGECollectionHeroBehavior keeps the pointer it
// is given and adds turns to it, so a shared one would lengthen the state of several units at
// once.
void KXGEEffectModel::confuse(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).behavior =
        make<KXGEHeroBehavior>(KXGEHeroBehavior::CONFUSION, request.getParamInt("numTurns"));
}

void KXGEEffectModel::provoke(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).behavior =
        make<KXGEHeroBehavior>(KXGEHeroBehavior::PROVOKE, request.getParamInt("numTurns"));
}

// Applies to the hero selected on the side that plays; without one the response stays empty. The
// share of the attack travels as the behaviour's value.
void KXGEEffectModel::prepareCounterAttack(const Request& request, Response& response) {
    const auto hero = request.getSelectedHero(request.playerType);
    if (!hero) return;
    response.addHeroAffected(hero).behavior =
        make<KXGEHeroBehavior>(KXGEHeroBehavior::COUNTER_ATTACK, request.getParamInt("numTurns"),
                               request.getParamFloat("percentAttack"));
}

/// A gain is for the own side, a loss for the other.
void KXGEEffectModel::changeEnergy(const Request& request, Response& response) {
    // The sign picks the side and stays in the entry: -2 with two gem labels gives two entries of
    // -2 for the other side. Zero is treated like a loss.
    const int num = request.getParamInt("num");
    for (const std::string& gem : KXGEGemTargets::labels(request.getParam("types")))
        response.energyAffected.push_back({request.getTargetPlayer(num > 0), gem, num});
}

// Serves both the change of type and the interchange. All targets of a request get the same new
// type.
void KXGEEffectModel::changeGem(const Request& request, Cell target, Response& response) {
    response.gemsAffected.push_back({.pos = target, .newType = request.getParam("newType")});
}

void KXGEEffectModel::createCounter(const Request& request, Cell target, Response& response) {
    response.gemsAffected.push_back({.pos = target, .counterTurns = request.getParamInt("numTurns")});
}

/// With an area, a square around the target goes too.
void KXGEEffectModel::destroyGems(const Request& request, Cell target, Response& response) {
    response.generatePA = request.getParamBoolean("generatePA");
    // A negative area counts as 0, which destroys the target alone. Area 1 marks it as a center
    // with a reach of {1, 1}.
    const int radius = std::max(0, request.getParamInt("area"));
    response.destroy(
        {.pos = target, .destroy = true, .isCenter = radius > 0, .area = radius, .reach = {radius, radius}},
        *request.engine);
}

void KXGEEffectModel::createToken(const Request& request, Cell target, Response& response) {
    static constexpr std::pair<const char*, const char*> TOKENS[] = {
        {"lifeModifier", KXGEGemModifierType::LIFE_MODIFIER}, {"attack", KXGEGemModifierType::ATTACK},
        {"protection", KXGEGemModifierType::DEFENSE},         {"attackModifier", KXGEGemModifierType::ATTACK},
        {"defenseModifier", KXGEGemModifierType::DEFENSE},
    };
    // A gem gets one token at most, so the order of TOKENS decides: with attack 2 and protection 5
    // it becomes an ATTACK of 2 and the protection is ignored. NaN and 0 count as not given,
    // negative values are kept, and with nothing given the gem is left out of the response.
    for (const auto& [param, type] : TOKENS) {
        const double value = request.getParamFloat(param);
        if (std::isnan(value) || value == 0) continue;
        response.gemsAffected.push_back({.pos = target, .modifierType = type, .modifierValue = value});
        return;
    }
}

// These gems are named by id and have no cell set, which is why applyEffect doesn't look them up
// on the board.
void KXGEEffectModel::enableGems(const Request& request, Response& response) {
    request.params["idsGemToEnable"].forEach([&](const std::string&, const Value& id) {
        response.gemsAffected.push_back({.id = id.text(), .enable = true});
    });
}

void KXGEEffectModel::rearrange(const Request&, Response& response) {
    response.rearrange = true;
}

// Null when the effect needs no choice, either because its handler has no such function or because
// that function returns none. Otherwise the request's parameters go along with the answer.
KXGEEffectRequiredParamPtr KXGEEffectModel::requiredParamsByEffect(const Request& request) const {
    const Handler& handler = getEffectHandler(request.effectKey);
    const auto required = handler.requiredParam ? handler.requiredParam(request) : nullptr;
    if (required) required->paramsEffectRequest = request.params;
    return required;
}

KXGEEffectResponsePtr KXGEEffectModel::applyEffect(const Request& request) const {
    const auto response = make<Response>(request.effectKey);
    getEffectHandler(request.effectKey).effect(request, *response);
    // The effects only name cells; the gem in each is filled in here, once for all of them. The
    // reference is needed to write into the response itself.
    for (auto& change : response->gemsAffected)
        if (!change.enable) change.gem = request.engine->gemAt(change.pos);
    return response;
}

const KXGEEffectModel::Handler& KXGEEffectModel::getEffectHandler(const std::string& key) const {
    const Handler& handler = _effectsHandler[key];
    // An unknown key yields a handler without an effect, so it ends here with the key in the
    // message instead of at the call of an empty function.
    if (!handler.effect) throw Error("El effecto " + key + " no tiene clase definida");
    return handler;
}

void KXGEEffectModel::addEffectHandler(std::string_view key, void (*effect)(const Request&, Response&)) {
    // The empty first member means that nothing has to be chosen beforehand.
    _effectsHandler.set(key, {{}, effect});
}

void KXGEEffectModel::addEffectHandler(std::string_view key, const KXGEHeroTargets& targets,
                                       void (*effect)(const Request&, const KXGEHeroVOPtr&, Response&)) {
    _effectsHandler.set(key, onEachOf(targets, effect));
}

// For effects that need all their units together: it is called once with the whole list, also when
// that is empty, unlike the overload that goes through onEachOf.
void KXGEEffectModel::addEffectHandler(std::string_view key, const KXGEHeroTargets& targets,
                                       void (*effect)(const Request&, const std::vector<KXGEHeroVOPtr>&,
                                                      Response&)) {
    _effectsHandler.set(key, {[targets](const Request& request) { return targets.requiredParam(request); },
                              [targets, effect](const Request& request, Response& response) {
                                  effect(request, targets.find(request), response);
                              }});
}

void KXGEEffectModel::addEffectHandler(std::string_view key, const KXGEGemTargets& targets,
                                       void (*effect)(const Request&, Cell, Response&)) {
    _effectsHandler.set(key, onEachOf(targets, effect));
}
