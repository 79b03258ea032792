/*
 * Brings the game up in steps, each begun by the event or callback of the one before: splash,
 * graphics context, 3D scene, then the 2D layer with the root controller. The overlay is separate
 * from that layer, so it can show the splash before any graphics context exists, and later the
 * side bands. Once all runs, Main pauses and resumes rendering with the application and rebuilds
 * graphics when a new context replaces a lost one.
 */
#include "game/main/Main.h"

#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/runtime/Application.h"
#include "platform/tween/Tweening.h"
#include "utils/core/Utils.h"

using runtime::Application;

namespace {

constexpr double PAUSE = 1000;     // milliseconds before a context is asked for again, or used again
constexpr double LONGEST_STEP = 1; // second; the 2D layer doesn't move on by more in one frame either
constexpr int HIGHEST_PRIORITY = std::numeric_limits<int>::max();

// Weak, so that instance() gives null once Main has gone and doesn't keep it alive.
std::weak_ptr<Main> current;

}

std::shared_ptr<Main> Main::instance() {
    return current.lock();
}

void Main::init() {
    current = shared(this);
    Application& application = Application::current();
    const auto& stage = application.stage();
    stage->setFrameRate(Constants::LOADING_FRAME_RATE);
    // After a frame of 3 seconds the tweens move on by 1, so a long stall doesn't carry them to
    // their end at once.
    stage->addEventListener("stepFrame", this, [](Event& frame) {
        tween::step(std::min(static_cast<runtime::FrameEvent&>(frame).seconds, LONGEST_STEP));
    });
    stage->addEventListener("keyDown", this, &Main::onKeyDown);
    if (application.options().isDebugger)
        _keys = make<TestingUtils>();
    else
        application.addEventListener("uncaughtError", this, [](Event& error) { onUncaughtError(error); });
    _overlay = make<lattice::Overlay>(stage);
    addSplash();
}

void Main::onUncaughtError(Event& event) {
    // Errors that come before the stats model exists aren't recorded.
    if (const auto stats = findModel<KXGEStatsManager>())
        stats->registerError(event.data["type"].text(), event.data["message"].text());
}

void Main::onKeyDown(runtime::KeyEvent& key) {
    // Tab counts as the back key too. Before there is a screen manager, both do nothing.
    const bool isBack = key.code == runtime::KeyEvent::BACK || key.code == runtime::KeyEvent::TAB;
    if (const auto screens = findModel<ScreenManager>(); isBack && screens) screens->onBackKey();
}

void Main::addSplash() {
    const auto& stage = Application::current().stage();
    _splash = make<SplashScreen>(stage->fullScreenWidth(), stage->fullScreenHeight(),
                                 guard(this, [this] { initStageContext3D(); }));
    _overlay->root()->addChild(_splash);
}

void Main::removeSplash() {
    if (_splash) std::exchange(_splash, nullptr)->remove();
}

void Main::initStageContext3D() {
    // A retry comes through here again. It keeps the context and its listeners, since a second set
    // would handle each event twice.
    if (!_context) {
        _context = make<prism::GraphicsContext>();
        _context->addEventListener("contextCreated", this, &Main::initScene);
        _context->addEventListener("error", this, &Main::onContextError);
    }
    _context->request(
        {"standard", "standardConstrained", "baselineExtended", "baseline", "baselineConstrained"});
}

void Main::onContextError() {
    // Starts at 5, so four failures each lead to a new request after a pause, and the fifth ends
    // in the error.
    if (--_remainingRequests == 0) throw Error("This device offers no graphics that the game can use.");
    Utils::wait(guard(this, [this] { initStageContext3D(); }), PAUSE);
}

void Main::initScene() {
    // Later contexts replace a lost one and must not build a second scene; onContextLost() takes
    // them.
    _context->removeEventListener("contextCreated", this, &Main::initScene);
    _scene = make<prism::Scene>(_context);
    _scene->addEventListener("contextCreated", this, &Main::initLayer);
}

void Main::initLayer() {
    KXGEPlatformUtils::setPlatform(KXGEPlatformUtils::searchPlatformByCapabilities());
    const auto root = _makeRoot();
    root->prism3dScene = _scene;
    _layer = make<lattice::Layer>(Application::current().stage(), [root] { return root; });
    if (Application::current().options().isDebugger)
        _diagnostics = make<lattice::Diagnostics>(_layer, Application::current().stage());
    addSideBands();
    // Both draw into the same rectangle, which is known only once the layer exists.
    _scene->viewport = _layer->viewport();
    _layer->start();

    Prism3DManager& rendering = Prism3DManager::instance();
    rendering.initialize(_layer, _scene);
    Application& application = Application::current();
    application.addEventListener("activate", this, [&rendering] { rendering.resume(); });
    application.addEventListener("deactivate", this, [&rendering] { rendering.pause(); });
    // Added only now, when the first context is already there, so it hears just those that follow.
    // The priority puts it ahead of the other listeners, before they use what belonged to the old
    // context.
    _context->addEventListener("contextCreated", this, &Main::onContextLost, HIGHEST_PRIORITY);
}

void Main::addSideBands() {
    const Rectangle& viewport = _layer->viewport();
    const double screen = Application::current().stage()->fullScreenWidth();
    // Rounded up before halving, so that no sliver stays open: 60.5 left over gives two bands of
    // 30.5. When the viewport fills the width, there are none.
    const double width = std::ceil(screen - viewport.width) / 2;
    if (width <= 0) return;
    const std::pair<std::string_view, double> bands[] = {
        {VXAssetsManager::LATERIAL_IPAD_LEFT, 0}, {VXAssetsManager::LATERIAL_IPAD_RIGHT, viewport.right()}};
    for (const auto& [picture, x] : bands) {
        const auto band = make<lattice::Image>(lattice::Texture::fromPicture(picture));
        band->setX(x);
        band->setSize(width, viewport.height);
        _overlay->root()->addChildAt(band, 0); // below the splash
    }
}

// Runs when the new context arrives, not at the moment of the loss. Rendering rests while the
// scene drops its old graphics and the layer restores its textures, and goes on after the pause.
void Main::onContextLost(Event& event) {
    event.preventDefault();
    Prism3DManager::instance().pause();
    _scene->forgetGraphics();
    _layer->restoreTextures();
    Utils::wait(guard(this, [] { Prism3DManager::instance().resume(); }), PAUSE);
}

void Main::onDispose() {
    // These three exist only if the start got that far; the overlay is there from init() on. What
    // was built on top goes first.
    if (_diagnostics) _diagnostics->dispose();
    if (_layer) _layer->dispose();
    if (_scene) _scene->dispose();
    _overlay->dispose();
}
