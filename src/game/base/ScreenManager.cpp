/*
 * Leads the player from screen to screen on top of KXGEScreenManager, and supplies the header,
 * back button and loading overlay that go with it. Input from the back button and the back key is
 * dropped unless mayPlayerAct() agrees, and open popups take the back key before the screen does.
 * showHome() picks the screen to start from with the help of TutorialManager, which also prepares
 * the battle behind it. A screen that fails leads to showScreenErrorRoutine(), whose flag is
 * cleared again by onScreenShown().
 */
#include "game/base/ScreenManager.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/screens/ScreenViewMVC.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/BaseScreenControler.h"
#include "game/base/PreloadingErrorPopup.h"
#include "game/base/PreloadingScreen.h"
#include "game/base/TutorialManager.h"
#include "game/base/header/Header.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/buttons/BackButton.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/runtime/Application.h"

void ScreenManager::init() {
    KXGEScreenManager::init();
    addEventListener(SCREEN_SHOWN_EVENT, this, &ScreenManager::onScreenShown);
}

void ScreenManager::onScreenShown() {
    // Whatever screen has appeared, the trouble is over: the next failure tries the main menu
    // again before it bothers the player with a popup.
    _isRecovering = false;
    if (const auto stats = findModel<StatsManager>())
        stats->screenShown(currentScreenId(), Value(currentScreen()->extraParams));
}

std::shared_ptr<KXGEHeaderFooter> ScreenManager::createHeader() {
    const auto bar = make<Header>();
    bar->addEventListener(Header::EVENT_MENU_SHORTCUT_OPENED, this, [this] {
        const auto screen = currentScreen(); // the player may be leaving one
        if (screen && screen->view()) screen->view()->dispatchEvent(Header::EVENT_MENU_SHORTCUT_OPENED);
    });
    return bar;
}

std::shared_ptr<Header> ScreenManager::header() const {
    return std::dynamic_pointer_cast<Header>(KXGEScreenManager::header());
}

void ScreenManager::checkHeaderAndFooter() {
    KXGEScreenManager::checkHeaderAndFooter();
    const auto bar = header();
    if (!bar) return;
    // From a hidden bar they would still shine through the next screen's way back.
    const bool hasSettings = currentScreen()->hasHeader && !currentScreen()->hasBackBtn;
    hasSettings ? bar->showSettings() : bar->hideSettings();
}

std::shared_ptr<KXGEBackBtn> ScreenManager::createBackBtn() {
    return make<BackButton>("header_btn_back", "header_btn_back_on", MARGIN_X, MARGIN_Y);
}

lattice::DisplayObjectPtr ScreenManager::createLoading() {
    const auto overlay = make<PreloadingScreen>();
    overlay->setMessages(newScreen()->loadingTips());
    return overlay;
}

void ScreenManager::onBackBtn() {
    // Tested before the sound, so that a press without effect stays silent.
    if (!mayPlayerAct()) return;
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_BACK);
    KXGEScreenManager::onBackBtn();
}

bool ScreenManager::isResting() const {
    // The cast gives null without a screen as well as for one of another kind. Then the answer of
    // the base class alone counts.
    const auto screen = std::dynamic_pointer_cast<BaseScreenControler>(currentScreen());
    return KXGEScreenManager::isResting() &&
           (!screen || !(screen->actingView()->isActing() || screen->baseView()->isMoving()));
}

bool ScreenManager::isMenuOpen() const {
    const auto bar = header();
    return bar && bar->menu();
}

void ScreenManager::onBackKey() {
    if (!mayPlayerAct()) return;
    auto& popups = KXGEPopupManager::get();
    if (!popups.isEmpty()) {
        const auto popup = popups.openPopup();
        if (popup && popup->showExit()) popup->exit();
        // The popup uses up the key even when it may not be closed. Otherwise the screen beneath
        // would change while the popup still stands.
        return;
    }
    const auto& screen = currentScreen();
    if (!screen || !screen->hasHeader || getModel<KXGETutorialManager>()->keepsScreen()) return;
    if (screen->hasBackBtn)
        back(); // not onBackBtn(), with which some screens leave their whole group
    else
        exitApp();
}

void ScreenManager::exitApp() {
    const auto question =
        make<PopupConfirmation>(nullptr, translate("popup_exit_title"), translate("popup_exit_message"));
    question->onConfirmCallback = [](bool isSure) {
        if (isSure) runtime::Application::current().exit();
    };
    KXGEPopupManager::get().addPopUp(question);
}

void ScreenManager::showScreenByBundleMVC(const ScreenBundleMVCPtr& bundle) {
    // Without a current screen there is no view to speak for, and the request is dropped.
    if (currentScreen())
        currentScreen()->view()->dispatchEvent(ScreenViewMVC::EVENT_SHOW_SCREEN, false, bundle);
}

void ScreenManager::showHome() {
    if (!isLoggedIn()) getModel<SavegameModel>()->currentSaveGame = make<SaveGameVO>();
    // Before a campaign is chosen startScreen() isn't even called, so no battle is selected and
    // the main menu opens.
    const auto next =
        clientData().isCampaignSelectedOnStart() ? getModel<TutorialManager>()->startScreen() : std::nullopt;
    history().clear(); // it may be another player's
    if (!next) return showScreen(ScreensIds::MAIN_MENU, {.refreshCurrentScreen = true});
    // The history was just emptied, so the main menu becomes the one entry beneath the guided
    // step.
    addScreenToHistory(ScreensIds::MAIN_MENU);
    showScreen(
        next->screenId,
        {.historyEnabled = next->historyEnabled, .extraParams = next->extra, .refreshCurrentScreen = true});
}

void ScreenManager::leaveEvent() {
    KXGEPopupManager::get().disposeAll();
    // Both tags go, or the way back from the list would lead into an event or battle that the
    // player has left.
    for (const char* passed : {Constants::TAG_FIGHT_SCREEN, Constants::TAG_VERSUS_SCREEN})
        history().removeAllScreenTags(passed);
    const auto list = make<ScreenBundleMVC>(ScreensIds::VERSUS_LIST);
    list->options.historyEnabled = false;
    showScreenByBundleMVC(list);
}

bool ScreenManager::askWhatIsMissing() {
    KXGEPopupBasePtr question;
    // One question at a time, the log-in first. A player who lacks both sees PopupLogin now, and
    // PopupSelectCampaign only at a later call, once logged in.
    if (!isLoggedIn())
        question = make<PopupLogin>();
    else if (!clientData().isCampaignSelectedOnStart())
        question = make<PopupSelectCampaign>();
    if (question) KXGEPopupManager::get().addPopUp(question);
    return question != nullptr;
}

void ScreenManager::showScreenErrorRoutine() {
    // The flag tells the two failures apart. First failure: it is false, becomes true, and the
    // main menu is tried. If that fails too, it is true, becomes false, and the popup opens. The
    // popup's callback thus finds it false and tries the main menu once more, and so on until a
    // screen is shown.
    const bool hasMainMenuFailed = _isRecovering;
    _isRecovering = !hasMainMenuFailed;
    if (hasMainMenuFailed)
        PreloadingErrorPopup::open(guard(this, [this] { showScreenErrorRoutine(); }));
    else
        showScreen(KXGEScreensTags::MAIN_MENU);
}
