/*
 * Draws two forms in the same place, one for logging in and one for a new account, and fades
 * between them. The text fields are created by createBox, which writes them into the view's
 * members, and submit and signUp read them back into a value object that travels with the event.
 * The view checks nothing itself: whoever listens validates the data and answers through
 * showLoginError or showSignUpError, which choose the text by error type.
 */
#include "game/screens/menu/LoginView.h"

#include "animations/shortcuts.h"
#include "engine/utils/text/HyperlinkTextFieldTextRenderer.h"
#include "game/catalogue/Constants.h"
#include "game/gui/popups/account/SocialButton.h"
#include "game/gui/widgets/AppTitleImage.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Tap.h"

using controls::Align;
using controls::VerticalLayout;

namespace {

constexpr double TITLE_HEIGHT = 300, FORM_HEIGHT = 630, BOTTOM = 25;
constexpr double WIDTH = 480, LINE_HEIGHT = 80; // of the fields
constexpr lattice::Color LINK_COLOR = 0x007DD0;

lattice::DisplayObjectPtr line() {
    return make<lattice::Quad>(WIDTH, 2, LINK_COLOR, 0.6);
}

/// None stands for the general message.
std::optional<std::string> textOf(const char* key) {
    return key ? std::optional(translate(key)) : std::nullopt;
}

}

void LoginView::drawInitialUI() {
    // Title and form are centred as one block with 25 kept free below. On a stage 1155 high, top
    // is (1155 - 300 - 630 - 25) / 2 = 100, so the title's band runs from 100 to 400 and the form
    // from 400 to 1030.
    const double top = (stageHeight() - TITLE_HEIGHT - FORM_HEIGHT - BOTTOM) / 2;
    const auto title = make<AppTitleImage>();
    title->setPosition((stageWidth() - title->width()) / 2, top + (TITLE_HEIGHT - title->height()) / 2);
    addChild(title);
    _loginForm = createLoginForm();
    _registerForm = createRegisterForm();
    // The register form starts transparent as well as invisible, because change only raises alpha
    // towards 1 and expects to begin at 0.
    _registerForm->setAlpha(0);
    _registerForm->setVisible(false);
    // Both forms get the same size and position, so that one can fade into the other without a
    // jump.
    for (const auto& form : {_loginForm, _registerForm}) {
        form->setSize(stageWidth(), FORM_HEIGHT);
        form->setY(top + TITLE_HEIGHT);
        addChild(form);
    }
}

controls::LayoutGroupPtr LoginView::createLoginForm() {
    const auto form =
        make<controls::LayoutGroup>(VerticalLayout{.gap = 18, .horizontalAlign = Align::CENTER});
    const Callback<> skip = [this] { dispatchEvent(SKIP_EVENT); };
    const auto facebook = SocialButton::create(translate("login"), skip);
    facebook->addGlowAndBlink(texture("effect_levelup_animation"));
    form->addChild(facebook);
    form->addChild(SocialButton::create(translate("login"), skip, ScaleButton::RED, "icon_btn_google"));
    // The members are passed by address: createBox fills them, so _password may be touched only
    // after this line.
    form->addChild(createBox("box_login", {&_email, &_password}, {"email", "password"}));
    _password->setDisplayAsPassword(true);
    const auto button = make<ScaleButton>(ScaleButton::BLUE, translate("login"), int(WIDTH));
    button->addEventListener("triggered", this, &LoginView::submit);
    form->addChild(button);
    form->addChild(createLink("register", [this] { change(_loginForm, _registerForm); }));
    form->addChild(line());
    form->addChild(createLink("guest", skip));
    return form;
}

controls::LayoutGroupPtr LoginView::createRegisterForm() {
    constexpr int SIGN_UP_WIDTH = 310;
    const auto form =
        make<controls::LayoutGroup>(VerticalLayout{.gap = 30, .horizontalAlign = Align::CENTER});
    // The order of the pointers must match the order of the prompts, as createBox pairs them by
    // index.
    form->addChild(createBox("box_register", {&_newEmail, &_newPassword, &_repeatedPassword},
                             {"email", "password", "repassword"}));
    _newPassword->setDisplayAsPassword(true);
    _repeatedPassword->setDisplayAsPassword(true);

    const auto row = make<controls::LayoutGroup>(controls::AnchorLayout());
    // The row is as wide as the fields, so the cancel link and the sign-up button line up with the
    // box above.
    row->setSize(WIDTH, ScaleButton::DEFAULT_HEIGHT);
    row->addChild(createLink("cancel", [this] { change(_registerForm, _loginForm); }),
                  {.left = 20, .verticalCenter = 0});
    const auto button = make<ScaleButton>(ScaleButton::BLUE, translate("sign_up"), SIGN_UP_WIDTH);
    button->addEventListener("triggered", this, &LoginView::signUp);
    row->addChild(button, {.right = 0, .verticalCenter = 0});
    form->addChild(row);

    // The anchor's tag stands next to the letters: only there a tap finds it.
    const std::string link = "<font color=\"#007dd0\"><a href=\"" + Constants::TERMS_URL() + "\">",
                      end = "</a></font>";
    // The translated text holds two links, so the opening and closing tags are passed twice; both
    // lead to the same address. The label is given its own renderer, since the links need one that
    // handles anchors.
    const auto terms = make<controls::Label>(translate("register_terms", link, end, link, end), [] {
        const auto renderer = make<HyperlinkTextFieldTextRenderer>();
        lattice::TextFormat format = KXGETextManager::getFormat("exo_medium_20_white");
        format.align = "center";
        renderer->setTextFormat(format);
        return renderer;
    });
    // The label has to wrap within the width of the fields, as the terms are running text and not
    // a single line.
    terms->setWordWrap(true);
    terms->setWidth(WIDTH);
    form->addChild(terms);
    return form;
}

controls::LayoutGroupPtr LoginView::createBox(const char* ground, const std::vector<Input*>& inputs,
                                              const std::vector<const char*>& prompts) const {
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    // Each field takes 80, so the login box with two is 160 high and the register box with three
    // is 240. The background image is stretched to that by its four anchors.
    box->setSize(WIDTH, LINE_HEIGHT * static_cast<double>(inputs.size()));
    box->addChild(make<lattice::Image>(texture(ground)), {.left = 0, .right = 0, .top = 0, .bottom = 0});
    // prompts needs at least as many entries as inputs, because it is read with the same index and
    // without a check.
    for (std::size_t i = 0; i < inputs.size(); ++i) {
        const double top = LINE_HEIGHT * static_cast<double>(i);
        // The new field goes both into the local variable and through the pointer into the
        // caller's member.
        const auto input = *inputs[i] = make<controls::TextInput>();
        input->setTextFormat({"ExoLight", 30, 0xFFFFFF});
        input->setPrompt(translate(prompts[i]));
        input->setPadding(20);
        input->setSize(WIDTH, LINE_HEIGHT);
        box->addChild(input, {.left = 0, .top = top});
        // A separating line is drawn on top of each field but the first: at 80 for two fields, at
        // 80 and 160 for three.
        if (i > 0) box->addChild(line(), {.left = 0, .top = top});
    }
    return box;
}

controls::LabelPtr LoginView::createLink(const char* text, Callback<> onTap) {
    const auto link = KXGETextManager::getLabel("exo_medium_26_white", "center");
    link->setText(translate(text));
    make<lattice::Tap>(link, [onTap] { onTap(); });
    return link;
}

void LoginView::change(const lattice::DisplayObjectPtr& from, const lattice::DisplayObjectPtr& to) {
    constexpr double SECONDS = 0.5, OVERLAP = 0.25;
    // A tap during the fade could start a second change while both forms are visible.
    lockScreenView(); // until the form stands
    to->setVisible(true);
    // The old form fades from 0 to 0.5 seconds and the new one from 0.25 to 0.75, so they overlap
    // for a quarter of a second. The old form is made invisible at the end, not just transparent,
    // and the lock is lifted last, when the new form is complete.
    fadeAnimation(from, SECONDS, 0, {.onComplete = [from] { from->setVisible(false); }});
    fadeAnimation(to, SECONDS, 1,
                  {.delay = OVERLAP, .onComplete = guard(this, [this] { unlockScreenView(); })});
}

void LoginView::submit() {
    const auto form = make<LoginDataVO>();
    form->email = _email->text();
    form->password = _password->text();
    // The form is a fresh object for each attempt, so a request still under way keeps its own
    // values when the fields are edited.
    dispatchEvent(SUBMIT_EVENT, false, form);
}

void LoginView::signUp() {
    const auto form = make<RegisterDataVO>();
    form->email = _newEmail->text();
    form->password = _newPassword->text();
    form->repassword = _repeatedPassword->text();
    dispatchEvent(SIGN_UP_EVENT, false, form);
}

void LoginView::showLoginError(ErrorType type) {
    // Indexed by ErrorType, so the order has to follow the enum, and a new error type needs an
    // entry here and in showSignUpError. ERROR_USER_NOT_FOUND is 2 and finds the third text; types
    // that do not belong to this form are null.
    static constexpr const char* TEXTS[] = {
        nullptr, "popup_login_error_empty_field", "popup_login_user_not_found", nullptr, nullptr, nullptr};
    showError(textOf(TEXTS[type]));
}

void LoginView::showSignUpError(ErrorType type) {
    // Same indexing as in showLoginError, but with the texts for registering: ERROR_PASSWORD is 4
    // and finds the fifth entry.
    static constexpr const char* TEXTS[] = {nullptr,
                                            "register_error_empty_field",
                                            nullptr,
                                            "register_legal_advisor",
                                            "register_password_not_equals",
                                            "register_duplicated_user"};
    showError(textOf(TEXTS[type]));
}
