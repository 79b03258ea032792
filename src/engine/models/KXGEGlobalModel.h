#pragma once

#include "engine/models/KXGEModelContainerKeys.h"
#include "engine/models/KXGEStartMessageInfo.h"
#include "engine/models/achievements/KXGEAchievement.h"

/// The game-wide values of the data, and what screens hand on to each other.
class KXGEGlobalModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GLOBAL_MODEL;
    static constexpr double HP_LOW_LIMIT_DEFAULT = 100;

    Dictionary<double> damageFactors; // by the number of gems matched; a missing one is 1
    double healthIncreasePerSecond = std::numeric_limits<double>::quiet_NaN();
    double healthLowLimitWarning = HP_LOW_LIMIT_DEFAULT;
    std::vector<KXGEStartMessageInfoPtr> startMessages;
    Dictionary<KXGEAchievementPtr> achievements;

    const Value& getExtraParam(std::string_view key) const { return _extraParams[key]; }
    void setExtraParam(std::string_view key, Value value) { _extraParams.set(key, std::move(value)); }

private:
    Table _extraParams;
};
