#pragma once

#include "engine/screens/KXGEScreenController.h"

/// Makes a new account, with which the player then logs in.
class KXGERegisterController : public KXGEScreenController {
public:
    // What the view asks for
    static constexpr auto LOGIN = "KXGERegisterController.login";
    static constexpr auto SUBMIT = "KXGERegisterController.submit"; // data: username, email and password
    // What it is told
    static constexpr auto ERROR = "KXGERegisterController.error"; // data: the message

    KXGERegisterController() { hasHeader = hasFooter = hasBackBtn = false; }

protected:
    KXGEScreenViewPtr createView() override;

private:
    static void onLogin();
    void onSubmit(Event& event);
};
