#pragma once

#include "engine/text/KXGETextField.h"
#include "game/screens/ranking/RewardsModel.h"
#include "platform/controls/ItemRenderer.h"
#include "platform/lattice/AssetManager.h"

/// A row of a table of rewards: for what it is paid, and the main reward with its name and its card.
class BaseEventRewardComponent : public controls::ItemRenderer {
public:
    /// The page's queue holds the rewards' pictures.
    explicit BaseEventRewardComponent(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

protected:
    static constexpr double LEFT = 40;

    void initialize() override;
    void commitData() override;
    /// The points or the positions.
    virtual std::string heading(const EventRewardRow& row) const = 0;

    KXGETextFieldPtr addText(const char* format, Point place, const std::string& text);
    /// All that goes with the row.
    lattice::SpritePtr _layer;
    KXGETextFieldPtr _heading;

private:
    void drawReward(const EventRewardRow& row);
    static std::string rewardDescription(const KXGERewardItemTemplate& reward);

    std::shared_ptr<lattice::AssetManager> _assetManager;
};
