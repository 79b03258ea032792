/*
 * Runs the start-up as a chain of steps from a table, each of which starts the next through its
 * success callback, then hands over to the log-in and the first screen. An error callback or an
 * exception in a step ends the chain in fail, which passes that step's code to onLoadError. Once
 * the last step has registered the stage listeners, leaving and returning mute and unmute the
 * clock and the sounds, and a long absence also refreshes the session. The steps share their
 * results through the models, so their order in the table matters.
 */
#include "engine/main/KXGEMainController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/models/KXGENotificationManager.h"
#include "engine/models/KXGEPaymentModel.h"
#include "engine/models/stats/KXGEClientDataStats.h"
#include "engine/models/timing/KXGETimingService.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/screens/login/KXGELoginController.h"
#include "engine/screens/register/KXGERegisterController.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/utils/KXGELocalSettings.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "engine/utils/KXGESoundManager.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Store.h"

// The pointers name virtual methods, so a call through them reaches a game's override and not just
// the engine's own step.
struct KXGEMainController::Step {
    const char* id;
    void (KXGEMainController::*run)(Callback<> success, Callback<> error);
    const char* errorCode;
};

// Holds INITIALIZE_STEPS_NUMBER - 1 rows: 15 steps here, while number 16 stands for "complete" and
// has no row. Adding or removing a row means changing that constant too, or runStep reads past the
// end or stops early. Rows may rely on what earlier ones have set up.
const KXGEMainController::Step KXGEMainController::STEPS[] = {
    {"start", &KXGEMainController::initLoadingScreen, INIT_ERROR_CONNECTION_CODE},
    {"models", &KXGEMainController::initModels, INIT_ERROR_CONNECTION_CODE},
    {"appconfig", &KXGEMainController::initAppConfig, INIT_ERROR_CONNECTION_CODE},
    {"text_formats", &KXGEMainController::initTextFormats, INIT_ERROR_CONNECTION_CODE},
    {"common_texts", &KXGEMainController::initCommonTexts, INIT_ERROR_CONNECTION_CODE},
    {"screen_manager", &KXGEMainController::initScreenManager, INIT_ERROR_CONNECTION_CODE},
    {"screen_registrations", &KXGEMainController::initScreenRegistrations, INIT_ERROR_CONNECTION_CODE},
    {"first_launch_assets", &KXGEMainController::initFirstLaunchAssets, INIT_ERROR_ASSETS_CODE},
    {"download_assets", &KXGEMainController::initAssets, INIT_ERROR_ASSETS_CODE},
    {"load_common_assets", &KXGEMainController::initCommonAssets, INIT_ERROR_ASSETS_CODE},
    {"templates", &KXGEMainController::initTemplates, INIT_ERROR_SERVER_CODE},
    {"event_assets", &KXGEMainController::initEventAssets, INIT_ERROR_SERVER_CODE},
    {"global_model", &KXGEMainController::initGlobalModel, INIT_ERROR_SERVER_CODE},
    {"initialize_purchase_facade", &KXGEMainController::initializePurchaseFacade, INIT_ERROR_SERVER_CODE},
    {"deactivate_routine", &KXGEMainController::initDeactivateApplicationRoutine, INIT_ERROR_CONNECTION_CODE},
};

namespace {

// Runs when all steps have succeeded but before the log-in, so a start that fails in a step is not
// counted. The new total is stored before the statistics get it.
void countStart() {
    const auto counter = runtime::Store::open("runTimes");
    const int starts = toInteger(counter->get("object")) + 1;
    counter->set("object", starts);
    counter->flush();
    getModel<KXGEStatsManager>()->startApp(starts);
}

// NONE hides a message, ALWAYS repeats it, and any other frequency shows it until its id is marked
// as displayed. The version limits are checked in each case where it may still appear.
bool isMeantForPlayer(const KXGEStartMessageInfo& message, const KXGEGlobalModel& global) {
    const std::string& frequency = message.showFrecuency;
    if (frequency == KXGEStartMessageInfo::SHOW_FRECUENCY_NONE) return false;
    if (frequency != KXGEStartMessageInfo::SHOW_FRECUENCY_ALWAYS && global.hasDisplayedMessage(message.id))
        return false;
    // An empty version on either side is never later, so a missing limit shuts nobody out. The
    // arguments are passed on in reverse: a positive result has to mean that the second one is the
    // later.
    const auto isLater = [](const std::string& version, const std::string& than) {
        return !version.empty() && !than.empty() &&
               KXGEPlatformUtils::compareNumericVersions(than, version) > 0;
    };
    const std::string version = KXGEPlatformUtils::appVersion();
    return !isLater(message.minVersion, version) && !isLater(version, message.maxVersion);
}

std::shared_ptr<KXGEModelLoader> loader() {
    return getModel<KXGEModelLoader>();
}

}

void KXGEMainController::init() {
    Sprite::init();
    addEventListener("addedToStage", this, &KXGEMainController::start);
}

// Forgets a refresh that an earlier run left open, since it would otherwise hold back the next one
// in activateApplicationCallback.
void KXGEMainController::start() {
    _activation.reset();
    runStep(1);
}

// Numbers count from 1, so step 1 is STEPS[0]. A step that succeeds at once runs the next one
// inside its own call. That one has its own try, so its exception is reported with its own code
// and not with that of the step before.
void KXGEMainController::runStep(unsigned number) {
    if (number == INITIALIZE_STEPS_NUMBER) {
        showStep(number, "complete");
        countStart();
        return onLoadComplete();
    }
    const Step& step = STEPS[number - 1];
    showStep(number, step.id);
    // Catches only what is thrown before the step returns; later failures have to come through the
    // error callback. Capturing step by reference is fine for late callbacks, because it refers to
    // the static table.
    try {
        (this->*step.run)(guard(this, [this, number] { runStep(number + 1); }),
                          guard(this, [this, &step] { fail(step.errorCode); }));
    } catch (const std::exception& mistake) {
        trace(mistake.what());
        fail(step.errorCode);
    }
}

// Stops listening first, so that no refresh begins on a start that has failed. Only the assets
// code throws away the stored files, which makes the next start fetch them again.
void KXGEMainController::fail(const std::string& errorCode) {
    listenToActivation(false);
    if (errorCode == INIT_ERROR_ASSETS_CODE) loader()->disposeStorageFiles();
    onLoadError(errorCode);
}

// May run again after a failed start: the sound model is replaced and takes its switches from the
// settings again, while a clock that is already initialized goes straight to success.
// Notifications are optional, hence findModel and the test for null.
void KXGEMainController::initModels(Callback<> success, Callback<> error) {
    const auto settings = KXGELocalSettings::instance();
    const auto sounds = replaceModel<KXGESoundManager>();
    sounds->setSoundEnabled(settings.soundEnabled());
    sounds->setMusicEnabled(settings.musicEnabled());
    if (const auto notifications = findModel<KXGENotificationManager>())
        notifications->enabled = settings.notificationsEnabled();
    make<KXGEClientDataStats>();
    const auto clock = getModel<KXGETimingService>();
    clock->mute(false); // a start that failed while the player was away has left it muted
    clock->isInitialized() ? success() : clock->initialize(success, error);
}

void KXGEMainController::initScreenRegistrations(Callback<> success, Callback<>) {
    const auto screens = getModel<KXGEScreenManager>();
    screens->addScreen<KXGELoginController>(KXGEScreensTags::LOGIN);
    screens->addScreen<KXGERegisterController>(KXGEScreensTags::REGISTER);
    success();
}

void KXGEMainController::initAppConfig(Callback<> success, Callback<> error) {
    loader()->loadAppConfig(success, error);
}

void KXGEMainController::initCommonTexts(Callback<> success, Callback<>) {
    loader()->loadCommonTexts(success);
}

void KXGEMainController::initFirstLaunchAssets(Callback<> success, Callback<> error) {
    loader()->copyFirstLaunchAssets(success, error,
                                    guard(this, [this](const LCLProgress& done) { showProgress(done); }));
}

void KXGEMainController::initAssets(Callback<> success, Callback<> error) {
    loader()->downloadAssetsIfNeeded(success, error,
                                     guard(this, [this](const LCLProgress& done) { showProgress(done); }));
}

// Reading reports a bare ratio, which is wrapped as a READING_STEP with no name so that
// showProgress serves it as well as the downloads.
void KXGEMainController::initCommonAssets(Callback<> success, Callback<>) {
    loader()->loadCommonAssets(success, guard(this, [this](double ratio) {
                                   showProgress({LCLProgress::READING_STEP, "", ratio});
                               }));
}

void KXGEMainController::initTemplates(Callback<> success, Callback<> error) {
    loader()->loadTemplates(success, error);
}

void KXGEMainController::initEventAssets(Callback<> success, Callback<> error) {
    loader()->downloadEventAssetsIfNeeded(success, error);
}

// The version and language are put on the service's requests only after the global model has
// loaded, and before success, so that the following steps and the log-in already find them there.
void KXGEMainController::initGlobalModel(Callback<> success, Callback<> error) {
    const auto introduce = [success] {
        const auto& requests = getModel<KXGEKestrova>()->serviceRequest();
        requests->version = loader()->getApplicationVersion();
        requests->lang = KXGEModelLoader::getBestLanguageForConfig();
        success();
    };
    loader()->loadGlobalModel(introduce, error);
}

// Success is passed for both outcomes, so a purchase model that reports an error still leads to
// the next step.
void KXGEMainController::initializePurchaseFacade(Callback<> success, Callback<>) {
    getModel<KXGEPaymentModel>()->initialize(success, success);
}

void KXGEMainController::initDeactivateApplicationRoutine(Callback<> success, Callback<>) {
    listenToActivation(true);
    success();
}

// Removes before it adds, so a repeated start does not rely on what an earlier one left
// registered.
void KXGEMainController::listenToActivation(bool listens) {
    const auto& stage = runtime::Application::current().stage();
    stage->removeEventListener("activate", this, &KXGEMainController::activateApplicationCallback);
    stage->removeEventListener("deactivate", this, &KXGEMainController::deactivateApplicationCallback);
    if (!listens) return;
    stage->addEventListener("activate", this, &KXGEMainController::activateApplicationCallback);
    stage->addEventListener("deactivate", this, &KXGEMainController::deactivateApplicationCallback);
}

// Listens before the log-in is checked, because that may show a screen at once and the event would
// be missed.
void KXGEMainController::onLoadComplete() {
    getModel<KXGEScreenManager>()->addEventListener(KXGEScreenManager::SCREEN_SHOWN_EVENT, this,
                                                    &KXGEMainController::onFirstScreenShown);
    checkLogin();
}

// Takes itself off the event, so later screens don't bring the start messages again. The loading
// screen stays until this moment.
void KXGEMainController::onFirstScreenShown() {
    getModel<KXGEScreenManager>()->removeEventListener(KXGEScreenManager::SCREEN_SHOWN_EVENT, this,
                                                       &KXGEMainController::onFirstScreenShown);
    disposeLoadingScreen();
    showStartMessages(0);
}

// Skips to the next suitable message and continues from its callback. With two messages of which
// the second is unsuitable, it shows 0, is called again with 1, moves on to 2 and ends.
void KXGEMainController::showStartMessages(std::size_t next) {
    const auto global = getModel<KXGEGlobalModel>();
    const auto& messages = global->startMessages;
    while (next < messages.size() && !isMeantForPlayer(*messages[next], *global))
        ++next;
    if (next >= messages.size()) return;
    const auto message = messages[next];
    showStartMessage(*message, guard(this, [this, next] { showStartMessages(next + 1); }));
    // Marked once it has been put up, not when it has been read: leaving the game in between does
    // not bring back a message meant to appear once.
    global->setDisplayedMessage(message->id);
}

// The third outcome goes to onLoadError directly and not through fail, so the stage listeners stay
// registered.
void KXGEMainController::checkLogin() {
    getModel<KXGEAuthModel>()->checkLogin(guard(this, [this] { onLoginComplete(); }),
                                          guard(this, [this] { showLoginScreen(); }),
                                          guard(this, [this] { onLoadError(INIT_ERROR_SERVER_CODE); }));
}

void KXGEMainController::deactivateApplicationCallback() {
    _deactivationTime = runtime::Clock::now();
    getModel<KXGETimingService>()->mute(true);
    getModel<KXGESoundManager>()->pauseSounds();
    getModel<KXGEStatsManager>()->sendToBackground(getModel<KXGEScreenManager>()->currentScreenId());
}

// The clock and sounds come back on every return, however short; only the refresh depends on the
// time away.
void KXGEMainController::activateApplicationCallback() {
    getModel<KXGETimingService>()->mute(false);
    getModel<KXGESoundManager>()->resumeSounds(KXGESoundManager::MUSIC);
    const bool isUnderWay = _activation && _activation->lock(); // a second one would refill everything twice
    if (isUnderWay || !needsActivateApplicationRoutine()) return;
    const auto session = getModel<KXGEKestrova>()->serviceRequest();
    // Set before the routine starts, because the routine may call back at once and the mark would
    // then stay after its end.
    _activation.emplace(session.get());
    // Bound to the session as well as to this object, so the end of a refresh counts only for the
    // session it began with. Success and error share it: after a failure the next long absence may
    // try again.
    const auto end = guard(session, guard(this, [this] { _activation.reset(); }));
    activateApplicationRoutine(end, end);
}

// Exactly 10,000 ms away is not enough, 10,001 is. Before any deactivation the time counts from
// the creation of this object.
bool KXGEMainController::needsActivateApplicationRoutine() const {
    return runtime::Clock::now() - _deactivationTime > ACTIVATE_APPLICATION_MIN_DELAY;
}

// The stage is reached through the application, which may already be gone when its root is
// disposed.
void KXGEMainController::onDispose() {
    if (runtime::Application::exists()) listenToActivation(false);
    Sprite::onDispose();
}
