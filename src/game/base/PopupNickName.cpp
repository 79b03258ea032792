/*
 * Lets the player enter a name, checks it here and sends it to the back end. While the request
 * runs, the screen below is locked. Success closes the popup and asks for the screen in
 * bundleSuccess; a bad name or a failed request shows an error on top and leaves this popup open
 * for another try.
 */
#include "game/base/PopupNickName.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/BaseScreenView.h"
#include "game/base/ScreenManager.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/SocialButton.h"
#include "game/rules/lookups.h"
#include "kestrova/auth/AuthProviders.h"
#include "localization/Locale.h"
#include "platform/lattice/Quad.h"

PopupNickName::PopupNickName(ScreenBundleMVCPtr bundle) : bundleSuccess(std::move(bundle)) {
    setPopUpHeight(650);
}

void PopupNickName::drawInitialUI() {
    constexpr double WIDTH = 480;
    PopupBaseUserInterface::drawInitialUI();
    const auto add = [this](const lattice::DisplayObjectPtr& part, double top) {
        addChildToContainer(part, {.top = top, .horizontalCenter = 0});
    };
    add(createTitle(translate("login")), 0);
    const auto description = KXGETextManager::getTextfield("exo_medium_26_white", "center", "center");
    description->setSize(WIDTH, 100);
    description->setText(translate("popup_nickname_description"));
    add(description, 110);

    const auto& user = getModel<SavegameModel>()->currentUser;
    const bool isFromFacebook = user && user->hasAuthProvider(AuthProviders::FACEBOOK);
    // The Facebook name is only a suggestion, and is left out when submit() would reject it.
    if (isFromFacebook && GameManager::nickNameIsValid(user->displayName()))
        _name->setText(user->displayName());
    _name->setTextFormat({"ExoLight", 30, 0x000000});
    _name->setBackgroundSkin(make<lattice::Quad>(WIDTH, 65, 0xFFFFFF));
    _name->setSize(WIDTH, 65);
    _name->setPadding(10);
    add(_name, 220);

    const auto accept = make<ScaleButton>(ScaleButton::BLUE, translate("login"), int(WIDTH));
    accept->addEventListener("triggered", this, &PopupNickName::submit);
    add(accept, 320);
    add(make<lattice::Quad>(WIDTH, 1, 0x000000), 430);
    // Players who already signed in through Facebook get no button for it. Parts added after this
    // line would be missing for them too.
    if (isFromFacebook) return;
    add(SocialButton::create("FACEBOOK",
                             [this] {
                                 requestClose();
                                 AccountEvents::ask(AccountEvents::EVENT_FACEBOOK);
                             }),
        460);
}

void PopupNickName::submit() {
    if (!GameManager::nickNameIsValid(_name->text())) return showError("popup_nickname_invalid");
    // The lock belongs to the screen and not to this popup. The cast is unchecked, so the current
    // screen's view must be a BaseScreenView.
    const auto view =
        std::static_pointer_cast<BaseScreenView>(getModel<ScreenManager>()->currentScreen()->view());
    // self keeps this popup alive while the request is open, since the answer still uses it. The
    // guard on the view drops the answer if the screen has gone by then.
    const auto succeed = guard(view, [this, self = shared(this)] {
        requestClose();
        AccountEvents::ask(ScreenViewMVC::EVENT_SHOW_SCREEN, bundleSuccess);
    });
    const auto fail = guard(view, [this, self = shared(this)] { showError("popup_error"); });
    // Either answer passes through the lock, so a failure frees the screen as well as a success.
    const auto lock = view->lockScreenViewWithRequest();
    gameManager().setDisplayName(_name->text(), lock.then(succeed), lock.then(fail));
}

void PopupNickName::showError(const char* text) {
    const auto popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_ERROR);
    popup->message = translate(text);
    KXGEPopupManager::get().addPopUp(popup);
}
