#pragma once

#include "game/gui/buttons/VXScaleButton.h"

/// Heals or repairs with one of the player's kits.
class HealButton : public VXScaleButton {
public:
    HealButton(std::string text, const lattice::TexturePtr& kit, int width,
               int height = ScaleButton::DEFAULT_HEIGHT)
        : VXScaleButton(ScaleButton::GREEN, std::move(text), width, height, {.badge = {"1", kit}}) {}

    /// Pale while nothing is lost. It still answers a tap, which tells so.
    void setNeeded(bool isNeeded) {
        for (std::size_t i = 0; i < numChildren(); ++i)
            childAt(i)->setAlpha(isNeeded ? 1 : 0.45);
    }
};
