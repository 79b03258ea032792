/*
 * Prepares the main menu and, both on first showing and on each return to it, refreshes the versus
 * events and advertises new ones.
 */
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
    const auto show = guard(this, [this, success] {
        // The caller's success goes first, so the announcement starts only after the screen has
        // been reported as ready.
        success();
        announceEvent();
    });
    Screen::initialize(container, show, std::move(error));
}

void MainMenuController::updateOnActivateCallback(Callback<> success, Callback<>) {
    announceEvent();
    success();
}

void MainMenuController::announceEvent() {
    const auto announce = [this] {
        if (!hasSaveGame()) return;
        const auto news = gameManager().newEventsPVP();
        // Nothing happens without a save game or without news. The callback comes back here when
        // the advertised event has ended meanwhile, so the next one gets its chance.
        if (!news.empty()) view()->showPVPPopup(news, guard(this, [this] { announceEvent(); }));
    };
    gameManager().updateEventsPVP(guard(this, [this, announce] { whenResting(announce); }));
}
