#include "game/screens/ranking/RewardsNavigatorController.h"

#include "game/base/navigator/NavigationManager.h"

EventNavigatorView::Link RewardsNavigatorView::link() const {
    return {"ranking_button", VXAssetsManager::ICON_RANKING,
            NavigationManager::rankingBundle(standing().event->id, standing().playerPosition)};
}

void RewardsNavigatorController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    setPosition(toInteger(extraParams->get("playerPos")));
}
