#pragma once

#include "game/gui/tiles/RewardComponent.h"

/// What a day of the streak gives: in its frame, or small, without one.
class DailyRewardItemComponent : public RewardComponent {
public:
    DailyRewardItemComponent(AssetManagerPtr assetManager, KXGERewardItemTemplatePtr rewardItem,
                             bool isToday = false, bool small = false)
        : RewardComponent(std::move(assetManager), std::move(rewardItem), isToday, isToday),
          _smallComponent(small) {}

    static constexpr double SMALL_SIZE = 60;

protected:
    void drawComponent() override { _smallComponent ? drawSmallComponent() : drawFullComponent(); }

private:
    void drawFullComponent();
    void drawSmallComponent();

    bool _smallComponent;
};
