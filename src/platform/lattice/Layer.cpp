/*
 * Fits a stage 640 wide to the screen and drives it frame by frame. init() works out the viewport
 * and makes the stage and its touch processor; start() builds the root once and lets frames
 * through. Touches are queued as they come in and handled inside advance(), after the clock and
 * before "enterFrame". nextFrame() runs advance() and then draws if there is a screen and a
 * context and somebody is watching.
 */
#include "platform/lattice/Layer.h"

#include "platform/lattice/GlyphSheet.h"
#include "platform/lattice/Renderer.h"
#include "platform/lattice/Texture.h"
#include "platform/lattice/TouchProcessor.h"

#include <cmath>

namespace lattice {

namespace {

constexpr double STAGE_WIDTH = 640, LEAST_HEIGHT = 960;
constexpr double LONGEST_STEP = 1; // second

std::weak_ptr<Layer> currentLayer;

}

Layer::Layer(std::shared_ptr<runtime::Stage> screen, RootFactory createRoot)
    : _screen(std::move(screen)), _createRoot(std::move(createRoot)) {}

Layer::~Layer() = default;

LayerPtr Layer::current() {
    return currentLayer.lock();
}

Juggler& juggler() {
    static Juggler still;
    const LayerPtr layer = Layer::current();
    return layer ? layer->juggler() : still;
}

void Layer::init() {
    const double width = _screen ? _screen->fullScreenWidth() : STAGE_WIDTH;
    const double height = _screen ? _screen->fullScreenHeight() : LEAST_HEIGHT;
    // A screen of 1080 by 1920 gives 1137 and is filled completely. One of 1536 by 2048 gives 853,
    // less than 960, so the viewport narrows to 1364.8 pixels and starts at 86.
    const double stageHeight = std::trunc(STAGE_WIDTH * height / width);
    _viewport = {0, 0, width, height};
    if (stageHeight < LEAST_HEIGHT) {
        _viewport.width = width * stageHeight / LEAST_HEIGHT;
        _viewport.x = std::ceil((width - _viewport.width) / 2);
    }
    _stage = make<Stage2D>(STAGE_WIDTH, std::max(stageHeight, LEAST_HEIGHT));
    _touches = std::make_unique<TouchProcessor>(*_stage);
    if (_screen) _screen->addEventListener("touchInput", this, &Layer::onTouchInput);
    currentLayer = shared(this);
}

void Layer::onDispose() {
    stop();
    _stage->dispose();
    if (_screen) _screen->removeEventListener("touchInput", this, &Layer::onTouchInput);
    // A layer made later may be the current one by now and must stay so.
    if (currentLayer.lock().get() == this) currentLayer.reset();
    EventDispatcher::onDispose();
}

void Layer::start() {
    _isStarted = true;
    if (_root || !_createRoot) return;
    _root = _createRoot();
    dispatchEvent("rootCreated");
    // At the bottom, beneath whatever was put on the stage before.
    _stage->addChildAt(_root, 0);
}

void Layer::onTouchInput(runtime::TouchInput& input) {
    const bool isOutside = !_viewport.contains(input.position);
    // Fingers can't start on the side bands, but their later phases pass, so one that slid off the
    // stage can still end.
    if (isOutside && input.phase == runtime::TouchInput::Phase::BEGAN) return;
    _touches->enqueue(input.id, input.phase,
                      {(input.position.x - _viewport.x) / scaleX(), input.position.y / scaleY()});
}

void Layer::cancelTouches() {
    _touches->cancel();
}

void Layer::advance(double seconds) {
    if (!_isStarted) return;
    // After a pause of 5 seconds the frame advances by 1.
    seconds = std::min(seconds, LONGEST_STEP);
    // First the clock: these seconds are none of what touches and listeners put on it now. So a call comes
    // after a fade of the other clock that was started with it.
    _juggler.advance(seconds);
    _touches->process();
    _stage->enterFrame(seconds);
    Event layout("layout");
    dispatchContained(layout);
}

void Layer::nextFrame(double seconds) {
    if (!_isStarted) return;
    advance(seconds);
    // Asked after advance(), since a listener may have disposed this layer meanwhile.
    if (!_screen || !Graphics::isAvailable() || !Graphics::isWatched() || disposed()) return;
    if (!_renderer) _renderer = std::make_unique<Renderer>();
    // Must precede the drawing: clearing the sheets midway would delete textures that quads of
    // this frame name.
    Graphics::get().glyphs().tidy();
    const Matrix place{scaleX(), 0, 0, scaleY(), _viewport.x, 0};
    const Box clip{static_cast<int>(_viewport.x), 0, static_cast<int>(std::ceil(_viewport.right())),
                   _screen->fullScreenHeight()};
    _renderer->draw(*_stage, place, clip, _screen->fullScreenWidth(), _screen->fullScreenHeight());
}

void Layer::restoreTextures() {
    Graphics::forget();
    // The next drawn frame makes a new renderer.
    _renderer.reset();
    Texture::restoreAll();
}

Layer::Statistics Layer::statistics() const {
    if (!_renderer) return {};
    const Renderer::Statistics& last = _renderer->statistics();
    return {last.drawCalls, static_cast<int>(last.quads), static_cast<int>(last.recordedQuads)};
}

}
