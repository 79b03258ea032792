#pragma once

#include "game/gui/buttons/VXButton.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

/// The two halves at the lower edge that lead to the crew and to the stardock, with the numbers of units that
/// wait there.
/// Event: "event_show_screen", which bubbles.
class CrewStardockSplitButtons : public lattice::Sprite {
public:
    /// The screen's queue holds the sparks.
    explicit CrewStardockSplitButtons(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// With those who wait now.
    void updateUI();

    void show(Callback<> complete = {});
    void hide(Callback<> complete = {});
    // At once
    void setShown();
    void setHidden();

protected:
    void init() override;

private:
    std::shared_ptr<VXButton> addButton(const char* skin, const char* screen, int contentOffset,
                                        const std::shared_ptr<CirclePendingComponent>& badge);
    void slide(double leftX, double rightX, const char* ease, Callback<> complete);
    void place(double leftX, double rightX);
    void addSparks();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::shared_ptr<VXButton> _left, _right;
    std::shared_ptr<CirclePendingComponent> _heroes, _ships;
    tween::TimelinePtr _slide;
};
