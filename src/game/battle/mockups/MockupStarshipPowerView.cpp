/*
 * Shows a single power as a button on top of a bar that follows the energy of the power's type.
 * init() has to create the bar before updateEnergy() can be called.
 */
#include "game/battle/mockups/MockupStarshipPowerView.h"

#include "platform/lattice/Button.h"

void MockupStarshipPowerView::init() {
    MockupBasePowerView::init();
    const auto frame = _assets.getTexture("circle_power_empty");
    _bar = make<CustomProgressBar>(frame->width(), frame->height());
    _bar->setTextureBackground(_assets.getTexture("square_progress_grey"));
    _bar->setTextureFill(_assets.getTexture("square_" + _power->type()));
    _bar->setMaximum(_power->energyCost());
    addChild(_bar);
    const auto button = make<lattice::Button>(frame, "", frame);
    button->addEventListener("triggered", this, [this] { dispatchEvent("triggered"); });
    addChild(button);
    // With the pivot in the middle of the frame, whoever places this view gives its centre, and
    // scaling leaves that centre where it is.
    setPivot(frame->width() / 2, frame->height() / 2);
}

void MockupStarshipPowerView::updateEnergy(const Dictionary<int>& energy) {
    const auto self = shared(this);
    const int value = energy[_power->type()];
    // The whole view is highlighted here, not just its button. Energy equal to the cost already
    // counts as charged.
    if (value < _power->energyCost()) stopHighlightObject(self);
    updateProgressBar(self, *_bar, value, _power->energyCost());
}
