/*
 * Swaps a live 3D scene for a picture of it and back, checking before each frame whether anything
 * stands above it. A change moves three things together: the picture among the view's children,
 * the render state of the 3D manager and the flag that isResting() gives. The snapshot is made at
 * the first rest and used again for later ones.
 */
#include "game/battle/RestingScene.h"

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
    // Objects that are gone are dropped first, so that the locks below find something. An object
    // that is merely hidden stays on the list and counts again once it is seen.
    std::erase_if(_above, [](const auto& object) { return object.expired() || object.lock()->disposed(); });
    return !KXGEPopupManager::get().isEmpty() || getModel<KXGETutorialManager>()->isRunning() ||
           std::ranges::any_of(_above, [](const auto& object) { return isSeen(*object.lock()); });
}

void RestingScene::update() {
    // Off the stage nothing is decided, and the last state stays as it was.
    if (!_view.isOnStage()) return;
    auto& manager = Prism3DManager::instance();
    const bool rests = hasReason(), hasChanged = rests != isResting();
    if (rests && !_snapshot)
        _snapshot = manager.scene()->snapshot();
    else if (rests && lattice::Graphics::isWatched())
        manager.scene()->renew(_snapshot);
    // What lies behind the layer is drawn before it, so its picture stays for the frame in which it wakes.
    if (hasChanged ? rests || _covered : !rests) removePicture();
    // A picture that was kept while waking goes in the next frame: then nothing has changed and
    // nothing rests, so the condition above removes it.
    if (!hasChanged) return;
    _isResting = rests;
    if (rests) {
        _picture = make<lattice::Image>(_snapshot);
        _picture->setTouchable(false);
        if (!_covered) _picture->setBlendMode(lattice::BlendMode::NONE);
        // If the covered child has index 2, the picture gets index 3; without one it gets 0, below
        // all other children.
        _view.addChildAt(_picture, _covered ? _view.childIndex(_covered.get()) + 1 : 0);
    }
    const auto live = _covered ? Prism3DManager::RENDER_FRONT : Prism3DManager::RENDER_BACK;
    manager.setRenderState(rests ? Prism3DManager::RENDER_DISABLED : live);
    // Comes last, so that a listener already finds the new state in isResting().
    onChanged();
}

void RestingScene::removePicture() {
    if (const auto picture = std::exchange(_picture, nullptr)) picture->dispose();
}

void RestingScene::onDispose() {
    if (const auto layer = lattice::Layer::current())
        layer->removeEventListener("layout", this, &RestingScene::update);
    // The picture shows the snapshot's texture, so it goes before the snapshot does.
    removePicture();
    if (_snapshot) _snapshot->dispose();
}
