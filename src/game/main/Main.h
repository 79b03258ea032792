#pragma once

#include "game/main/MainController.h"
#include "game/main/SplashScreen.h"
#include "game/main/TestingUtils.h"
#include "platform/lattice/Diagnostics.h"
#include "platform/lattice/Overlay.h"

/// The game's entry: splash, graphics context, then the 3D scene with the 2D layer in it. All of the game
/// ends with it.
class Main : public Object {
public:
    using MakeRoot = std::function<std::shared_ptr<MainController>()>;
    explicit Main(MakeRoot makeRoot = [] { return make<MainController>(); })
        : _makeRoot(std::move(makeRoot)) {}

    /// The one that runs, or null.
    static std::shared_ptr<Main> instance();

    /// Harmless when it has gone already.
    void removeSplash();

protected:
    void init() override;
    void onDispose() override;

private:
    void addSplash();
    void initStageContext3D();
    void onContextError();
    void initScene();
    void initLayer();
    void addSideBands();
    void onContextLost(Event& event);
    static void onUncaughtError(Event& event);
    void onKeyDown(runtime::KeyEvent& key);

    MakeRoot _makeRoot;
    std::shared_ptr<lattice::Overlay> _overlay;
    std::shared_ptr<SplashScreen> _splash;
    std::shared_ptr<prism::GraphicsContext> _context;
    std::shared_ptr<prism::Scene> _scene;
    lattice::LayerPtr _layer;
    // For developers
    std::shared_ptr<TestingUtils> _keys;
    std::shared_ptr<lattice::Diagnostics> _diagnostics;
    int _remainingRequests = 5;
};
