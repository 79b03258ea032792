#pragma once

#include "engine/main/KXGEMainController.h"
#include "game/main/PreloadingView.h"
#include "platform/lattice/Image.h"
#include "platform/prism/Scene.h"

/// The root of all that is flat on the screen. It shows how the start goes on, offers to try again after a
/// failure, and leads to the first screen.
class MainController : public KXGEMainController {
public:
    std::shared_ptr<prism::Scene> prism3dScene;
    lattice::ImagePtr bgImage; // behind everything; hidden while the 3D scene is drawn there

    /// Starts all over again.
    void reset();

protected:
    void init() override;
    void start() override;
    void onDispose() override;
    void showStep(unsigned number, const std::string& id) override;
    void showProgress(const LCLProgress& progress) override;

    void initLoadingScreen(Callback<> success, Callback<> error) override;
    void initModels(Callback<> success, Callback<> error) override;
    void initAppConfig(Callback<> success, Callback<> error) override;
    void initTextFormats(Callback<> success, Callback<> error) override;
    void initCommonTexts(Callback<> success, Callback<> error) override;
    void initScreenRegistrations(Callback<> success, Callback<> error) override;

    void onLoadComplete() override;
    void disposeLoadingScreen() override;
    void onFirstScreenShown() override;
    void onLoadError(const std::string& errorCode) override;
    void onLoginComplete() override;
    void showLoginScreen() override;
    virtual void showMainScreen();

    void deactivateApplicationCallback() override;
    void activateApplicationCallback() override;
    bool needsActivateApplicationRoutine() const override;
    void activateApplicationRoutine(Callback<> success, Callback<> error) override;

private:
    void drawBackground();
    void savegameRetrievedRoutine();

    std::shared_ptr<PreloadingView> _preloader;
};
