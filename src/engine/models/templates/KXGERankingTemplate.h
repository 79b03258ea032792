#pragma once

#include "engine/models/templates/KXGERewardTemplate.h"

/// What the players on some places of a ranking get at its end.
struct KXGEEventPositionsRewardsTemplate : Object {
    double initPosition = 0;                                       // 1 is the top
    double endPosition = std::numeric_limits<double>::quiet_NaN(); // none: the range has no end
    std::vector<KXGERewardItemTemplatePtr> elems;

    KXGERewardItemTemplatePtr getFirstElem() const { return elems.empty() ? nullptr : elems.front(); }
};
using KXGEEventPositionsRewardsTemplatePtr = std::shared_ptr<KXGEEventPositionsRewardsTemplate>;

struct KXGERankingTemplate : Object {
    std::string id;
    double sort = 0;
    std::vector<KXGEEventPositionsRewardsTemplatePtr> rewards; // from the top down
    double type = 0;
};
using KXGERankingTemplatePtr = std::shared_ptr<KXGERankingTemplate>;
