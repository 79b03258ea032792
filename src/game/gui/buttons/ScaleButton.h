#pragma once

#include "game/gui/buttons/SkinButton.h"

/// A coloured button of any size with a caption. Its "triggered" doesn't bubble.
class ScaleButton : public SkinButton {
public:
    enum Color { BLUE, YELLOW, RED, PURPLE, GREEN, ACHIEVEMENT };
    static constexpr int DEFAULT_WIDTH = 220, DEFAULT_HEIGHT = 86;

    ScaleButton(Color color, std::string text, int width = DEFAULT_WIDTH, int height = DEFAULT_HEIGHT)
        : SkinButton(width, height), _color(color), _text(std::move(text)) {}

    void setText(const std::string& text);

    static std::string getTextureName(Color color, bool front = true);
    /// The ends of the texture keep their shape.
    static lattice::DisplayObjectPtr createSkin(Color color, bool front, double width, double height);
    /// Around the caption.
    static std::optional<lattice::Glow> glowOf(Color color);
    /// Under an amount.
    static lattice::TexturePtr badgeGroundOf(Color color);

protected:
    void init() override;
    lattice::DisplayObjectPtr createSkin(bool isPressed) const override {
        return createSkin(_color, !isPressed, _width, _height);
    }

    Color _color;
    KXGETextFieldPtr _btnText;

private:
    std::string _text;
};
