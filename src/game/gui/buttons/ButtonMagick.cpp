/*
 * Loads a button's two pictures separately: the normal one through an image loader, the pressed
 * one through a queue of its own that is disposed with the button.
 */
#include "game/gui/buttons/ButtonMagick.h"

#include "platform/lattice/Image.h"

void ButtonMagick::init() {
    Button::init();
    setSize(_buttonSize.x, _buttonSize.y);
    setLabel(_text);
    _upImage->setSize(_buttonSize.x, _buttonSize.y);
    setSkin(_upImage);
    if (!_upStateTextureName.empty()) _upImage->setSource(file(_upStateTextureName));
    loadDownImage();
}

void ButtonMagick::setUpImage(const lattice::TexturePtr& texture) {
    if (texture)
        _upImage->setSource(texture);
    else
        _upImage->setSource(file(_upStateTextureName));
}

void ButtonMagick::loadDownImage() {
    constexpr auto NAME = "downImage";
    // Without a name there is no pressed picture and no "complete" event.
    if (_downStateTextureName.empty()) return;
    _assets->enqueueWithName(file(_downStateTextureName), NAME);
    _assets->loadQueue(guard(this, [this](double ratio) {
        const auto texture = _assets->getTexture(NAME);
        // Progress is reported along the way; only the finished load counts.
        if (ratio < 1 || !texture) return;
        setSkin(make<lattice::Image>(texture), controls::states::DOWN);
        dispatchEvent("complete");
    }));
}

void ButtonMagick::onDispose() {
    Button::onDispose();
    _assets->dispose();
}
