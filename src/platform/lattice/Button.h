#pragma once

#include "platform/lattice/Sprite.h"

namespace lattice {

class TextField;
class TouchEvent;

/// A picture to press. Event: "triggered" when a touch that began on it ends on it.
class Button : public Sprite {
public:
    explicit Button(TexturePtr upState, std::string text = {}, TexturePtr downState = nullptr);

    /// Lies over the whole picture, its text in the middle.
    const std::shared_ptr<TextField>& label() const { return _label; }

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);
    /// Without a down texture a pressed button shrinks a little; 1 keeps its size.
    void setScaleWhenDown(double scale) { _scaleWhenDown = scale; }

protected:
    void init() override;

private:
    void onTouch(TouchEvent& event);
    void showPressed(bool isPressed);

    TexturePtr _upState, _downState;
    std::string _text;
    SpritePtr _body; // shrinks while the button itself keeps its place and size
    ImagePtr _picture;
    std::shared_ptr<TextField> _label;
    double _scaleWhenDown = 0.9;
    bool _enabled = true;
};

}
