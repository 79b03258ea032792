#include "game/screens/versus/VersusList.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/PopupNickName.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/lookups.h"

void showVersusList() {
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::VERSUS_LIST);
    bundle->globalParams.set(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_VS);
    if (gameManager().userMustChangeNickName())
        KXGEPopupManager::get().addPopUp(make<PopupNickName>(bundle));
    else
        getModel<ScreenManager>()->showScreenByBundleMVC(bundle);
}
