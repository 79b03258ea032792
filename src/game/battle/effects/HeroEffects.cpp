/*
 * Turns the parameters of an effect into entries of the response: life, shield, paralysis, poison
 * and energy. Nothing is applied to units or energy here. Most handlers are called with a target
 * already chosen, while changeLifeByEnergy() and changeEnergy() find theirs through the request.
 */
#include "game/battle/effects/HeroEffects.h"

#include "engine/match/KXGEEffectTargets.h"

namespace {

// Gives the name of the parameter to read, not its value. With value -30 and valueOthers -10 the
// selected unit gets -30 and the others -10. A valueOthers of 0 counts as missing, so the others
// get -30 too.
const char* valueFor(const KXGEEffectRequest& request, const KXGEHeroVOPtr& target) {
    const bool othersDiffer = std::abs(request.getParamFloat("valueOthers")) > 0; // false when it is missing
    return othersDiffer && !request.isSelected(target) ? "valueOthers" : "value";
}

/// A type may be a part of labels: "disparo" means both kinds of shots.
bool isMeant(const std::string& label, const std::string& types) {
    return KXGEGemTargets::isEveryGem(types) || label.find(types) != std::string::npos;
}

// Counts gems of both sides' making alike, as only the type is compared.
int countGems(const KXGEEffectRequest& request, const std::string& types) {
    return int(std::ranges::count_if(request.engine->gems(),
                                     [&](const KXGemPtr& gem) { return isMeant(gem->type(), types); }));
}

// Sums the energy of one side over all matching types.
int countEnergy(const KXGEEffectRequest& request, int player, const std::string& types) {
    int total = 0;
    for (const auto& [gem, energy] : request.game->getEnergyByTurn(player)) {
        if (!isMeant(gem, types)) continue;
        // The power is paid for after its effects.
        const bool pays = player == request.playerType && request.power && request.power->type() == gem;
        // What the power is about to cost no longer counts: 10 energy with a cost of 6 adds 4. The
        // lower bound keeps a cost above the energy from reducing the total.
        total += pays ? std::max(0, energy - request.power->energyCost()) : energy;
    }
    return total;
}

}

void HeroEffects::changeLife(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target, request.getParamPoints(valueFor(request, target), *target));
}

/// On its own side a part of a point is dropped, not rounded down.
void HeroEffects::changeOwnLife(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    // With isPercent the value is a share of the unit's full life, not of what is left: 15 of 250
    // is 37.5 and becomes 37, and -15 becomes -37.
    const double value = request.getParamFloat(valueFor(request, target));
    response.addHeroAffected(
        target, toInteger(request.getParamBoolean("isPercent") ? target->maxHP() * value / 100 : value));
}

// Unlike valueFor() there is no fallback: units that are not selected get numRoundsOthers even
// when it is 0.
void HeroEffects::paralyze(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).turnsParalized =
        request.getParamInt(request.isSelected(target) ? "numRounds" : "numRoundsOthers");
}

void HeroEffects::paralyzeOwnSide(const Request& request, const std::vector<KXGEHeroVOPtr>& targets,
                                  Response& response) {
    for (const auto& target : targets)
        response.addHeroAffected(target).turnsParalized = request.getParamInt("numRoundsOthers");
    // Without a selected unit on the acting side only the targets are paralyzed.
    if (const auto caster = request.getSelectedHero(request.playerType))
        response.addHeroAffected(caster).turnsParalized = request.getParamInt("numRounds");
}

// All targets get the same "value"; there is no other amount for units that are not selected.
void HeroEffects::changeShield(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).shieldVariation = request.getParamPoints("value", *target);
}

void HeroEffects::poison(const Request& request, const KXGEHeroVOPtr& target, Response& response) {
    response.addHeroAffected(target).behavior = make<KXGEHeroBehavior>(
        KXGEHeroBehavior::POISONED, request.getParamInt("numTurns"), request.getParamInt("value"));
}

// The source decides what is counted: "panel" takes the gems on the board, "rival" the other
// side's energy, and anything else the acting side's own. The unit that is hit is the selected one
// of the other side in each case.
void HeroEffects::changeLifeByEnergy(const Request& request, Response& response) {
    const std::string source = request.getParam("source"), types = request.getParam("types");
    const int player = request.getTargetPlayer(source != "rival");
    const int count = source == "panel" ? countGems(request, types) : countEnergy(request, player, types);
    const auto target = request.getSelectedHero(request.otherPlayer());
    if (count <= 0 || !target) return;
    const double change = count * request.getParamFloat("value");
    // The limit works in both directions and its sign doesn't matter. With 8 counted, a value of
    // -25 and max_damage 150, the change of -200 is cut to -150.
    const double most = std::abs(double(request.getParamInt("max_damage"))); // 0: no limit
    response.addHeroAffected(target, toInteger(most > 0 ? std::clamp(change, -most, most) : change));
}

void HeroEffects::changeEnergy(const Request& request, Response& response) {
    if (request.params["types"].isNone()) return;
    const int num = request.getParamInt("num");
    // The sign of num only sets the direction of a theft. Sides are numbered 0 and 1, so 1 -
    // winner is the opponent.
    const int winner = request.getTargetPlayer(num > 0), loser = 1 - winner;
    for (const std::string& gem : KXGEGemTargets::labels(request.getParam("types"))) {
        // Without stealing, the acting side alone gains num, or loses it when it is negative, and
        // the other side keeps what it has.
        if (!request.getParamBoolean("steal_energy")) {
            response.energyAffected.push_back({request.playerType, gem, num});
            continue;
        }
        // No more is moved than the loser owns: with num 5 and 3 in store, one side gets 3 and the
        // other loses 3, so the sum stays the same.
        const int moved = std::min(std::abs(num), request.game->getEnergyByTurn(loser)[gem]);
        response.energyAffected.push_back({winner, gem, moved});
        response.energyAffected.push_back({loser, gem, -moved});
    }
}
