#include "game/screens/menu/MainMenuController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "game/screens/menu/StartPopups.h"

MainMenuController::MainMenuController() {
    hasBackBtn = false;
    tag = KXGEScreensTags::MAIN_MENU;
}

void MainMenuController::initModelWithExtraParams() {
    if (StartPopups::show(*extraParams)) return;
    const auto event = gameManager().getEventPVPToAdvertise();
    if (event && gameManager().canUserPlayAnEventPVP()) view()->showPVPPopup(event);
}
