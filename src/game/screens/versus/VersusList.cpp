/*
 * Opens the versus list with the given event's id among its parameters, and puts a nickname popup
 * in between when the game manager asks for a name.
 */
#include "game/screens/versus/VersusList.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/PopupNickName.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/lookups.h"

void showVersusList(Callback<> onDeclined, const std::string& eventId) {
    const auto bundle =
        make<ScreenBundleMVC>(ScreensIds::VERSUS_LIST, Table{{GlobalConstants::VERSUS_ID, eventId}});
    bundle->globalParams.set(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_VS);
    if (!gameManager().userMustChangeNickName())
        return getModel<ScreenManager>()->showScreenByBundleMVC(bundle);
    const auto question = make<PopupNickName>(bundle);
    // Has to be read before the next line moves the callback away. Without one, a touch on the
    // overlay closes the popup.
    question->closeOnOverlayTouch = !onDeclined;
    question->onExitCallback = std::move(onDeclined);
    KXGEPopupManager::get().addPopUp(question);
}
