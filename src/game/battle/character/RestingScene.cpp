/*
 * Swaps the live 3D scene for a still picture of it while something must stand above, and back
 * again. On each layout event update asks hasReason, takes or renews the snapshot, and on a change
 * sets the picture and the render state before it tells onChanged.
 */
#include "game/battle/character/RestingScene.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/Prism3DManager.h"
#include "platform/lattice/Graphics.h"

namespace {

bool isSeen(const lattice::DisplayObject& object) {
    return object.visible() && object.isOnStage();
}

}

/// Decides right before each frame is drawn, when all that was touched and has ended is known.
void RestingScene::init() {
    Object::init();
    lattice::Layer::current()->addEventListener("layout", this, &RestingScene::update);
}

bool RestingScene::hasReason() {
    // Gone objects are dropped first, so the lock() further down can't give null.
    std::erase_if(_above, [](const auto& object) { return object.expired() || object.lock()->disposed(); });
    return !KXGEPopupManager::get().isEmpty() || getModel<KXGETutorialManager>()->isRunning() ||
           std::ranges::any_of(_above, [](const auto& object) { return isSeen(*object.lock()); });
}

void RestingScene::update() {
    if (!_view.isOnStage()) return;
    auto& manager = Prism3DManager::instance();
    // Must be worked out before removePicture, as isResting reads _picture.
    const bool rests = hasReason(), hasChanged = rests != isResting();
    // Taken once and kept for later rests, while the picture is made anew for each. It comes
    // before the rendering is disabled below.
    if (rests && !_snapshot)
        _snapshot = manager.scene()->snapshot();
    else if (rests && lattice::Graphics::isWatched())
        manager.scene()->renew(_snapshot);
    if (!hasChanged) return;
    removePicture();
    if (rests) {
        _picture = make<lattice::Image>(_snapshot);
        _picture->setTouchable(false);
        _view.addChildAt(_picture, _view.childIndex(_covered.get()) + 1);
    }
    manager.setRenderState(rests ? Prism3DManager::RENDER_DISABLED : Prism3DManager::RENDER_FRONT);
    onChanged();
}

void RestingScene::removePicture() {
    if (const auto picture = std::exchange(_picture, nullptr)) picture->dispose();
}

void RestingScene::onDispose() {
    // The layer may be gone before this object.
    if (const auto layer = lattice::Layer::current())
        layer->removeEventListener("layout", this, &RestingScene::update);
    removePicture();
    if (_snapshot) _snapshot->dispose();
}
