#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "engine/match/KXGEBaseModifier.h"
#include "kxengine/Cell.h"
#include "kxengine/KXTurn.h"

struct KXGEGemModifierType {
    static constexpr const char* LIFE_MODIFIER = "LIFE_MODIFIER";
    static constexpr const char* ATTACK = "ATTACK";
    static constexpr const char* DEFENSE = "DEFENSE";
};

class KXGEEngine;
class KXGEGem;

/// What an effect does to one gem. Members that are left out change nothing.
struct KXGEGemEffectApplied {
    Cell pos;
    std::shared_ptr<KXGEGem> gem = nullptr; // the one that lay there when the effect was worked out
    std::string id;                         // instead of the place, for gems that are enabled
    bool destroy = false;
    bool isCenter = false; // of a blast
    int area = 0;          // the blast's radius, at its centre
    Cell reach;            // so far around a centre to each side gems go with it
    std::string newType;
    bool enable = false;
    std::string modifierType; // a KXGEGemModifierType
    double modifierValue = 0;
    /// Null when the gem gets none.
    KXGEBaseModifierPtr createToken(int playerType) const;
    int counterTurns = 0;

    // What a new counter does when it runs out
    std::string heroId;
    KXGEPowerVOPtr powerVO;
    Table effectParams;
};

/// More or less energy for a side.
struct KXGEEnergyVariationApplied {
    int playerType = KXPlayer::USER;
    std::string gemType;
    int num = 0;
};

/// What one effect does. Nothing of it has happened yet.
struct KXGEEffectResponse : Object {
    explicit KXGEEffectResponse(std::string key) : effectKey(std::move(key)) {}

    std::string effectKey;
    bool rearrange = false;
    bool generatePA = false; // whether gems that it destroys give energy
    std::vector<KXGEEnergyVariationApplied> energyAffected;
    std::vector<KXGEGemEffectApplied> gemsAffected;
    std::vector<KXEGHeroEffectAppliedPtr> heroesAffected;

    KXEGHeroEffectApplied& addHeroAffected(const KXGEHeroVOPtr& hero, int hpVariation = 0) {
        return *heroesAffected.emplace_back(make<KXEGHeroEffectApplied>(hero, hpVariation));
    }

    /// The target, and all that its reach covers.
    void destroy(const KXGEGemEffectApplied& target, const KXGEEngine& board);
    /// Other effects may have changed the board since. This one is still for the gems that were chosen,
    /// wherever they lie by now, and for what lies around them there; those that are gone are left out.
    void followGems(const KXGEEngine& board);

    // What the board has to do
    Cells destroyGems() const;
    Dictionary<Cells> changedGems() const; // by their new labels
    std::vector<std::string> enableGems() const;
};
using KXGEEffectResponsePtr = std::shared_ptr<KXGEEffectResponse>;

/// What a power or a counter does, in the order in which its effects follow each other.
struct KXGEEffectListResponse : Object {
    int playerType = KXPlayer::USER; // the side that acts
    std::vector<KXGEEffectResponsePtr> listEffectResponse;

    std::vector<KXEGHeroEffectAppliedPtr> heroesAffectedApplied() const;
    /// By gem.
    Dictionary<int> energyVariation(int player) const;
    Cells affectedCells() const;
    /// Null without an effect of that key.
    KXGEEffectResponsePtr getEffectResponseByEffect(std::string_view effectKey) const {
        return findBy(listEffectResponse, &KXGEEffectResponse::effectKey, effectKey);
    }
};
using KXGEEffectListResponsePtr = std::shared_ptr<KXGEEffectListResponse>;

struct KXGEPowerEffectResponse : KXGEEffectListResponse {
    KXGEPowerVOPtr power;
    std::string selectedHeroId; // whose power it is
};
using KXGEPowerEffectResponsePtr = std::shared_ptr<KXGEPowerEffectResponse>;
