/*
 * Lays one invisible button over the whole stage, so that a tap anywhere opens the rewards screen,
 * which is kept out of the history.
 */
#include "game/battle/mockups/MockupGameMockupsController.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/ScreensIds.h"
#include "platform/lattice/Button.h"

MockupGameMockupsController::MockupGameMockupsController() {
    tag = Constants::TAG_FIGHT_SCREEN;
    hasBackBtn = false;
}

void MockupGameMockupsView::drawInitialUI() {
    const auto button = make<lattice::Button>(texture(Constants::TEST_BUTTON));
    button->setSize(stageWidth(), stageHeight());
    // The texture only gives the button something to be built from; at alpha 0 none of it is seen.
    button->setAlpha(0);
    button->addEventListener("triggered", this, [this] {
        const auto bundle = make<ScreenBundleMVC>(ScreensIds::REWARDS_GAME);
        bundle->options.historyEnabled = false;
        showScreen(bundle);
    });
    addChild(button);
}
