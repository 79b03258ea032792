#pragma once

#include "game/base/BaseScreenView.h"
#include "platform/controls/TextInput.h"

/// What the log-in form holds.
struct LoginDataVO : Object {
    std::string email, password;
};

/// What the form of a new account holds. Whoever sends it accepts the terms.
struct RegisterDataVO : Object {
    std::string email, password, repassword;
    bool check = true;
};

/// Two forms in one place: for who has an account and for who wants one.
/// Events: SUBMIT_EVENT (data: LoginDataVO), SKIP_EVENT, SIGN_UP_EVENT (data: RegisterDataVO).
class LoginView : public BaseScreenView {
public:
    static constexpr auto SUBMIT_EVENT = "SUBMIT_EVENT";
    static constexpr auto SKIP_EVENT = "SKIP_EVENT";
    static constexpr auto SIGN_UP_EVENT = "sign_up_event";

    enum ErrorType {
        ERROR_UNKNOWN,
        ERROR_EMPTY_FIELD,
        ERROR_USER_NOT_FOUND,
        ERROR_LEGAL_ADVISOR,
        ERROR_PASSWORD,
        ERROR_ALREADY_REGISTER
    };
    void showLoginError(ErrorType type);
    void showSignUpError(ErrorType type);

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/login"}; }
    int topFrontier() const override { return 0; }
    int bottomFrontier() const override { return 0; }
    void drawInitialUI() override;

private:
    using Input = std::shared_ptr<controls::TextInput>;

    controls::LayoutGroupPtr createLoginForm();
    controls::LayoutGroupPtr createRegisterForm();
    controls::LayoutGroupPtr createBox(const char* ground, const std::vector<Input*>& inputs,
                                       const std::vector<const char*>& prompts) const;
    controls::LabelPtr createLink(const char* text, Callback<> onTap);
    void change(const lattice::DisplayObjectPtr& from, const lattice::DisplayObjectPtr& to);
    void submit();
    void signUp();

    controls::LayoutGroupPtr _loginForm, _registerForm;
    Input _email, _password, _newEmail, _newPassword, _repeatedPassword;
};
