/*
 * Builds a badge from a picture and a centred number, and can let it beat at intervals without
 * end. The badge is a group of its own inside the component, so the pulse scales that group and
 * leaves the component's own scale alone.
 */
#include "game/gui/widgets/CirclePendingComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

void CirclePendingComponent::init() {
    LayoutGroup::init();
    setTouchable(false);
    setSize(CIRCLE_COMPONENT_WIDHT, CIRCLE_COMPONENT_HEIGHT);
    drawInitialUI();
    updateUI();
}

void CirclePendingComponent::drawInitialUI() {
    const auto badge = make<controls::LayoutGroup>(controls::AnchorLayout());
    badge->setSize(CIRCLE_COMPONENT_WIDHT, CIRCLE_COMPONENT_HEIGHT);
    const char* picture = _type == TYPE_EXCLAMATION ? "circle_alert_icon" : "circle_alert";
    badge->addChild(make<lattice::Image>(VXAssetsManager::getTextureFromGui(picture)),
                    {.horizontalCenter = 0, .verticalCenter = 0});
    // updateUI() writes to this label, so showPendings() must wait until init() has run. A number
    // given to the constructor is shown by init() itself.
    _label = KXGETextManager::getLabel("exo_semibold_20_white", "center");
    badge->addChild(_label, {.horizontalCenter = 0, .verticalCenter = 0});
    // With the pivot in the middle the badge swells evenly to all sides.
    badge->centerPivotInPlace();
    addChild(badge);
    if (_withAnimation) startPulse(badge);
}

void CirclePendingComponent::startPulse(const lattice::DisplayObjectPtr& badge) {
    constexpr double HALF = 0.3, REST = 3; // seconds
    const auto pulse = make<tween::Timeline>();
    pulse->setOwner(this);
    pulse->delay = REST;
    pulse->runs = 0;
    pulse->runDelay = REST;
    // One run is three beats of 0.3 seconds up and 0.3 down, 1.8 seconds in all, followed by a
    // rest of 3.
    for (int i = 0; i < 3; ++i)
        for (const double scale : {1.3, 1.0})
            pulse->add(tween::to(badge, HALF, {{lattice::SCALE, scale}}, {.ease = "expoInOut"}));
}
