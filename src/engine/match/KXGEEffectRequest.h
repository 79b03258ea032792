#pragma once

#include "engine/match/KXGEEngine.h"
#include "engine/match/KXGEGameVO.h"

/// What the side that acts has chosen for an effect: places on the board or units.
struct KXGEEffectTargets {
    Cells cells;
    std::vector<KXGEHeroVOPtr> heroes;
};

/// One effect of a launched power, or of a counter that has run out.
struct KXGEEffectRequest {
    std::string effectKey;
    Value params;                    // as they stand in the data
    int playerType = KXPlayer::USER; // the side that acts
    std::string heroId;              // whose power it is
    std::string defendingHeroId;     // whom that side is attacking
    KXGEPowerVOPtr power;            // null for a counter without one
    KXGEGameVOPtr game;
    std::shared_ptr<KXGEEngine> engine;
    KXGEEffectTargets requiredParams = {};
    Cells takenBefore = {}; // by this power's other effects: no chance picks these gems again

    /// False only for "false"; a missing flag is true.
    bool getParamBoolean(std::string_view key) const { return toEffectFlag(params[key]); }
    int getParamInt(std::string_view key) const { return leadingInteger(params[key]); }
    /// NaN when it is missing.
    double getParamFloat(std::string_view key) const { return leadingReal(params[key]); }
    std::string getParam(std::string_view key) const { return toText(params[key]); }
    /// A change of so many points, or of so many percent of the unit's health.
    int getParamPoints(std::string_view key, const KXGEHeroVO& hero) const {
        const double share = std::floor(hero.maxHP() * getParamFloat(key) / 100);
        return getParamBoolean("isPercent") ? toInteger(share) : getParamInt(key);
    }

    int otherPlayer() const { return playerType == KXPlayer::USER ? KXPlayer::RIVAL : KXPlayer::USER; }
    /// A good action is for the own side, a bad one for the other.
    int getTargetPlayer(bool positiveAction) const { return positiveAction ? playerType : otherPlayer(); }
    /// The side's unit that stands in front: who has the power, or whom it attacks.
    KXGEHeroVOPtr getSelectedHero(int player) const {
        return findBy(game->getHeroesByTurn(player), &KXGEHeroVO::id,
                      player == playerType ? heroId : defendingHeroId);
    }
    bool isSelected(const KXGEHeroVOPtr& hero) const {
        return hero == getSelectedHero(KXPlayer::USER) || hero == getSelectedHero(KXPlayer::RIVAL);
    }
};
