/*
 * Builds a popup's content on its first arrival on the stage and fits a background behind it.
 * Sizes and images set earlier are merely stored, later ones refit the background at once.
 */
#include "engine/gui/KXGEPopupBase.h"

void KXGEPopupBase::init() {
    Sprite::init();
    addEventListener("addedToStage", this, &KXGEPopupBase::initialize);
}

void KXGEPopupBase::initialize() {
    // A popup that was covered is added to the stage again, which must not build it twice.
    if (_isInitialized) return;
    _isInitialized = true;
    addChild(_backgroundContainer);
    addChild(_contentContainer);
    initializeContent();
    // Measured before the background is in, so only the content counts.
    if (_popUpHeight == 0) _popUpHeight = height();
    updateBackground();
}

void KXGEPopupBase::reposition() {
    // Adds to the present position, so it needs a fresh centring before each call.
    setPosition(x() + positionOffsetX, y() + positionOffsetY);
}

void KXGEPopupBase::setBackgroundImage(lattice::DisplayObjectPtr image) {
    _backgroundImage = std::move(image);
    if (_isInitialized) updateBackground();
}

void KXGEPopupBase::resize(double& length, double value) {
    if (length == value) return;
    length = value;
    if (_isInitialized) updateBackground();
}

void KXGEPopupBase::updateBackground() {
    if (_backgroundContainer->childAt(0) != _backgroundImage) _backgroundContainer->disposeChildren();
    if (!_backgroundImage) return;
    if (_popUpWidth > 0) _backgroundImage->setWidth(_popUpWidth);
    if (_popUpHeight > 0) _backgroundImage->setHeight(_popUpHeight);
    _backgroundContainer->addChild(_backgroundImage);
}
