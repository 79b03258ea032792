/*
 * Turns the form's events into log-in calls. Guest and account differ only in the provider they
 * pass to logIn, and share its two outcomes: success opens the next screen, while failure is
 * dispatched on the view, where the form's error line picks it up.
 */
#include "engine/screens/login/KXGELoginController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/screens/login/KXGELoginView.h"

KXGEScreenViewPtr KXGELoginController::createView() {
    const auto form = make<KXGELoginView>();
    form->addEventListener(GUEST_LOGIN_ACTION, this, [this] { logIn(AnonymousAuthProvider()); });
    form->addEventListener(SUBMIT_ACTION, this, &KXGELoginController::onSubmit);
    form->addEventListener(REGISTER_ACTION, this, [] { onRegister(); });
    return form;
}

void KXGELoginController::onSubmit(Event& event) {
    // The keys must match those of the table that the form builds for SUBMIT_ACTION.
    logIn(SimpleAuthProvider(event.data["username"].text(), event.data["password"].text()));
}

void KXGELoginController::logIn(const AuthOptions& provider) {
    getModel<KXGEAuthModel>()->login(
        provider, guard(this, [this] { onLoginSuccess(); }),
        guard(this, [this](const std::string& code, const std::string& message) { onError(code, message); }));
}

void KXGELoginController::onRegister() {
    getModel<KXGEScreenManager>()->showScreen(KXGEScreensTags::REGISTER, {.historyEnabled = false});
}

void KXGELoginController::onLoginSuccess() {
    const std::string& next = extraParams->get(MAIN_SCREEN).text();
    // An empty name leads to the main menu.
    getModel<KXGEScreenManager>()->showScreen(next.empty() ? KXGEScreensTags::MAIN_MENU : next);
}

void KXGELoginController::onError(const std::string& errorCode, const std::string& errorMsg) {
    // Some failures come without a word.
    const std::string message = errorMsg.empty() ? "The log-in has failed. " + errorCode : errorMsg;
    // With an empty message and the code "timeout", the player reads "The log-in has failed.
    // timeout".
    view()->dispatchEvent(ERROR, true, message);
}
