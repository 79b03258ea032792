#pragma once

#include "game/screens/ranking/BaseEventRewardComponent.h"

/// The positions for which a reward is paid, and what else there is for them.
class RewardPositionComponent : public BaseEventRewardComponent {
public:
    using BaseEventRewardComponent::BaseEventRewardComponent;

protected:
    std::string heading(const EventRewardRow& row) const override;
    void commitData() override;

private:
    void drawExtraRewards(const EventRewardRow& row);
};
