#include "game/screens/campaign/MissionModel.h"

#include "game/catalogue/AssetPaths.h"
#include "game/gui/tiles/RewardItemComponent.h"
#include "game/rules/factories/Rivals.h"

void MissionModel::init() {
    SelectedMissionModel::init();
    if (!chapterTemplate) throw Error("A versus event has no briefing");
    rivals = makeRivals(*chapterTemplate);
    listPictures();
}

std::vector<MissionModel::Reward> MissionModel::shownRewards() const {
    constexpr std::size_t ROOM = 5;
    auto stages = chapterTemplate->rewards;
    std::ranges::stable_sort(stages, {}, &KXGERewardTemplate::times);
    std::vector<Reward> rewards;
    for (const auto& stage : stages)
        for (const auto& item : stage->items)
            if (RewardItemComponent::rewardType(item->itemType, item->itemValue) >= 0)
                rewards.push_back({stage, item});
    while (rewards.size() > ROOM && isEarned(*rewards.front().stage))
        rewards.erase(rewards.begin());
    rewards.resize(std::min(rewards.size(), ROOM));
    return rewards;
}

bool MissionModel::isNextReward(const KXGERewardTemplate& reward) const {
    return !isEarned(reward) && std::ranges::none_of(chapterTemplate->rewards, [&](const auto& other) {
        return other->times < reward.times && !isEarned(*other);
    });
}

void MissionModel::listPictures() {
    const auto add = [this](const std::string& path) { storageAssetsPaths.push_back(path); };
    for (const auto& rival : rivals)
        add(isStarshipMission() ? AssetPaths::shipGameAssetPath(rival->templateID())
                                : AssetPaths::heroFaceFrontAssetPath(rival->templateID()));
    for (const auto& reward : chapterTemplate->rewards)
        for (const auto& item : reward->items)
            switch (RewardItemComponent::rewardType(item->itemType, item->itemValue)) {
            case RewardItemComponent::TYPE_REWARD_CHARACTER:
                add(AssetPaths::heroFaceFrontAssetPath(item->itemValue));
                break;
            case RewardItemComponent::TYPE_REWARD_STARSHIP:
                add(AssetPaths::shipGameAssetPath(item->itemValue));
                break;
            case RewardItemComponent::TYPE_REWARD_ITEM:
                add(AssetPaths::itemCompartmentAssetPath(item->itemValue));
                break;
            default:
                break;
            }
}
