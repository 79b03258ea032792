#pragma once

#include "engine/screens/KXGEScreenController.h"
#include "kestrova/auth/AuthProviders.h"

/// Signs the player in with an account or as a guest, for games without a log-in screen of their own.
class KXGELoginController : public KXGEScreenController {
public:
    // What the view asks for
    static constexpr auto REGISTER_ACTION = "KXGELoginController.register";
    static constexpr auto SUBMIT_ACTION = "KXGELoginController.submit"; // data: username and password
    static constexpr auto GUEST_LOGIN_ACTION = "KXGELoginController.loginguest";
    // What it is told
    static constexpr auto ERROR = "KXGELoginController.error"; // data: the message

    /// Parameter: the screen that follows in place of the main menu.
    static constexpr auto MAIN_SCREEN = "mainScreen";

    KXGELoginController() { hasHeader = hasFooter = hasBackBtn = false; }

protected:
    KXGEScreenViewPtr createView() override;

private:
    void onSubmit(Event& event);
    void logIn(const AuthOptions& provider);
    static void onRegister();
    void onLoginSuccess();
    void onError(const std::string& errorCode, const std::string& errorMsg);
};
