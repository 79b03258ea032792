/*
 * Runs the game's start from the loading view to the first screen, and runs it again after a reset
 * or a retry. The init steps report through success or error, while showStep and showProgress feed
 * the loading view. onLoadComplete listens for the first screen and calls checkLogin; after the
 * login, savegameRetrievedRoutine brings the player's state up to date and shows the home screen,
 * whose load event takes the loading view away. onLoadError offers a retry that leads back to
 * start. _preloader is null while there is no loading view, and bgImage is kept over restarts.
 */
#include "game/main/MainController.h"

#include "engine/factories/KXGEPowerFactory.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/models/KXGEFacebookManager.h"
#include "engine/models/KXGEGameServicesManager.h"
#include "engine/models/KXGEPushManager.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/utils/APKExpansionFilesManager.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/text/NumberShorter.h"
#include "game/base/PreloadingErrorPopup.h"
#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/battle/effects/EffectModel.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/popups/PopupLoading.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/spaceBackground.h"
#include "game/main/ConfigurablePopup.h"
#include "game/main/Main.h"
#include "game/main/ScreenTable.h"
#include "game/main/StartUpLook.h"
#include "game/rules/AchievementsManager.h"
#include "game/rules/ApplicationRateManager.h"
#include "game/rules/ModelLoader.h"
#include "game/rules/NotificationManager.h"
#include "game/rules/PaymentModel.h"
#include "game/rules/TimingService.h"
#include "game/rules/analytics/AdjustAnalitycs.h"
#include "game/rules/analytics/GameAnalyticsV2.h"
#include "game/rules/analytics/GoogleAnalitycs.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "localization/numbers.h"
#include "platform/lattice/Bitmap.h"
#include "platform/runtime/Application.h"
#include "utils/LatticeUtils.h"

namespace {

// Fixed text, because the loading view shows it before there are translations.
constexpr auto TITLE = "Vesparon: The Gloamshard";
// The same id at each start, since the TimingService is kept over restarts.
constexpr auto DRINKS_REFILL_CALLBACK_ID = "drinksRefillCallback";
constexpr unsigned COMMON_TEXTS_STEP = 5; // only then are there texts

/// "42%", or "Decompressing - 42%" once the file has arrived.
std::string progressLine(const LCLProgress& progress) {
    // NaN has to be caught first, as clamp would let it through. A share of 0.426 becomes 43, one
    // of 1.2 becomes 100.
    const double share = std::isnan(progress.progress) ? 0 : std::clamp(progress.progress, 0.0, 1.0);
    const std::string percent = localPercent(roundHalfUp(share * 100));
    const bool isArriving =
        progress.step == LCLProgress::DOWNLOADING_STEP || progress.step == LCLProgress::READING_STEP;
    return isArriving ? percent : translate("progress_uncompressing_file") + " - " + percent;
}

// Achievements and leaderboards are asked for only from within the sign-in's callback, where the
// model is looked up anew.
void signInToGameServices() {
    getModel<KXGEGameServicesManager>()->signIn([] {
        const auto services = getModel<KXGEGameServicesManager>();
        services->loadAchievements();
        services->loadLeaderboards();
    });
}

}

// The popup manager gets its look and its root before the base class's init runs.
void MainController::init() {
    KXGEPopupManager::get().overlayAlpha = 0.7;
    KXGEPopupManager::get().loadingClass = ClassRecord::of<PopupLoading>();
    KXGEPopupManager::get().initialize(shared(this));
    KXGEMainController::init();
}

// Also the way back in after a reset or a failed load, so popups left from the last run go first
// and the background is drawn only once.
void MainController::start() {
    KXGEPopupManager::get().disposeAll();
    if (!bgImage) drawBackground();
    KXGEMainController::start();
    Main::instance()->removeSplash();
}

void MainController::drawBackground() {
    bgImage = spaceBackground();
    // Nothing lies behind the background, so there is nothing to blend it with.
    bgImage->setBlendMode(lattice::BlendMode::NONE);
    addChildAt(bgImage, 0);
    Prism3DManager::instance().background = bgImage;
}

// The start waits until the screen manager reports that its screens are disposed of.
void MainController::reset() {
    getModel<ScreenManager>()->disposeAll(guard(this, [this] { start(); }));
}

void MainController::showStep(unsigned number, const std::string& id) {
    if (!_preloader) return; // the first step makes it
    // The share of steps in percent: step 3 of 12 would give 25.
    _preloader->setProgress(100 * number / INITIALIZE_STEPS_NUMBER);
    // Otherwise the last file's line would stay on under the next step.
    _preloader->setProgressMessage("");
    // Steps 1 to 5 leave the message as it is; from step 6 on it is looked up by the step's id.
    if (number > COMMON_TEXTS_STEP) _preloader->setMessage(translate("loading_message_" + id));
}

void MainController::showProgress(const LCLProgress& progress) {
    if (_preloader) _preloader->setProgressMessage(progressLine(progress));
}

void MainController::initLoadingScreen(Callback<> success, Callback<>) {
    // A retry comes here with the old view still up, and two would lie over each other.
    disposeLoadingScreen();
    _preloader = make<PreloadingView>();
    _preloader->setMessage(TITLE);
    // The view lays itself out around its own origin, so it goes to the middle. The stage must
    // exist by now.
    const Point centre = *LatticeUtils::stageCenter();
    _preloader->setPosition(centre.x, centre.y);
    addChild(_preloader);
    success();
}

void MainController::disposeLoadingScreen() {
    // The member is emptied before the view ends, so later steps find null and a second call does
    // nothing. The temporary pointer keeps the view alive until playHideAnimation returns.
    if (_preloader) std::exchange(_preloader, nullptr)->playHideAnimation();
}

// Models are replaced, not just added, so a restart begins with new ones. The order matters where
// one step uses an earlier one.
void MainController::initModels(Callback<> success, Callback<> error) {
    replaceModel<ScreenManager>(shared(this)); // first: the old one still uses the others
    const auto requests = make<ServiceRequest>(Constants::KESTROVA_PROYECT, Constants::KESTROVA_PRIVATE_KEY(),
                                               Constants::KESTROVA_URL(), Constants::KESTROVA_VERSION);
    // The request is filled in completely before KXGEKestrova gets it.
    requests->fallbackApiURL = Constants::KESTROVA_FALLBACK_URL().text(); // or none
    requests->server = Constants::KESTROVA_SERVER();
    replaceModel<KXGEKestrova>(requests);
    replaceModel<KXGEAuthModel>();
    replaceModel<TemplatesModel>();
    replaceModel<ModelLoader>();
    replaceModel<KXGECustomAssetManager>();
    // Puts its textures into the KXGECustomAssetManager, so it must come after that one's
    // replacement.
    StartUpLook::provide();
    replaceModel<EffectModel>();
    replaceModel<SavegameModel>();
    replaceModel<HeroFactory>();
    replaceModel<ShipFactory>();
    replaceModel<KXGEPowerFactory>();
    replaceModel<GameManager>();
    replaceModel<StatsManager>();
    replaceModel<PaymentModel>();
    replaceModel<KXGEPushManager>(Constants::GCM_ID());
    replaceModel<APKExpansionFilesManager>();
    replaceModel<AlternativeAssetManager>(Constants::FALLBACK_ASSETS_URL(), Constants::INSTALLATION_VERSION);
    replaceModel<KXGEFacebookManager>(Constants::FACEBOOK_ID());
    make<GameAnalyticsV2>(Constants::GA_PROD()[KXGEPlatformUtils::platform()]);
    make<AdjustAnalitycs>(Constants::ADJUST_CONFIG());
    make<GoogleAnalitycs>(Constants::GOOGLE_ANALITYCS_PROD());
    replaceModel<NotificationManager>();
    replaceModel<TutorialManager>();
    replaceModel<ApplicationRateManager>();
    replaceModel<KXGEGameServicesManager>(false, Constants::GOOGLE_PLAY_CLIENT_ID(),
                                          [] { signInToGameServices(); });
    replaceModel<AchievementsManager>();
    // Made only once: a restart keeps the running clock.
    if (!findModel<TimingService>()) replaceModel<TimingService>();
    KXGEMainController::initModels(std::move(success), std::move(error));
}

// The base class loads the configuration first. Then success is either called at once or handed to
// the popup, and the start goes on only when the popup calls it.
void MainController::initAppConfig(Callback<> success, Callback<> error) {
    const auto showPopupConfigurable = [success] {
        // The cast isn't checked, so the model loader has to hold an AppConfigVO here.
        const auto config = std::static_pointer_cast<AppConfigVO>(getModel<ModelLoader>()->appConfigVO());
        if (!ConfigurablePopup::isDue(*config)) return success();
        KXGEPopupManager::get().addPopUp(make<ConfigurablePopup>(config, success));
    };
    KXGEMainController::initAppConfig(showPopupConfigurable, std::move(error));
}

void MainController::initTextFormats(Callback<> success, Callback<>) {
    // StartUpLook::provide registers the same formats, so this has to bear being called more than
    // once.
    TextFormat::registerFormats();
    success();
}

// The abbreviations are set in the callback because translate needs the texts that the base class
// loads. The loading view must be there by then; its title gives way to a translated message.
void MainController::initCommonTexts(Callback<> success, Callback<> error) {
    const auto onLoaded = guard(this, [this, success] {
        NumberShorter::decimalsPerAbbr = 2;
        NumberShorter::millionSign = translate("million_abbr");
        NumberShorter::thousandSign = translate("thousand_abbr");
        _preloader->setMessage(translate("preloader_loading_message"));
        success();
    });
    KXGEMainController::initCommonTexts(onLoaded, std::move(error));
}

void MainController::initScreenRegistrations(Callback<> success, Callback<>) {
    // A restart has a new ScreenManager from initModels, so the table is registered again, and
    // only after that step.
    ScreenTable::registerScreens(*getModel<ScreenManager>());
    success();
}

void MainController::onLoadComplete() {
    Prism3DManager::instance().setFrameRate(Constants::FRAME_RATE);
    // Listens before checkLogin, which may already lead to the first screen.
    getModel<ScreenManager>()->addEventListener(ScreenManager::SCREEN_LOAD_EVENT, this,
                                                &MainController::onFirstScreenShown);
    // From milliseconds: 90000 gives 90. With zero or less no refill is set up.
    const double refillSeconds = gameManager().getDrinksIncreaseTime() / 1000;
    if (refillSeconds > 0)
        getModel<TimingService>()->setCallback(
            DRINKS_REFILL_CALLBACK_ID, [] { gameManager().updateDrinksAmount({}, {}); },
            static_cast<unsigned>(refillSeconds));
    checkLogin();
}

void MainController::onFirstScreenShown() {
    // Only the first screen ends the loading view; later ones must not call this again.
    getModel<ScreenManager>()->removeEventListener(ScreenManager::SCREEN_LOAD_EVENT, this,
                                                   &MainController::onFirstScreenShown);
    disposeLoadingScreen();
}

// The code isn't shown to the player. The words are fixed, as the failure may have come before the
// texts. The popup's retry runs start.
void MainController::onLoadError(const std::string&) {
    if (_preloader) {
        _preloader->showProgressBar(false);
        _preloader->setMessage("Error");
    }
    PreloadingErrorPopup::open(guard(this, [this] { start(); }));
}

// Doesn't wait for the routine: its callbacks may still be pending when the notifications are set
// up.
void MainController::onLoginComplete() {
    savegameRetrievedRoutine();
    gameManager().initializeLocalNotifications();
}

// First an unfinished match is resolved, then the state is refreshed, then the main screen comes.
// An error in the refresh ends in onLoadError and its retry.
void MainController::savegameRetrievedRoutine() {
    const auto showScreen = guard(this, [this] { showMainScreen(); });
    const auto fail = guard(this, [this] { onLoadError(INIT_ERROR_SERVER_CODE); });
    gameManager().resolveMatchNotEnded(
        guard(this, [=, this] { activateApplicationRoutine(showScreen, fail); }));

    // Runs beside the chain above; the first screen doesn't wait for it.
    getModel<PaymentModel>()->recoverFailedPurchases();
}

// The same call as in showMainScreen: the choice of the screen is left to the ScreenManager.
void MainController::showLoginScreen() {
    getModel<ScreenManager>()->showHome();
}

void MainController::showMainScreen() {
    getModel<ScreenManager>()->showHome();
}

void MainController::deactivateApplicationCallback() {
    gameManager().setLocalNotifications();
    KXGEMainController::deactivateApplicationCallback();
}

// Undoes what deactivateApplicationCallback set up for the time away, before the base class goes
// on.
void MainController::activateApplicationCallback() {
    gameManager().unsetLoadNotifications();
    // Who has played elsewhere meanwhile would decide on what is no longer so.
    if (needsActivateApplicationRoutine()) getModel<SavegameModel>()->refresh();
    KXGEMainController::activateApplicationCallback();
}

bool MainController::needsActivateApplicationRoutine() const {
    // The order guards the last test: saveGame() is only read once hasSaveGame() holds. A savegame
    // with an empty id counts as none.
    return KXGEMainController::needsActivateApplicationRoutine() && hasSaveGame() && !saveGame().id.empty();
}

// Built from back to front, as each step captures the one after it. It runs as clock, heroes'
// health, drinks, current screen, expired heroes, then success. Each step gets the same error
// callback and goes on only through its success.
void MainController::activateApplicationRoutine(Callback<> success, Callback<> error) {
    const auto removeCards = [success, error] { gameManager().removeExpiredPendingHeroes(success, error); };
    const auto refreshScreen = [removeCards, error] {
        const auto& screen = getModel<ScreenManager>()->currentScreen();
        // Without a current screen, as before the first one, the chain skips to the cards.
        screen ? screen->updateOnActivateCallback(removeCards, error) : removeCards();
    };
    const auto refillKits = [refreshScreen, error] {
        gameManager().updateDrinksAmount(refreshScreen, error);
    };
    const auto healHeroes = [refillKits, error] { gameManager().updateAllHeroesHealth(refillKits, error); };
    // The clock outlives a session; what belongs to its player doesn't.
    const auto& session = getModel<KXGEKestrova>()->serviceRequest();
    // initModels makes a new request object at each start while the TimingService stays, so both
    // callbacks are tied to the session they began in.
    getModel<TimingService>()->update(guard(session, healHeroes), guard(session, error));
}

void MainController::onDispose() {
    // The texture is disposed of here, while bgImage can still be reached. There is none if start
    // never ran.
    if (bgImage) bgImage->texture()->dispose();
    KXGEMainController::onDispose();
}
