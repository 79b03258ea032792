/*
 * Fills the settings popup with three blocks: the switches on top, the account in the middle and
 * two lines of information at the bottom. The account block depends on whether the current user
 * has Facebook among the auth providers, and its buttons only pass an event to AccountEvents. User
 * and savegame are read while the popup is drawn, and nothing here listens for later changes.
 */
#include "game/gui/popups/account/PopupSettings.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/SettingSelectables.h"
#include "game/gui/popups/account/SocialButton.h"
#include "game/rules/ModelLoader.h"
#include "game/rules/SavegameModel.h"
#include "kestrova/auth/AuthProviders.h"
#include "localization/Locale.h"

using controls::Align;
using controls::VerticalLayout;

PopupSettings::PopupSettings(AssetManagerPtr assetManager, Type type)
    : PopupBaseUserInterface(std::move(assetManager), type) {
    setPopUpHeight(660);
}

void PopupSettings::drawInitialUI() {
    // The switches start at 0 and end with a line at 290 that is 2 high, so 315 leaves 23 free
    // below it. Move this along with LINE_TOP in SettingSelectables.
    constexpr double ACCOUNT_TOP = 315, INFORMATION_BOTTOM = 35;
    PopupBaseUserInterface::drawInitialUI();
    const auto switches = make<SettingSelectables>();
    switches->setWidth(FRAME_WIDTH);
    addChildToContainer(switches, {.top = 0, .horizontalCenter = 0});
    addChildToContainer(createAccount(), {.left = 0, .right = 0, .top = ACCOUNT_TOP});
    addChildToContainer(createInformation(), {.left = 0, .right = 0, .bottom = INFORMATION_BOTTOM});
}

controls::LayoutGroupPtr PopupSettings::createAccount() const {
    const auto group =
        make<controls::LayoutGroup>(VerticalLayout{.gap = 20, .horizontalAlign = Align::CENTER});
    const auto& user = getModel<SavegameModel>()->currentUser;
    // No user at all counts as not logged in, and gets the login button.
    if (user && user->hasAuthProvider(AuthProviders::FACEBOOK)) {
        group->addChild(SocialButton::create(
            translate("logout"), [] { AccountEvents::ask(AccountEvents::EVENT_LOGOUT_FACEBOOK); }));
        // A linked account gets the logout button alone, without the login title.
        return group;
    }
    const auto title = KXGETextManager::getLabel("exo_medium_26_white", "center");
    title->setText(translate("popup_settings_login"));
    group->addChild(title);
    group->addChild(
        SocialButton::create("FACEBOOK", [] { AccountEvents::ask(AccountEvents::EVENT_FACEBOOK); }));
    return group;
}

controls::LayoutGroupPtr PopupSettings::createInformation() {
    const auto group =
        make<controls::LayoutGroup>(VerticalLayout{.gap = 5, .horizontalAlign = Align::CENTER});
    // Without a savegame the second line still appears, with an empty id in it.
    const auto save = getModel<SavegameModel>()->currentSaveGame;
    for (const std::string& text : {translate("version_app", KXGEPlatformUtils::appVersion(),
                                              getModel<ModelLoader>()->getApplicationVersion()),
                                    translate("savegame_id", save ? save->id : "")}) {
        const auto line = KXGETextManager::getLabel("exo_medium_18_white", "center");
        line->setText(text);
        group->addChild(line);
    }
    return group;
}
