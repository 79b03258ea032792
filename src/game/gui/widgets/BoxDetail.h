/*
 * Offers detail screens a box to fill: content goes into an inner container with anchors relative
 * to the box, not to the stage. Two protected methods turn a subclass's actions into bubbling
 * events, so a screen further up can listen without knowing the box.
 */
#pragma once

#include "game/catalogue/GlobalConstants.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/LayoutGroup.h"

/// The framed box in the middle of the detail screens, between the header and the buttons below.
/// Events, which bubble: GlobalConstants::EVENT_LEVEL_UP and EVENT_RECOVER_HEALTH.
class BoxDetail : public controls::LayoutGroup, public IComponentView {
public:
    static constexpr int BOX_DETAIL_WIDTH = 580, BOX_DETAIL_HEIGHT = 660;

    BoxDetail() : LayoutGroup(controls::AnchorLayout()) {}

    void drawInitialUI() override;
    // Nothing here depends on data. init() calls this right after drawInitialUI(), so an override
    // can count on the frame being there.
    void updateUI() override {}

    void addIntoBox(const lattice::DisplayObjectPtr& child, const controls::Anchors& anchors = {}) {
        _boxContainer->addChild(child, anchors);
    }
    void removeFromBox(const lattice::DisplayObjectPtr& child) { _boxContainer->removeChild(child); }
    const controls::LayoutGroupPtr& boxContainer() const { return _boxContainer; }

protected:
    void init() override;
    void onLevelUp() { dispatchEvent(GlobalConstants::EVENT_LEVEL_UP, true); }
    void onRecoverHealth() { dispatchEvent(GlobalConstants::EVENT_RECOVER_HEALTH, true); }

    // Made with the object and not in init(), so boxContainer() is not null even before the box is
    // drawn.
    controls::LayoutGroupPtr _boxContainer = make<controls::LayoutGroup>(controls::AnchorLayout());
    lattice::DisplayObjectPtr _backgroundImage;
};
