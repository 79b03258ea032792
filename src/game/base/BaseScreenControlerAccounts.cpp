/*
 * Signs players in and out and handles what popups over a screen ask for: the story to start with
 * and the rewards of ended events. A login first puts up a loading popup and sends its request
 * from that popup's completion callback; the answer ends in onLoginSuccess or onLoginError, which
 * both clear the popups before they go on. Facebook takes one step more, as its access token has
 * to arrive before the game's own login, and a clash of two games leads to a question whose answer
 * starts another login.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/models/KXGEFacebookManager.h"
#include "game/base/BaseScreenControler.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/popups/rewards/PopupEventReward.h"
#include "game/rules/CacheManager.h"
#include "game/rules/PaymentModel.h"
#include "kestrova/ErrorCode.h"

// What popups that may lie over any screen ask of it: accounts, the choice of a story, and the rewards of
// events that have ended.

void BaseScreenControler::onLoginAsGuest() {
    login(AnonymousAuthProvider());
}

void BaseScreenControler::login(const AuthOptions& provider, const std::string& chosenAccount) {
    // Copies both arguments, because the request runs as a callback of the loading popup and the
    // provider may be a temporary, as it is for a guest.
    const auto request = [this, provider, chosenAccount] {
        getModel<KXGEAuthModel>()->chooseAccountAndlogin(
            provider, chosenAccount, onLoginSuccess,
            guard(this, [this](const std::string& code) { onLoginError(code); }));
    };
    baseView()->showLoadingInfo(guard(this, request));
}

void BaseScreenControler::changeAccount(const AuthOptions& provider) {
    const auto request = [this, provider] {
        getModel<KXGEAuthModel>()->changeAccount(
            provider, onLoginSuccess, guard(this, [this](const std::string& code) { onLoginError(code); }));
    };
    baseView()->showLoadingInfo(guard(this, request));
}

void BaseScreenControler::onLoginFacebook() {
    const auto facebook = findModel<KXGEFacebookManager>();
    if (!facebook) return onLoginError("");
    baseView()->showLoadingSimple();
    // Second of two waits: showLoadingInfo clears the simple loading popup shown during Facebook's
    // own login, then the token is used to log in to the game.
    const auto authenticate = [this](const std::string& accessToken) {
        baseView()->showLoadingInfo(guard(this, [this, accessToken] { authWithFacebook(accessToken); }));
    };
    facebook->login(guard(this, authenticate), guard(this, [this] { onLoginError(""); }));
}

void BaseScreenControler::authWithFacebook(const std::string& accessToken) {
    const FacebookAuthProvider provider(accessToken);
    getModel<KXGEAuthModel>()->login(provider, onLoginSuccess,
                                     guard(this, [this, provider](const std::string& code) {
                                         // Either code means that the user is already tied to a
                                         // game, so the player has to choose; other refusals go to
                                         // onLoginError without their code.
                                         const bool hasGame = code == ErrorCode::DUPLICATED_FACEBOOK_USER ||
                                                              code == ErrorCode::DUPLICATED_USER;
                                         hasGame ? chooseGame(provider) : onLoginError("");
                                     }));
}

/// Both the account and this device have a game: the player says which one goes on.
void BaseScreenControler::chooseGame(const AuthOptions& provider) {
    const auto goOn = [this, provider](bool takesThatOfAccount) {
        // Yes switches to the account's game; no logs in with the same provider but names the
        // anonymous account as the chosen one.
        takesThatOfAccount ? changeAccount(provider) : login(provider, AuthProviders::ANONYMOUS);
    };
    // Has to come first: it removes the loading popup of the refused login, and called later it
    // would take away the question as well.
    KXGEPopupManager::get().disposeAll();
    ScreenManager::askWhatIsMissing(); // below the question, for whoever closes it without an answer
    baseView()->showConfirmationPopup(translate("facebook_exists_account_confirmation_title"),
                                      translate("facebook_exists_account_confirmation_message"),
                                      guard(this, goOn), "facebook_exists_account_confirmation_accept",
                                      "facebook_exists_account_confirmation_cancel");
}

// Static, so it can be handed to the auth model without a guard and doesn't depend on the screen
// that asked.
void BaseScreenControler::onLoginSuccess() {
    KXGEPopupManager::get().disposeAll();
    CacheManager::instance().clearCacheByPrefix(
        Constants::VERSUS_CACHE_PREFIX); // the last player's positions
    gameManager().initializeLocalNotifications();
    if (const auto store = findModel<PaymentModel>()) store->recoverFailedPurchases();
    getModel<ScreenManager>()->showHome();
}

void BaseScreenControler::onLoginError(const std::string& errorCode) {
    KXGEPopupManager::get().disposeAll();
    // With nobody logged in the player is sent home without a message; otherwise the current
    // screen stays and the error opens over it.
    if (!isLoggedIn()) return getModel<ScreenManager>()->showHome();
    const bool isUnknown =
        errorCode == ErrorCode::UNAUTHORIZED_USER || errorCode == ErrorCode::USER_NOT_FOUND;
    baseView()->showError(isUnknown ? std::optional(translate("popup_login_user_not_found")) : std::nullopt);
}

void BaseScreenControler::onLogout() {
    const auto leave = [this] {
        KXGEPopupManager::get().disposeAll();
        getModel<ScreenManager>()->showHome();
    };
    const auto stay = [this] {
        KXGEPopupManager::get().disposeAll();
        baseView()->showInfo("popup_connection_problem");
    };
    const auto lock = baseView()->lockScreenViewWithRequest();
    getModel<KXGEAuthModel>()->logout(lock.then(guard(this, leave)), lock.then(guard(this, stay)));
}

void BaseScreenControler::onCampaignSelected(Event& event) {
    const auto lead = [] { getModel<ScreenManager>()->showHome(); };
    if (clientData().isCampaignSelectedOnStart()) return lead(); // on another device, while this one asked
    const std::string chosen = event.data.text();
    const auto lock = baseView()->lockScreenViewWithRequest();
    // Serves as both success and failure callback, since the outcome is read from the client data:
    // if the player chose A and A is stored, home follows; if B is stored, a notice comes first,
    // and closing it leads home too.
    const auto goOn = lock.then(guard(this, [this, chosen, lead] {
        if (clientData().seletedGenerationOnStart == chosen) return lead();
        baseView()->showNotice({.message = translate("popup_changed_elsewhere"),
                                .onDeclined = lead,
                                .type = PopupInfo::TYPE_ERROR});
    }));
    gameManager().selectGenerationOnStart(chosen, goOn, goOn);
}

void BaseScreenControler::offerEventRewards() {
    if (disposed() || tag == Constants::TAG_FIGHT_SCREEN || !hasSaveGame()) return;
    // One popup for each ended event. The first reward's stageKey finds the template, so a group
    // must hold at least one reward.
    for (const auto& rewards : gameManager().rewardsOfEndedEvents())
        KXGEPopupManager::get().addPopUp(
            make<PopupEventReward>(std::static_pointer_cast<EventPVPTemplate>(
                                       templates().getEventPVPTemplateById(rewards.front()->info.stageKey)),
                                   rewards));
}

void BaseScreenControler::onCollectEventRewards(Event& event) {
    GameManager::Ids ids;
    event.data.forEach([&ids](const std::string&, const Value& reward) {
        ids.push_back(reward.object<KXGERewardsVO>()->id);
    });
    const auto popup = KXGEPopupManager::get().currentPopup();
    ask({
        .rule =
            [ids](auto done, auto failed) {
                gameManager().consumeRewards(ids, done, failed, StatsManager::REASON_EVENT_VERSUS);
            },
        .offer = popup->offer, // the screen below may have one of its own
        .onRefreshed =
            [popup] {
                auto& popups = KXGEPopupManager::get();
                popups.removePopUp(popup, {}, false);
                // With the rewards of two events open, collecting the first just closes its popup;
                // collecting the second leaves none, and the screen is shown again with the
                // parameters it had.
                if (popups.currentPopup()) return; // it belongs to this very screen
                const auto screens = getModel<ScreenManager>();
                screens->showScreen(
                    screens->currentScreenId(),
                    {.extraParams = screens->currentScreen()->extraParams, .refreshCurrentScreen = true});
            },
    });
}
