/*
 * Finds the unit that a page shows: first in the screen's parameters, then at each update in the
 * player's data.
 */
#include "game/screens/units/UnitPageController.h"

#include "game/base/navigator/NavigationManager.h"

void UnitPageController::initModelWithExtraParams() {
    NavigatorItemController::initModelWithExtraParams();
    auto& page = modelAs<UnitPageModel>();
    page.unit = NavigationManager::detailUnit(*extraParams);
    page.isPending = !extraParams->get(NavigationManager::PENDING_ID).isNone();
    updateModel();
}

void UnitPageController::updateModel() {
    auto& page = modelAs<UnitPageModel>();
    if (page.isPending) return;
    // Without a current unit the former one stays, so that offerOf() has one to work on.
    if (const auto current = page.currentUnit()) page.unit = current;
    page.offer = offerOf(*page.unit);
}
