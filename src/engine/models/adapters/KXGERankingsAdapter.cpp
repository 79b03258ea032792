/*
 * Replaces the rankings with those in the data, each with its ranges of positions and the reward
 * items that a range gives.
 */
#include "engine/models/adapters/KXGERankingsAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/models/adapters/ReadRewards.h"

namespace {

const Fields<KXGERankingTemplate> RANKING{
    {"key", &KXGERankingTemplate::id},
    {"sort", &KXGERankingTemplate::sort},
    {"type", &KXGERankingTemplate::type},
};

const Fields<KXGEEventPositionsRewardsTemplate> POSITIONS{
    {"init_position", &KXGEEventPositionsRewardsTemplate::initPosition},
    {"end_position", &KXGEEventPositionsRewardsTemplate::endPosition},
};

}

void KXGERankingsAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    // The rankings are the top level of this data, so no member name is passed, unlike for
    // "rewards" below.
    templates.rankingsTemplates = dictionary(RANKING, data, [](auto& ranking, const Value& element) {
        ranking.rewards = elements(POSITIONS, element, "rewards", [](auto& positions, const Value& reward) {
            positions.elems = readRewardItems(reward, "elems");
        });
    });
}
