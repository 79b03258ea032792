#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"
#include "platform/lattice/TextField.h"

/// What covers a change of screens while the next one loads: something that turns, and before a battle tips
/// that follow each other. Without tips a short load shows nothing at all.
class PreloadingScreen : public lattice::Sprite {
public:
    /// Tips, shown again and again in random order. To be set before this comes to the stage.
    void setMessages(std::vector<std::string> messages);
    /// Replaces the tip that is shown.
    void setMessage(const std::string& message);

protected:
    void init() override;
    void onDispose() override;

private:
    void draw();
    lattice::ImagePtr addSpinnerPart(std::string_view picture, double y);
    void drawTips();
    void showNextTip();
    void appear();
    lattice::TexturePtr texture(std::string_view picture);

    std::vector<std::string> _messages;
    std::size_t _nextMessage = 0;
    lattice::ImagePtr _spinner;
    lattice::SpritePtr _panel;
    lattice::TextFieldPtr _tip;
    std::vector<lattice::TexturePtr> _textures;
};
