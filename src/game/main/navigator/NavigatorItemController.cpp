/*
 * Hands a navigator item's view the navigator's own asset manager and scrolls the navigator to an
 * index, both through a weak link to the parent.
 */
#include "game/main/navigator/NavigatorItemController.h"

#include "game/main/navigator/NavigatorController.h"
#include "game/main/navigator/NavigatorItemView.h"
#include "game/main/navigator/NavigatorView.h"

void NavigatorItemController::initializeViewEvents() {
    ScreenControllerMVC::initializeViewEvents();
    // With the parent gone the view keeps what it has, and moveToItem() does nothing.
    if (const auto navigator = navigatorControllerParent.lock())
        std::static_pointer_cast<NavigatorItemView>(view())->commonAssetsManager =
            navigator->view()->assetManager();
}

void NavigatorItemController::moveToItem(int index) const {
    if (const auto navigator = navigatorControllerParent.lock())
        std::static_pointer_cast<NavigatorView>(navigator->view())
            ->horizontalScrollContainer()
            ->changeScroll(index);
}
