#pragma once

#include "engine/text/KXGETextManager.h"
#include "platform/controls/Button.h"
#include "platform/controls/LayoutGroup.h"

/// What the game's buttons share: skins, a sound, and lights that ask for a press.
/// Event: "triggered" when a tap ends on it.
class SkinButton : public controls::LayoutGroup {
public:
    std::string buttonSoundName; // the usual one at first

    /// A shine that crosses the button now and then, and a bright copy of its skin that pulses.
    void addGlowAndBlink(const lattice::TexturePtr& glowTexture, bool blink = true);

    /// Dark while nothing on the screen can be pressed.
    void setResting(bool isResting);

protected:
    SkinButton(double width, double height);
    void init() override;

    virtual lattice::DisplayObjectPtr createSkin(bool isPressed) const = 0;
    virtual void onButtonTriggered();

    static KXGETextFieldPtr createCaption(const std::string& text, const std::optional<lattice::Glow>& glow);
    /// Shrinks what is wider than the button, and letters that would fill a low one. The offset is that of
    /// its middle.
    void fit(const lattice::DisplayObjectPtr& content, double offset = 0) const;

    static constexpr double FACE_MIDDLE = -3; // from the button's: its lower edge has depth
    double _width, _height;
    controls::ButtonPtr _btn = make<controls::Button>();
    lattice::DisplayObjectPtr _blink, _glow; // null without
};
