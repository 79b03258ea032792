#pragma once

#include "game/screens/ranking/BaseEventRewardComponent.h"

/// The points from which on a reward is paid.
class RewardPointsComponent : public BaseEventRewardComponent {
public:
    using BaseEventRewardComponent::BaseEventRewardComponent;

protected:
    std::string heading(const EventRewardRow& row) const override;
    void commitData() override;
};
