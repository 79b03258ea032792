#pragma once

#include "engine/models/save/KXGESaveGameVO.h"

/// Where everything that statistics count is reported.
class KXGEStatsManager : public EventDispatcher {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::STATS_MANAGER;

    virtual void registerInstall(const KXGESaveGameVOPtr& savegame) = 0;
};
