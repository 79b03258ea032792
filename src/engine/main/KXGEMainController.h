#pragma once

#include "engine/models/KXGEModelLoader.h"
#include "platform/lattice/Sprite.h"
#include "platform/runtime/Clock.h"

#include <optional>

/// The application's root. It leads the start-up through its steps, finds out who plays, and notices when the
/// player leaves and comes back. The first failure ends a start; another one begins anew.
///
/// Games override the hooks, which run in the order in which they stand.
class KXGEMainController : public lattice::Sprite {
public:
    static constexpr unsigned INITIALIZE_STEPS_NUMBER = 16;
    static constexpr int ACTIVATE_APPLICATION_MIN_DELAY = 10'000; // milliseconds

    static constexpr auto INIT_ERROR_CONNECTION_CODE = "connection";
    static constexpr auto INIT_ERROR_ASSETS_CODE = "assets"; // all downloads are fetched again
    static constexpr auto INIT_ERROR_SERVER_CODE = "server";

protected:
    void init() override;
    void onDispose() override;

    virtual void start();
    /// At the beginning of each step, from 1.
    virtual void showStep(unsigned number, const std::string& id) = 0;
    virtual void showProgress(const LCLProgress&) {}

    // The steps. Each calls one of its callbacks once.
    virtual void initLoadingScreen(Callback<> success, Callback<>) { success(); }
    /// Adds sounds and the clock to the game's models, and the totals that the statistics keep.
    virtual void initModels(Callback<> success, Callback<> error);
    virtual void initAppConfig(Callback<> success, Callback<> error);
    virtual void initTextFormats(Callback<> success, Callback<>) { success(); }
    virtual void initCommonTexts(Callback<> success, Callback<> error);
    virtual void initScreenManager(Callback<> success, Callback<>) { success(); }
    /// The engine's own log-in and registration.
    virtual void initScreenRegistrations(Callback<> success, Callback<> error);
    virtual void initFirstLaunchAssets(Callback<> success, Callback<> error);
    virtual void initAssets(Callback<> success, Callback<> error);
    virtual void initCommonAssets(Callback<> success, Callback<> error);
    virtual void initTemplates(Callback<> success, Callback<> error);
    virtual void initEventAssets(Callback<> success, Callback<> error);
    virtual void initGlobalModel(Callback<> success, Callback<> error);
    /// A device without a store plays all the same.
    virtual void initializePurchaseFacade(Callback<> success, Callback<> error);
    virtual void initDeactivateApplicationRoutine(Callback<> success, Callback<> error);

    virtual void onLoadComplete();
    virtual void disposeLoadingScreen() {}
    virtual void onFirstScreenShown();
    /// One of the messages that the data have for players of this version. Calls back when it was read.
    virtual void showStartMessage(const KXGEStartMessageInfo&, Callback<> onRead) { onRead(); }
    virtual void onLoadError(const std::string& errorCode) = 0;

    /// Goes on with the session that this device has kept.
    void checkLogin();
    virtual void onLoginComplete() = 0;
    virtual void showLoginScreen() = 0;

    // While the game runs
    virtual void deactivateApplicationCallback();
    virtual void activateApplicationCallback();
    virtual bool needsActivateApplicationRoutine() const;
    /// Brings up to date what goes on while the player is away.
    virtual void activateApplicationRoutine(Callback<> success, Callback<> error) = 0;

private:
    struct Step;
    static const Step STEPS[];

    void runStep(unsigned number);
    void fail(const std::string& errorCode);
    void listenToActivation(bool listens);
    void showStartMessages(std::size_t next);

    /// By the clock that goes on while the device sleeps.
    double _deactivationTime = runtime::Clock::now();
    std::optional<Lifeline> _activation; // to the session that is being brought up to date
};
