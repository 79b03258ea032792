#pragma once

#include "game/base/Screen.h"
#include "game/screens/menu/LoginView.h"
#include "kestrova/auth/AuthProviders.h"

/// Log-in with an account, as a guest, or with a new account.
class LoginController : public Screen<LoginView> {
public:
    /// A function to call after the log-in in place of going where the player belongs.
    static constexpr auto EXTRA_PARAM_ON_LOGIN_COMPLETE = "EXTRA_PARAM_ON_LOGIN_COMPLETE";

    LoginController();

protected:
    void initializeViewEvents() override;

private:
    void onSubmit(Event& event);
    void onSkip();
    void onSignUp(Event& event);
    void logIn(const AuthOptions& provider);
    void onLoginSuccess();
    void onLoginError(const std::string& errorCode);
};
