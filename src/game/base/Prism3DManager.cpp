/*
 * Takes over the scene's render event and draws the scene and the 2D layer from it, in the order
 * that the render state sets. Pausing detaches that handler and stops both sides together with the
 * tweens; resuming undoes this. pause(), resume() and resetScene() need initialize() first, while
 * setFrameRate() and leaveScene() also work without a scene.
 */
#include "game/base/Prism3DManager.h"

#include "platform/runtime/Application.h"
#include "platform/tween/Tweening.h"

Prism3DManager& Prism3DManager::instance() {
    static const auto manager = make<Prism3DManager>();
    return *manager;
}

void Prism3DManager::initialize(const lattice::LayerPtr& layer, const std::shared_ptr<prism::Scene>& scene) {
    _layer = layer;
    _scene = scene;
    _scene->addEventListener("render", this, &Prism3DManager::postRenderEvent);
}

void Prism3DManager::setRenderState(RenderState state) {
    _renderState = state;
    if (const auto picture = background.lock()) picture->setVisible(state != RENDER_BACK);
}

void Prism3DManager::setFrameRate(int framesPerSecond) const {
    runtime::Application::current().stage()->setFrameRate(framesPerSecond);
    if (_scene) _scene->frameRate = framesPerSecond;
}

void Prism3DManager::pause() {
    _scene->removeEventListener("render", this, &Prism3DManager::postRenderEvent);
    _layer->stop();
    _scene->updating = false;
    _scene->setDrawing(false);
    tween::pauseAll();
}

void Prism3DManager::resume() {
    _scene->updating = true;
    _scene->setDrawing(true);
    _scene->addEventListener("render", this, &Prism3DManager::postRenderEvent);
    _layer->start();
    tween::resumeAll();
}

void Prism3DManager::postRenderEvent(Event& event) {
    event.preventDefault();
    const RenderState before = _renderState;
    // Behind means drawn first, so that the 2D layer covers it. If nextFrame() switches from
    // RENDER_DISABLED to RENDER_BACK, the scene waits for the next frame, as drawing it now would
    // cover the layer.
    if (before == RENDER_BACK) _scene->draw();
    _layer->nextFrame(event.data.number());
    // nextFrame() may have changed the state. Whatever it was, the scene is drawn once at most.
    const bool isMissing =
        before == RENDER_FRONT || (before == RENDER_DISABLED && _renderState == RENDER_FRONT);
    if (isMissing && _renderState != RENDER_DISABLED) _scene->draw();
}

void Prism3DManager::resetScene() {
    // Walks over a copy, because disposing a child may take it out of the scene's own list during
    // the loop.
    for (const prism::NodePtr& child : std::vector(_scene->children()))
        child->dispose();
    for (const prism::MaterialPtr& material : _scene->materials())
        material->dispose();
    _scene->freeMemory();
}

void Prism3DManager::leaveScene() {
    if (!_scene) return;
    resetScene();
    setRenderState(RENDER_DISABLED);
}
