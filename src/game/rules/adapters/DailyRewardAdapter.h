#pragma once

#include "engine/models/KXGETemplates.h"
#include "engine/models/adapters/IKXGEAdapter.h"

/// Reads the file "dailyRewards": for each generation, and for players without one, the reward of each day.
class DailyRewardAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    void initModel(KXGETemplates& templates, const Value& data) const override;
};
