#include "game/screens/menu/MainMenuController.h"

#include "engine/globals/KXGEScreensTags.h"
#include "game/base/ScreenManager.h"

MainMenuController::MainMenuController() {
    hasBackBtn = false;
    tag = KXGEScreensTags::MAIN_MENU;
}

void MainMenuController::initModelWithExtraParams() {
    ScreenManager::askWhatIsMissing();
}

void MainMenuController::initialize(const lattice::SpritePtr& container, Callback<> success,
                                    Callback<> error) {
    const auto announce = guard(this, [this] {
        const auto event = hasSaveGame() ? gameManager().getEventPVPToAdvertise() : nullptr;
        if (event && gameManager().canUserPlayAnEventPVP()) view()->showPVPPopup(event);
    });
    Screen::initialize(container,
                       guard(this,
                             [this, success, announce] {
                                 success();
                                 whenResting(announce);
                             }),
                       error);
}
