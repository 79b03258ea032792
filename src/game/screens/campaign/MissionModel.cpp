/*
 * Prepares what a chapter's briefing shows. The base class finds the selected chapter, then the
 * rivals are made and the pictures of rivals and rewards are queued for loading. The reward
 * queries compare a stage's win count with the chapter's wins so far.
 */
#include "game/screens/campaign/MissionModel.h"

#include "game/catalogue/AssetPaths.h"
#include "game/gui/tiles/RewardItemComponent.h"
#include "game/rules/factories/Rivals.h"

void MissionModel::init() {
    SelectedMissionModel::init();
    if (!chapterTemplate) throw Error("A versus event has no briefing");
    // listPictures reads the rivals, so they have to be made first.
    rivals = makeRivals(*chapterTemplate);
    listPictures();
}

std::vector<MissionModel::Reward> MissionModel::shownRewards() const {
    auto stages = chapterTemplate->rewards;
    // Sorts a copy; stages with equal counts keep the template's order.
    std::ranges::stable_sort(stages, {}, &KXGERewardTemplate::times);
    std::vector<Reward> rewards;
    for (const auto& stage : stages)
        for (const auto& item : stage->items)
            if (RewardItemComponent::rewardType(item->itemType, item->itemValue) >= 0)
                rewards.push_back({stage, item});
    return rewards;
}

// With stages at 1, 3 and 5 wins and one win so far, 3 is next. Stages with equal counts are next
// together.
bool MissionModel::isNextReward(const KXGERewardTemplate& reward) const {
    return !isEarned(reward) && std::ranges::none_of(chapterTemplate->rewards, [&](const auto& other) {
        return other->times < reward.times && !isEarned(*other);
    });
}

void MissionModel::listPictures() {
    for (const auto& rival : rivals)
        storageAssetsPaths.push_back(AssetPaths::getHeroAssetPathFromTemplate(rival->templateID()));
    for (const auto& reward : chapterTemplate->rewards)
        std::ranges::copy(RewardItemComponent::picturePaths(reward->items),
                          std::back_inserter(storageAssetsPaths));
}
