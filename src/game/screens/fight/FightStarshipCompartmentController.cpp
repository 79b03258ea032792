/*
 * Opens the battle for a ship once its compartments are filled. On the start event the ship is
 * read afresh, checked by the gate and led on through battleBundle; unlike engage, this path
 * compares no sides and starts no save.
 */
#include "game/screens/fight/FightStarshipCompartmentController.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/common/BattleGate.h"
#include "game/screens/fight/FightControler.h"

FightStarshipCompartmentController::FightStarshipCompartmentController() {
    tag = Constants::TAG_FIGHT_SCREEN;
}

void FightStarshipCompartmentController::initializeViewEvents() {
    BaseCompartmentController::initializeViewEvents();
    view()->addEventListener(FightStarshipCompartmentView::EVENT_COMPARTMENT_FIGHT_STARSHIP, this,
                             &FightStarshipCompartmentController::onStartFight);
}

void FightStarshipCompartmentController::onStartFight() {
    const auto ship = model()->chosenShip();
    // Without a ship the gate gets an empty team, not a team holding a null.
    if (BattleGate::isOpen(*baseView(), GlobalConstants::GAME_TYPE_STARSHIP,
                           ship ? GameManager::Units{ship} : GameManager::Units()))
        showScreen(battleBundle(ScreensIds::GAME_STARSHIP));
}
