#pragma once

#include "game/gui/tiles/RewardItemComponent.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

/// A reward in a frame: its picture, what it is called, a unit's stars, and a tick when the player has it.
class RewardComponent : public RewardItemComponent {
public:
    static constexpr double WIDTH = 154, HEIGHT = 210; // a ship's is twice as wide

    RewardComponent(AssetManagerPtr assetManager, KXGERewardItemTemplatePtr rewardItem,
                    bool isTodayReward = false, bool selected = true)
        : RewardItemComponent(std::move(assetManager)),
          type(rewardType(rewardItem->itemType, rewardItem->itemValue)),
          _info(rewardsInfo(*rewardItem, type)), _isTodayReward(isTodayReward), _selected(selected) {}

    const Type type;

    double tileWidth() const { return type == TYPE_REWARD_STARSHIP ? 2 * WIDTH : WIDTH; }

protected:
    void drawComponent() override;
    bool isUnit() const { return type == TYPE_REWARD_CHARACTER || type == TYPE_REWARD_STARSHIP; }
    lattice::TexturePtr texture(std::string_view name) const;
    /// Its ends keep their shape.
    lattice::DisplayObjectPtr createFrame(const char* name) const;

    Info _info;
    bool _isTodayReward, _selected;
    lattice::DisplayObjectPtr _bgImg;

private:
    void drawPicture();
    void drawDescriptor();
    /// Null for a reward without a name. A long one takes two lines.
    controls::LabelPtr createLabel() const;
};
