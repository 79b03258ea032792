#pragma once

#include "game/screens/common/SelectedMissionModel.h"

/// A mission with the rivals of its next battle.
class MissionModel : public SelectedMissionModel {
public:
    struct Reward {
        KXGERewardTemplatePtr stage;
        std::shared_ptr<KXGERewardItemTemplate> item; // one of those that the stage gives
    };

    std::vector<KXGEHeroVOPtr> rivals;

    bool isStarshipMission() const { return chapterType == GlobalConstants::GAME_TYPE_STARSHIP; }
    /// Those for the fewest wins first.
    std::vector<Reward> shownRewards() const;
    bool isEarned(const KXGERewardTemplate& reward) const { return reward.times <= numCompleted(); }
    /// The player gets it before all others that are left.
    bool isNextReward(const KXGERewardTemplate& reward) const;

protected:
    void init() override;

private:
    void listPictures();
};
