#pragma once

#include "engine/models/save/KXGEEventProgressVO.h"
#include "engine/models/templates/KXGERankingTemplate.h"
#include "engine/screens/ScreenModelMVC.h"

/// What a tier of points or a range of positions pays.
struct EventRewardRow : Object {
    double initPoints = 0;             // or the first position
    double endPoints = 0;              // or the last position; not a number when the range has no end
    KXGERewardItemTemplatePtr rewards; // the main one; null without any
    std::vector<KXGERewardItemTemplatePtr> extraRewards;
    bool obteined = false;
};

/// A table of an event's rewards.
class RewardsModel : public ScreenModelMVC {
public:
    using Rows = std::vector<std::shared_ptr<EventRewardRow>>;
    using Rewards = std::vector<KXGERewardItemTemplatePtr>;

    virtual Rows getRewardsList() const = 0;
    /// Everything that the rows may show.
    virtual Rewards getAllRewards() const = 0;
    /// The row that the player sees first.
    virtual int getPositionIndexInRewardsList() const = 0;
};

class RewardsPointsModel : public RewardsModel {
public:
    std::vector<KXGEEventPointsRewardsTemplatePtr> pointsRewards;
    KXGEEventProgressVOPtr eventProgress; // null for who hasn't taken part

    Rows getRewardsList() const override;
    Rewards getAllRewards() const override;
    /// The first tier that hasn't been paid.
    int getPositionIndexInRewardsList() const override;
};

class RewardsPositionModel : public RewardsModel {
public:
    KXGERankingTemplatePtr rankingTemplate; // null when the data has none
    int playerPosition = 0;                 // 0 while unknown

    Rows getRewardsList() const override;
    Rewards getAllRewards() const override;
    /// The range below the first one that the player has missed.
    int getPositionIndexInRewardsList() const override;
};
