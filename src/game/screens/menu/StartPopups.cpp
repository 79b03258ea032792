/*
 * Puts one popup, the log-in or the choice of a campaign, on the popup manager unless a campaign
 * was selected on start, and tells the caller whether it did.
 */
#include "game/screens/menu/StartPopups.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "game/rules/lookups.h"

bool StartPopups::show(Table& extraParams) {
    if (clientData().isCampaignSelectedOnStart()) return false;
    KXGEPopupBasePtr popup;
    if (isTrue(extraParams[PopupLogin::PARAM_SHOW_LOGIN])) {
        extraParams.remove(PopupLogin::PARAM_SHOW_LOGIN);
        popup = make<PopupLogin>();
    } else {
        popup = make<PopupSelectCampaign>();
    }
    KXGEPopupManager::get().addPopUp(popup);
    return true;
}
