/*
 * Stacks a message, a Facebook button, a thin line and a guest button in a column under the title.
 * Both buttons merely pass an event to the current screen's view through AccountEvents::ask() and
 * leave the popup open. It has no exit button and ignores touches on the overlay, so it stays
 * until it is closed from elsewhere.
 */
#include "game/gui/popups/account/PopupLogin.h"

#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/SocialButton.h"
#include "localization/Locale.h"
#include "platform/lattice/Quad.h"

PopupLogin::PopupLogin() {
    setPopUpHeight(550);
    setShowExit(false);
    closeOnOverlayTouch = false;
}

void PopupLogin::drawInitialUI() {
    // The message leaves 20 free on each side of the frame, which is 560 wide.
    constexpr double TOP = 110, MESSAGE_WIDTH = 520;
    constexpr lattice::Color LINE_COLOR = 0x00447D;
    PopupBaseUserInterface::drawInitialUI();
    addChildToContainer(createTitle(translate("login")), {.top = 0, .horizontalCenter = 0});

    const auto message = KXGETextManager::getLabel("exo_medium_23_white", "center");
    message->setWordWrap(true);
    message->setWidth(MESSAGE_WIDTH);
    message->setText(translate("login_popup_message"));

    const auto column = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = 18, .horizontalAlign = controls::Align::CENTER});
    column->addChild(message);
    column->addChild(
        SocialButton::create("FACEBOOK", [] { AccountEvents::ask(AccountEvents::EVENT_FACEBOOK); }));
    // An invisible point that makes the column insert one more gap: the line stands 18 + 1 + 18 =
    // 37 away from each button instead of 18.
    const auto addSpacer = [&column] { column->addChild(make<lattice::Quad>(1, 1, 0, 0)); };
    addSpacer();
    column->addChild(make<lattice::Quad>(420, 1, LINE_COLOR));
    addSpacer();
    const auto guest = make<ScaleButton>(ScaleButton::BLUE, translate("login_popup_anon_btn"), 480);
    guest->addEventListener("triggered", this,
                            [] { AccountEvents::ask(AccountEvents::EVENT_LOGIN_AS_GUEST); });
    column->addChild(guest);
    addChildToContainer(column, {.top = TOP, .horizontalCenter = 0});
}
