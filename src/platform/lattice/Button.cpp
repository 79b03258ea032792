/*
 * Shows a picture with a label and reports presses. init() puts both into an inner sprite and
 * listens for touches; onTouch() passes the state to showPressed(), which changes the texture or
 * the inner sprite's scale.
 */
#include "platform/lattice/Button.h"

#include "platform/lattice/Fingertip.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/TextField.h"
#include "platform/lattice/TouchEvent.h"

namespace lattice {

Button::Button(TexturePtr upState, std::string text, TexturePtr downState)
    : _upState(std::move(upState)), _downState(std::move(downState)), _text(std::move(text)) {}

void Button::init() {
    Sprite::init();
    _body = make<Sprite>();
    _picture = make<Image>(_upState);
    TextFormat format;
    format.align = format.verticalAlign = "center";
    // Takes its size from the picture, which therefore has to be made first.
    _label = make<TextField>(_picture->width(), _picture->height(), _text, format);
    _label->setTouchable(false);
    _body->addChild(_picture);
    _body->addChild(_label);
    addChild(_body);
    addEventListener("touch", this, &Button::onTouch);
    make<Fingertip>(shared(this));
}

void Button::setEnabled(bool enabled) {
    // Without a change nothing is set, so an alpha set from outside stays.
    if (_enabled == enabled) return;
    _enabled = enabled;
    setAlpha(enabled ? 1 : 0.5);
    setTouchable(enabled);
}

void Button::showPressed(bool isPressed) {
    _picture->setTexture(isPressed && _downState ? _downState : _upState);
    const double scale = isPressed && !_downState ? _scaleWhenDown : 1;
    _body->setScale(scale);
    // Keeps the shrunken body centred: at width 100 and scale 0.9 it moves by 5 and leaves 5 free
    // on each side.
    _body->setPosition(_picture->width() * (1 - scale) / 2, _picture->height() * (1 - scale) / 2);
}

void Button::onTouch(TouchEvent& event) {
    const bool isDown = event.phase == TouchPhase::BEGAN || event.phase == TouchPhase::MOVED;
    // A finger that slides off shows the button released, and sliding back presses it again. Each
    // phase other than BEGAN and MOVED releases it.
    showPressed(isDown && event.isOver(this));
    if (event.phase == TouchPhase::ENDED && event.isOver(this)) dispatchEvent("triggered");
}

}
