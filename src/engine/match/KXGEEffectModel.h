/*
 * Keeps, for each effect key, a pair of functions: one tells what has to be chosen first, the
 * other writes the outcome into a response. A caller asks requiredParamsByEffect, puts the chosen
 * cells or heroes into the request's requiredParams and then calls applyEffect. The pairs are
 * registered through defineEffects when init runs, so neither call can find a handler before that.
 */
#pragma once

#include "engine/match/KXGEEffectResponse.h"
#include "engine/match/KXGEEffectTargets.h"
#include "engine/registry/KXGEModelContainerKeys.h"

/// What the effects of powers do, by their keys in the data. An effect only tells what would happen: the
/// match's model changes the units, its controller the board.
class KXGEEffectModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::EFFECT_MODEL;

    // These strings are matched against the data, so they have to agree with it letter for letter;
    // note that some use hyphens and others underscores.
    static constexpr const char* EFFECT_LIFE_MODIFIER = "life-modifier";
    static constexpr const char* EFFECT_ENERGY_MODIFIER = "energy-modifier";
    static constexpr const char* EFFECT_PARALYZING = "paralyzing";
    static constexpr const char* EFFECT_KILL = "kill";
    static constexpr const char* EFFECT_GEMS_DESTRUCTION = "gems-destruction";
    static constexpr const char* EFFECT_GEMS_CHANGE_TYPE = "gems-change";
    static constexpr const char* EFFECT_CREATE_GEMS = "tokens";
    static constexpr const char* EFFECT_REARRANGE = "rearrange";
    static constexpr const char* EFFECT_GEMS_ENABLE = "gems-enable";
    static constexpr const char* EFFECT_GEMS_INTERCHANGE = "gems-interchange";
    static constexpr const char* EFFECT_CONFUSION = "confusion";
    static constexpr const char* EFFECT_COUNTER_ATTACK = "counter_attack";
    static constexpr const char* EFFECT_PROVOKE = "provoke";
    static constexpr const char* EFFECT_CREATE_COUNTER_GEM = "create_counter_gem";
    static constexpr const char* EFFECT_DESTROY_ROW_OR_COLUMN =
        "destroy-row-or-column"; // the game's to define

    // Both throw for a key that nobody knows.
    /// What has to be chosen first; null for nothing.
    KXGEEffectRequiredParamPtr requiredParamsByEffect(const KXGEEffectRequest& request) const;
    KXGEEffectResponsePtr applyEffect(const KXGEEffectRequest& request) const;

protected:
    using Request = KXGEEffectRequest;
    using Response = KXGEEffectResponse;

    // Nothing but defineEffects is called here: an override that doesn't call the base version
    // goes without the effects the base registers.
    void init() override { defineEffects(); }
    /// A game adds its own effects; the last one of a key counts.
    virtual void defineEffects();

    // The overloads take plain function pointers, so a lambda passed here can't capture anything.
    // This one is for effects without targets.
    void addEffectHandler(std::string_view key, void (*effect)(const Request&, Response&));
    void addEffectHandler(std::string_view key, const KXGEHeroTargets& targets,
                          void (*effect)(const Request&, const KXGEHeroVOPtr& target, Response&));
    // For effects that need their targets together, for instance to share something among them;
    // the overload above passes one hero at a time.
    void addEffectHandler(std::string_view key, const KXGEHeroTargets& targets,
                          void (*effect)(const Request&, const std::vector<KXGEHeroVOPtr>& targets,
                                         Response&));
    void addEffectHandler(std::string_view key, const KXGEGemTargets& targets,
                          void (*effect)(const Request&, Cell target, Response&));

    // The effects are static and have no state: what they know comes from the request, and what
    // they find out goes into the response.
    static void changeLife(const Request& request, const KXGEHeroVOPtr& target, Response& response);
    static void kill(const Request& request, const KXGEHeroVOPtr& target, Response& response);
    static void paralyze(const Request& request, const KXGEHeroVOPtr& target, Response& response);
    static void confuse(const Request& request, const KXGEHeroVOPtr& target, Response& response);
    static void provoke(const Request& request, const KXGEHeroVOPtr& target, Response& response);

    static void changeGem(const Request& request, Cell target, Response& response);
    static void destroyGems(const Request& request, Cell target, Response& response);
    static void createToken(const Request& request, Cell target, Response& response);
    static void createCounter(const Request& request, Cell target, Response& response);

    static void prepareCounterAttack(const Request& request, Response& response);
    static void changeEnergy(const Request& request, Response& response);
    static void enableGems(const Request& request, Response& response);
    static void rearrange(const Request& request, Response& response);

private:
    // Both halves have to be built from the same targets description, or the player would be asked
    // for something other than what the effect then acts upon.
    struct Handler {
        std::function<KXGEEffectRequiredParamPtr(const Request&)> requiredParam;
        std::function<void(const Request&, Response&)> effect;
    };
    template <class Targets, class Effect>
    static Handler onEachOf(const Targets& targets, Effect effect);
    // Returns a reference into the dictionary, so there is no empty result to stand for an unknown
    // key.
    const Handler& getEffectHandler(const std::string& key) const;

    Dictionary<Handler> _effectsHandler;
};
