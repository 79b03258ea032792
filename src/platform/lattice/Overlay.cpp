/*
 * Draws a sprite tree over the full screen whenever the stage sends renderOverlay. init() builds
 * the root and makes this overlay the current one; onDispose() ends both. stageContainer() takes
 * the layer's position and scale as they are at its first successful call.
 */
#include "platform/lattice/Overlay.h"

#include "platform/lattice/Layer.h"
#include "platform/lattice/Painter.h"
#include "platform/lattice/Renderer.h"

namespace lattice {

namespace {

std::weak_ptr<Overlay> currentOverlay;

/// Draws letters as fine as they are shown.
class StageContainer : public Sprite {
protected:
    void paint(Painter& painter) override {
        // Painter::draw() changes the matrix but not the pixel scale, so letters inside would
        // otherwise ignore the container's scale.
        painter.setPixelScale(scaleX());
        Sprite::paint(painter);
    }
};

}

Overlay::Overlay(std::shared_ptr<runtime::Stage> screen) : _screen(std::move(screen)) {}

Overlay::~Overlay() = default;

std::shared_ptr<Overlay> Overlay::current() {
    return currentOverlay.lock();
}

void Overlay::init() {
    _root = make<Stage2D>(_screen->fullScreenWidth(), _screen->fullScreenHeight());
    _screen->addEventListener("renderOverlay", this, &Overlay::draw);
    currentOverlay = shared(this);
}

void Overlay::onDispose() {
    _screen->removeEventListener("renderOverlay", this, &Overlay::draw);
    _root->dispose();
    // A newer overlay may have taken the place and must keep it.
    if (currentOverlay.lock().get() == this) currentOverlay.reset();
}

SpritePtr Overlay::stageContainer() {
    if (_stageContainer) return _stageContainer;
    const LayerPtr layer = Layer::current();
    if (!layer) throw Error("The overlay has no stage coordinates before there is a 2D layer");
    _stageContainer = make<StageContainer>();
    _stageContainer->setPosition(layer->viewport().x, layer->viewport().y);
    _stageContainer->setScale(layer->contentScaleFactor());
    _root->addChild(_stageContainer);
    return _stageContainer;
}

void Overlay::draw() {
    if (!Graphics::isAvailable() || !_root->numChildren()) return;
    // Waits until graphics are available and the root has something to show.
    if (!_renderer) _renderer = std::make_unique<Renderer>();
    const int width = _screen->fullScreenWidth(), height = _screen->fullScreenHeight();
    _renderer->draw(*_root, {}, {0, 0, width, height}, width, height);
}

}
