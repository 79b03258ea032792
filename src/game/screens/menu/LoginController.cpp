/*
 * Turns the login view's events into calls to the auth model. Each form is checked first, then the
 * loading info is shown, and only its callback starts the request. A successful login goes on to
 * the caller's function or to the home screen, a successful registration leads back to the login
 * screen, and failures return to the view as error types.
 */
#include "game/screens/menu/LoginController.h"

#include "engine/models/KXGEAuthModel.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "kestrova/ErrorCode.h"

LoginController::LoginController() {
    hasHeader = hasBackBtn = false;
}

void LoginController::initializeViewEvents() {
    Screen::initializeViewEvents();
    view()->addEventListener(LoginView::SUBMIT_EVENT, this, &LoginController::onSubmit);
    view()->addEventListener(LoginView::SKIP_EVENT, this, &LoginController::onSkip);
    view()->addEventListener(LoginView::SIGN_UP_EVENT, this, &LoginController::onSignUp);
}

void LoginController::onSubmit(Event& event) {
    const auto form = event.data.object<LoginDataVO>();
    if (form->email.empty() || form->password.empty())
        return view()->showLoginError(LoginView::ERROR_EMPTY_FIELD);
    logIn(SimpleAuthProvider(form->email, form->password));
}

void LoginController::onSkip() {
    logIn(AnonymousAuthProvider());
}

void LoginController::logIn(const AuthOptions& provider) {
    // Accounts and guests share this path; they differ only in the provider, which is copied into
    // the callback because that may run later.
    view()->showLoadingInfo(guard(this, [this, provider] {
        getModel<KXGEAuthModel>()->login(
            provider, guard(this, [this] { onLoginSuccess(); }),
            guard(this, [this](const std::string& code) { onLoginError(code); }));
    }));
}

void LoginController::onLoginSuccess() {
    view()->removeLoading(guard(this, [this] {
        // The caller's function, if one was passed, replaces the way home, so it has to lead the
        // player on by itself.
        const Value& onComplete = extraParams->get(EXTRA_PARAM_ON_LOGIN_COMPLETE);
        if (onComplete.isFunction())
            onComplete.call();
        else
            getModel<ScreenManager>()->showHome();
    }));
}

void LoginController::onLoginError(const std::string& errorCode) {
    // An unknown user and a refused one get the same message; any other code falls to the general
    // one.
    const bool isUnknown =
        errorCode == ErrorCode::USER_NOT_FOUND || errorCode == ErrorCode::UNAUTHORIZED_USER;
    view()->showLoginError(isUnknown ? LoginView::ERROR_USER_NOT_FOUND : LoginView::ERROR_UNKNOWN);
}

void LoginController::onSignUp(Event& event) {
    const auto form = event.data.object<RegisterDataVO>();
    // Empty fields are tested before the passwords are compared, as two empty passwords would
    // count as equal.
    if (form->email.empty() || form->password.empty() || form->repassword.empty())
        return view()->showSignUpError(LoginView::ERROR_EMPTY_FIELD);
    if (!form->check) return view()->showSignUpError(LoginView::ERROR_LEGAL_ADVISOR);
    if (form->password != form->repassword) return view()->showSignUpError(LoginView::ERROR_PASSWORD);

    const auto showLogin = guard(this, [this] {
        view()->removeLoading([] {
            const auto login = make<ScreenBundleMVC>(ScreensIds::LOGIN);
            // The login screen is already the current one, so the bundle asks for a refresh.
            // Registering does not log in: the player still has to do that.
            login->options.refreshCurrentScreen = true;
            showScreen(login);
        });
    });
    const auto fail = guard(this, [this](const std::string& code) {
        view()->showSignUpError(code == ErrorCode::DUPLICATED_USER ? LoginView::ERROR_ALREADY_REGISTER
                                                                   : LoginView::ERROR_UNKNOWN);
    });
    view()->showLoadingInfo(guard(this, [form, showLogin, fail] {
        getModel<KXGEAuthModel>()->registerUser({form->email, form->email, form->password}, showLogin, fail);
    }));
}
