/*
 * Turns effect requests and their results into short texts, so that tests can list effects as rows
 * of a table. request() builds the input from a key and parameters, choice() tells what the player
 * would have to pick, and outcome() what the effect does.
 */
#pragma once

#include "tests/engine/match/MatchTest.h"

/// Effects of Tessik's, who faces Pellam.
struct EffectTest : MatchTest {
    // The parameters come without their outer braces, which are added here: "'value': -10" becomes
    // "{'value': -10}".
    KXGEEffectRequest request(const std::string& key, const std::string& params) const {
        return {.effectKey = key,
                .params = json("{" + params + "}"),
                .heroId = "tessik-1",
                .defendingHeroId = "pellam-1",
                .game = game,
                .engine = board};
    }
    // Empty when nothing is to be chosen. What isn't a choice of gems is taken for one of heroes
    // without a check, so a third kind would need its own branch before the cast.
    std::string choice(const KXGEEffectRequest& effect) const {
        const auto required = effects->requiredParamsByEffect(effect);
        if (!required) return "";
        EXPECT_EQ(required->typeEffect, effect.effectKey);
        const std::string number = std::to_string(required->num);
        if (const auto gems = std::dynamic_pointer_cast<KXGEEffectRequiredGems>(required))
            return number + " gems" + (gems->targetType.empty() ? "" : ": " + gems->targetType);
        return number + (static_cast<KXGEEffectRequiredHeroes&>(*required).player ? " rivals" : " friends");
    }
    /// All that happens, in a few words.
    std::string outcome(const KXGEEffectRequest& effect) const {
        std::vector<std::string> words;
        const auto response = effects->applyEffect(effect);
        for (const auto& energy : response->energyAffected)
            words.push_back(
                format("%s %s %d", energy.playerType ? "rival" : "own", energy.gemType, energy.num));
        // Values of zero are left out, so a hero whom nothing changes appears by name alone.
        for (const auto& hit : response->heroesAffected) {
            words.push_back(hit->hero->shortName());
            if (hit->hpVariation) words.back() += format(" hp %d", hit->hpVariation);
            if (hit->shieldVariation) words.back() += format(" shield %d", hit->shieldVariation);
            if (hit->turnsParalized) words.back() += format(" paralysed %d", hit->turnsParalized);
            if (hit->behavior)
                words.back() +=
                    format(" %s %d %d", hit->behavior->type, hit->behavior->turns, hit->behavior->value);
        }
        // The counter and the blank after it are written even when nothing follows, hence expected
        // texts such as "2,2 red0 " with a blank at the end.
        for (const auto& gem : response->gemsAffected)
            words.push_back(format("%s%d,%d %s%d %s%s%s%s", gem.id, gem.pos.x, gem.pos.y, gem.newType,
                                   gem.counterTurns, gem.destroy ? "x" : "", gem.isCenter ? "!" : "",
                                   gem.enable ? "on" : "", gem.modifierType));
        return join(words, "; ");
    }
};
