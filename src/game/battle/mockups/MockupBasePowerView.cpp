/*
 * Updates a power's bar and starts its pulse when the energy reaches the cost.
 */
#include "game/battle/mockups/MockupBasePowerView.h"

#include "animations/HighlightAnimation.h"

void MockupBasePowerView::updateProgressBar(const lattice::DisplayObjectPtr& visual, CustomProgressBar& bar,
                                            int value, int cost) {
    constexpr double SECONDS = 0.4, LARGEST = 1.1;
    bar.setValue(value);
    // The flag is set only when the cost is reached, so later updates don't start a second pulse.
    // It stays set until stopHighlightObject(), even if the value falls again.
    if (value >= cost && !std::exchange(_highlighted, true))
        make<ScaleHighlightAnimation>(visual, SECONDS, LARGEST, 1, 0, 0);
}

void MockupBasePowerView::stopHighlightObject(const lattice::DisplayObjectPtr& object) {
    _highlighted = false;
    lattice::juggler().removeTweens(object.get());
    // The pulse may be stopped halfway, which would leave the object enlarged.
    object->setScale(1);
}
