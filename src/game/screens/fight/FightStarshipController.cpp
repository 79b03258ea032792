/*
 * Handles the choice of a ship and the two ways on: straight into battle, or first to the
 * compartments. Both ways go through changeScreen and so through the same checks and the same
 * save.
 */
#include "game/screens/fight/FightStarshipController.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"

void FightStarshipController::initializeViewEvents() {
    FightControler::initializeViewEvents();
    view()->addEventListener(FightStarshipView::EVENT_STARSHIP_SELECTED, this,
                             &FightStarshipController::onStarshipSelected);
    // The bundle is built when the event comes, so it follows the battle mode of that moment.
    view()->addEventListener(FightView::EVENT_START_FIGHT, this,
                             [this] { changeScreen(battleBundle(ScreensIds::GAME_STARSHIP)); });
    view()->addEventListener(FightStarshipView::EVENT_FIGHT_COMPARTMENT, this, [this] {
        changeScreen(make<ScreenBundleMVC>(ScreensIds::FIGHT_STARSHIPS_COMPARTMENT));
    });
}

/// The choice is kept at once, and saved when the battle begins.
void FightStarshipController::onStarshipSelected(Event& event) {
    // The view is told after the choice is stored, since it reads the new ship from there; if
    // selectShip returns false, nothing moves.
    if (clientData().selectShip(event.data.text())) view()->changeStarship();
}

void FightStarshipController::changeScreen(const ScreenBundleMVCPtr& next) {
    const auto team = model()->heroesVO();
    // The ship's id and the next screen are copied into the callbacks, which may run after this
    // method has returned.
    engage({.gameType = GlobalConstants::GAME_TYPE_STARSHIP,
            .team = team,
            .rivals = model()->rivals(),
            .chapter = model()->chapterTemplate,
            .save = [id = team.empty() ? "" : team.front()->id](
                        auto done, auto failed) { gameManager().setSelectedShip(id, done, failed, false); },
            .leadOn = [next] { showScreen(next); }});
}
