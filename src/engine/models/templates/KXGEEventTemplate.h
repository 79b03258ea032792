#pragma once

#include "engine/models/templates/KXGERewardTemplate.h"

/// What a versus event gives from some points on.
struct KXGEEventPointsRewardsTemplate : Object {
    double initPoints = 0;
    double endPoints = 0; // the save game remembers a paid tier by this number
    std::string eventId;
    std::vector<KXGERewardItemTemplatePtr> elems;

    /// The one that is shown.
    KXGERewardItemTemplatePtr getFirstElem() const { return elems.empty() ? nullptr : elems.front(); }
};
using KXGEEventPointsRewardsTemplatePtr = std::shared_ptr<KXGEEventPointsRewardsTemplate>;

/// A timed event.
class KXGEEventTemplate : public Object {
public:
    static constexpr const char* STATE_NOT_STARTED = "notStartedState";
    static constexpr const char* STATE_STARTED = "startedState";
    static constexpr const char* STATE_ENDED = "endedState";

    std::string id;
    std::string name;
    std::string description;
    std::string ranking; // the ranking in which it is scored
    // Milliseconds since 1970, or not a number when the data has no date that can be read.
    double initDate = std::numeric_limits<double>::quiet_NaN();
    double endDate = std::numeric_limits<double>::quiet_NaN();
    std::string assetsVersion;
    std::vector<KXGEEventPointsRewardsTemplatePtr> pointsRewards;

    /// By the device's clock. The versus screens compare the dates with the game's own time.
    const char* state(double now) const;

    static const Fields<KXGEEventTemplate> FIELDS;
};
using KXGEEventTemplatePtr = std::shared_ptr<KXGEEventTemplate>;
