/*
 * Turns the rewards of a battle and the progress of a versus event into the rows of a list, and
 * gathers the pictures for them. Rows and picture paths both ask nextTier(), so the tier still
 * ahead gets its picture along with what was won. Everything is worked out anew from the model's
 * fields at each call, and only collectStorageAssetsPaths() changes the model.
 */
#include "game/screens/rewards/RewardsGameModel.h"

#include "game/catalogue/AssetPaths.h"
#include "game/gui/tiles/RewardItemComponent.h"

namespace {

KXGERewardItemVOPtr elementOf(const KXGERewardItemTemplate& reward) {
    const auto element = make<KXGERewardItemVO>();
    element->type = reward.getItemVOType();
    element->key = reward.itemValue;
    element->numElems = reward.amount;
    return element;
}

std::string picturePath(const KXGERewardItemTemplate& reward) {
    const auto kind = RewardItemComponent::rewardType(reward.itemType, reward.itemValue);
    return kind == RewardItemComponent::TYPE_REWARD_ITEM
               ? AssetPaths::itemCompartmentAssetPath(reward.itemValue)
               : RewardItemComponent::rewardsInfo(reward, kind).texturePath;
}

}

// The number of rewards in the event's progress serves as the index of the next tier: with 2 of
// them it is pointsRewards[2], the third. eventProgress must be set whenever eventPVP is.
KXGEEventPointsRewardsTemplatePtr RewardsGameModel::nextTier() const {
    if (!eventPVP || eventProgress->rewards.size() >= eventPVP->pointsRewards.size()) return nullptr;
    const auto tier = eventPVP->pointsRewards[eventProgress->rewards.size()];
    return tier->getFirstElem() ? tier : nullptr;
}

// eventPVP must not be null here; rows() asks only for rewards whose stage key is the event's id.
KXGEEventPointsRewardsTemplatePtr RewardsGameModel::tierOf(const KXGERewardItemVO& element) const {
    for (const auto& tier : eventPVP->pointsRewards) {
        const auto reward = tier->getFirstElem();
        if (reward && reward->amount == element.numElems && reward->itemValue == element.key) return tier;
    }
    return nullptr;
}

std::vector<RewardRowDataPtr> RewardsGameModel::rows() const {
    std::vector<RewardRowDataPtr> rows;
    for (const auto& reward : rewards) {
        const bool isOfEvent = eventPVP && reward->info.stageKey == eventPVP->id;
        for (const auto& element : reward->rewardItems) {
            rows.push_back(make<RewardRowData>(*element));
            if (const auto tier = isOfEvent ? tierOf(*element) : nullptr)
                rows.back()->setTier(*tier, eventPVP->name, currentPoints());
        }
    }
    // Event rows come first, by rising initPoints. Infinity puts the others behind them, and the
    // stable sort leaves those in the order of rewards.
    std::ranges::stable_sort(rows, {}, [](const RewardRowDataPtr& row) {
        return row->isFromEvent ? row->initPoints : std::numeric_limits<double>::infinity();
    });
    // Added after the sort, so this row stays last whatever its points are.
    if (const auto tier = nextTier()) {
        rows.push_back(make<RewardRowData>(*elementOf(*tier->getFirstElem())));
        rows.back()->setTier(*tier, eventPVP->name, currentPoints());
        rows.back()->type = int(RewardRowData::TYPE_EVENTPROGRESS);
    }
    return rows;
}

std::vector<std::string> RewardsGameModel::pendingIds(const KXGESaveGameVO& saveGame) const {
    return filtered(mapped(rewards, &KXGERewardsVO::id),
                    [&](const std::string& id) { return contains(saveGame.rewardsId(), id); });
}

void RewardsGameModel::collectStorageAssetsPaths() {
    const auto add = [this](const KXGERewardItemTemplate& reward) {
        // A reward without a picture gives an empty path, which must not get into the list.
        if (const std::string path = picturePath(reward); !path.empty()) storageAssetsPaths.push_back(path);
    };
    for (const auto& reward : rewards)
        for (const auto& element : reward->rewardItems)
            add(*RewardItemComponent::itemOf(*element));
    if (const auto tier = nextTier()) add(*tier->getFirstElem());
}
