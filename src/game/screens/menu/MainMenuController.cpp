#include "game/screens/menu/MainMenuController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGEAuthModel.h"
#include "game/base/ScreenManager.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/screens/menu/StartPopups.h"

MainMenuController::MainMenuController() {
    hasBackBtn = false;
    tag = KXGEScreensTags::MAIN_MENU;
}

void MainMenuController::initializeViewEvents() {
    Screen::initializeViewEvents();
    if (view()->hasEventListener(AccountEvents::EVENT_LOGIN_AS_GUEST)) return; // every screen answers them
    const auto onSuccess = guard(this, [] {
        KXGEPopupManager::get().disposeAll();
        getModel<ScreenManager>()->reloadCurrentScreen();
    });
    const auto onError = guard(this, [] {
        KXGEPopupManager::get().disposeAll();
        KXGEPopupManager::get().addPopUp(make<PopupLogin>());
    });
    view()->addEventListener(AccountEvents::EVENT_LOGIN_AS_GUEST, this, [this, onSuccess, onError] {
        view()->showLoadingInfo(
            [onSuccess, onError] {
                getModel<KXGEAuthModel>()->login(AnonymousAuthProvider(), onSuccess, onError);
            },
            true);
    });
    view()->addEventListener(AccountEvents::EVENT_CAMPAIGN_SELECTED, this,
                             [](Event& event) { gameManager().selectGenerationOnStart(event.data.text()); });
}

void MainMenuController::initModelWithExtraParams() {
    if (StartPopups::show(*extraParams)) return;
    const auto event = gameManager().getEventPVPToAdvertise();
    if (event && gameManager().canUserPlayAnEventPVP()) view()->showPVPPopup(event);
}
