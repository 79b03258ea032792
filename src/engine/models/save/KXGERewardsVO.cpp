/*
 * Sorts a reward's items by kind and names the keys from which rewards are filled. All lists by
 * kind come from one filter over the items; coins are then split by currency.
 */
#include "engine/models/save/KXGERewardsVO.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

const Fields<KXGERewardItemInfoVO> KXGERewardItemInfoVO::FIELDS{
    {"stageKey", &KXGERewardItemInfoVO::stageKey},
    {"actKey", &KXGERewardItemInfoVO::actKey},
    {"chapterKey", &KXGERewardItemInfoVO::chapterKey},
    {"numCompleted", &KXGERewardItemInfoVO::numCompleted},
    {"desc", &KXGERewardItemInfoVO::desc},
    {"reward", &KXGERewardItemInfoVO::reward},
    {"rankingKey", &KXGERewardItemInfoVO::rankingKey},
    {"rewardDay", &KXGERewardItemInfoVO::rewardDay},
};

// The type has no key here: readRewards sets it from the list in which the item stands.
const Fields<KXGERewardItemVO> KXGERewardItemVO::FIELDS{
    {"_id", &KXGERewardItemVO::id},
    {"key", &KXGERewardItemVO::key, plainName},
    {"numElems", &KXGERewardItemVO::numElems, leadingInteger},
};

std::string KXGERewardItemInfoVO::toString() const {
    // Only what is set gets a part: stageKey "a" with numCompleted 2 gives
    // "stageKey;;a:numCompleted;;2", and nothing set gives an empty text.
    std::vector<std::string> parts;
    if (!stageKey.empty()) parts.push_back("stageKey;;" + stageKey);
    if (!actKey.empty()) parts.push_back("actKey;;" + actKey);
    if (!chapterKey.empty()) parts.push_back("chapterKey;;" + chapterKey);
    if (numCompleted != 0) parts.push_back("numCompleted;;" + std::to_string(numCompleted));
    return join(parts, ":");
}

std::vector<KXGERewardItemVOPtr> KXGERewardsVO::coins() const {
    return filtered(ofType(KXGERewardItemVO::TYPE_COINS), std::not_fn(&KXGERewardItemVO::isPremium));
}

std::vector<KXGERewardItemVOPtr> KXGERewardsVO::premiunCoins() const {
    return filtered(ofType(KXGERewardItemVO::TYPE_COINS), std::mem_fn(&KXGERewardItemVO::isPremium));
}

std::vector<KXGERewardItemVOPtr> KXGERewardsVO::ofType(std::string_view itemType) const {
    return filtered(rewardItems, [&](const auto& item) { return item->type == itemType; });
}
