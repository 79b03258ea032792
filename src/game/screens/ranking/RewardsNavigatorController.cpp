/*
 * Opens the rewards pages with the player's position from the extra parameters, and links them to
 * the ranking, whose bundle takes the event and playerPosition.
 */
#include "game/screens/ranking/RewardsNavigatorController.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"

EventNavigatorView::Link RewardsNavigatorView::link() const {
    return {"ranking_button", VXAssetsManager::ICON_RANKING,
            NavigationManager::rankingBundle(standing().event, standing().playerPosition)};
}

void RewardsNavigatorController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    setPosition(toInteger(extraParams->get(GlobalConstants::EXTRA_PARAM_PLAYER_POSITION)));
}
