/*
 * Draws the skins of a VXButton through ScaleButton, from a colour and a size, so that no texture
 * has to be passed in.
 */
#pragma once

#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/buttons/VXButton.h"

/// A coloured button of any size with an icon, a caption and an amount.
class VXScaleButton : public VXButton {
public:
    VXScaleButton(ScaleButton::Color color, std::string text, int width = ScaleButton::DEFAULT_WIDTH,
                  int height = ScaleButton::DEFAULT_HEIGHT, VXButtonContent content = {})
        : VXButton(width, height, std::move(text), inColor(std::move(content), color)), _color(color) {}

protected:
    lattice::DisplayObjectPtr createSkin(bool isPressed) const override {
        // ScaleButton gets the opposite flag: true for the skin at rest.
        return ScaleButton::createSkin(_color, !isPressed, _width, _height);
    }

private:
    // Static, since it runs before the base is built. What the caller has set stays.
    static VXButtonContent inColor(VXButtonContent content, ScaleButton::Color color) {
        if (!content.filters) content.filters = ScaleButton::glowOf(color);
        if (!content.badgeGround) content.badgeGround = ScaleButton::badgeGroundOf(color);
        return content;
    }

    ScaleButton::Color _color;
};
