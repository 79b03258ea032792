#pragma once

#include "game/gui/bars/CustomProgressBar.h"

/// A power that pulses once its energy is there.
class MockupBasePowerView : public lattice::Sprite {
protected:
    /// The visual is what pulses.
    void updateProgressBar(const lattice::DisplayObjectPtr& visual, CustomProgressBar& bar, int value,
                           int cost);
    void stopHighlightObject(const lattice::DisplayObjectPtr& object);

private:
    bool _highlighted = false;
};
