#pragma once

#include "game/gui/tiles/RewardComponent.h"

/// What a chapter gives for so many wins. The next one to be won glows.
class MissionViewRewardComponent : public RewardComponent {
public:
    MissionViewRewardComponent(AssetManagerPtr assetManager, KXGERewardItemTemplatePtr rewardItem,
                               int numWins, bool completed = false, bool glowing = false)
        : RewardComponent(std::move(assetManager), std::move(rewardItem), completed, completed),
          _numWins(numWins), _glowing(glowing) {}

protected:
    void drawComponent() override;

private:
    int _numWins;
    bool _glowing;
};
