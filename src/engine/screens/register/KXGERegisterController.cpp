/*
 * Passes the form's data to the auth model and opens the log-in screen once the account is made.
 * After a failure the player stays here, and the message goes to the form as an ERROR event.
 */
#include "engine/screens/register/KXGERegisterController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/screens/register/KXGERegisterView.h"

KXGEScreenViewPtr KXGERegisterController::createView() {
    const auto form = make<KXGERegisterView>();
    form->addEventListener(LOGIN, this, [] { onLogin(); });
    form->addEventListener(SUBMIT, this, &KXGERegisterController::onSubmit);
    return form;
}

void KXGERegisterController::onLogin() {
    getModel<KXGEScreenManager>()->showScreen(KXGEScreensTags::LOGIN);
}

void KXGERegisterController::onSubmit(Event& event) {
    const Value& form = event.data;
    const auto showError = [this](const std::string&, const std::string& message) {
        view()->dispatchEvent(ERROR, true, message);
    };
    // The three texts go by position: user name, email, password.
    getModel<KXGEAuthModel>()->registerUser(
        {form["username"].text(), form["email"].text(), form["password"].text()},
        guard(this, [] { onLogin(); }), guard(this, showError));
}
