#pragma once

#include "engine/models/save/KXGERewardsVO.h"
#include "engine/models/templates/KXGERewardTemplate.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// The base of what shows a single reward.
class RewardItemComponent : public lattice::Sprite, public IComponentView {
public:
    enum Type {
        TYPE_REWARD_UNKNOWN = -1,
        TYPE_REWARD_COIN,     // the premium currency
        TYPE_REWARD_QUARZINE, // the basic one
        TYPE_REWARD_CHARACTER,
        TYPE_REWARD_STARSHIP,
        TYPE_REWARD_ITEM,
        TYPE_REWARD_PACKET,
        TYPE_REWARD_SURPRISE
    };
    static Type rewardType(std::string_view itemType, std::string_view itemValue);

    /// How a reward looks. What it doesn't have is empty.
    struct Info {
        std::string textureName;
        std::string texturePath; // of units, which have a file of their own
        std::string name;
        std::string label; // the name and the amount, as far as the picture doesn't tell them
        std::string quantityIcon;
        int tier = 0; // of units
    };
    static Info rewardsInfo(const KXGERewardItemTemplate& rewardItem, Type type);
    /// "Heal kit ×3": right for every number in every language.
    static std::string withAmount(const std::string& name, int amount);
    /// What waits to be collected, in the terms of the data files.
    static KXGERewardItemTemplatePtr itemOf(const KXGERewardItemVO& element);
    /// The files of those pictures that aren't among the shared ones, each once.
    static std::vector<std::string> picturePaths(const std::vector<KXGERewardItemTemplatePtr>& rewardItems);
    /// All that tiles for these rewards show.
    static void enqueuePictures(lattice::AssetManager& assets,
                                const std::vector<KXGERewardItemTemplatePtr>& rewardItems);

    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    explicit RewardItemComponent(AssetManagerPtr assetManager) : _assetManager(std::move(assetManager)) {}

    void drawInitialUI() override {}
    void updateUI() override {}

protected:
    void init() override {
        Sprite::init();
        drawComponent();
    }
    /// Runs once, when the subclass already holds its data.
    virtual void drawComponent() {}

    AssetManagerPtr _assetManager;
};
