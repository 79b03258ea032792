#pragma once

#include "game/main/PreloadingView.h"
#include "platform/lattice/Image.h"
#include "platform/prism/Scene.h"

/// The root of all that is flat on the screen. It loads the game's data and assets with their progress in
/// view, and offers to try again after a failure.
class MainController : public lattice::Sprite {
public:
    using ShowFirstScreen = Callback<const lattice::SpritePtr&>;
    explicit MainController(ShowFirstScreen showFirstScreen) : _showFirstScreen(std::move(showFirstScreen)) {}

    std::shared_ptr<prism::Scene> prism3dScene;
    lattice::ImagePtr bgImage; // behind everything; hidden while the 3D scene is drawn there

    /// Starts all over again.
    void reset();

protected:
    void init() override;
    void onDispose() override;

private:
    void start();
    void restart();
    void initModels();
    void runStep(std::size_t number);
    void onLoadComplete();
    void onLoadError();

    ShowFirstScreen _showFirstScreen;
    std::shared_ptr<PreloadingView> _preloader;
};
