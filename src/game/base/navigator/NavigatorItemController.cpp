/*
 * Lets a screen act as a page: while its navigator lives, pictures, scrolling, the acting view and
 * updates go through the navigator, and without one it behaves as a screen on its own. Each method
 * asks the weak parent pointer anew, since the navigator may be gone by then.
 */
#include "game/base/navigator/NavigatorItemController.h"

#include "game/base/navigator/NavigatorController.h"
#include "game/base/navigator/NavigatorItemView.h"
#include "game/base/navigator/NavigatorView.h"

void NavigatorItemController::initializeViewEvents() {
    BaseScreenControler::initializeViewEvents();
    if (const auto navigator = navigatorControllerParent.lock())
        std::static_pointer_cast<NavigatorItemView>(view())->commonAssetsManager =
            navigator->view()->assetManager();
}

void NavigatorItemController::moveToItem(int index) const {
    // Needs a navigator whose view is drawn, as the scroll container is made in its
    // drawInitialUI(). Without a navigator nothing moves.
    if (const auto navigator = navigatorControllerParent.lock())
        std::static_pointer_cast<NavigatorView>(navigator->view())
            ->horizontalScrollContainer()
            ->changeScroll(index);
}

std::shared_ptr<BaseScreenView> NavigatorItemController::actingView() const {
    const auto navigator = navigatorControllerParent.lock();
    return navigator ? navigator->baseView() : baseView();
}

/// The navigator hears of it too, and updates all its pages.
void NavigatorItemController::onSavegameUpdated() {
    if (navigatorControllerParent.expired()) BaseScreenControler::onSavegameUpdated();
}

void NavigatorItemController::updateController() {
    if (const auto navigator = navigatorControllerParent.lock())
        navigator->updateController();
    else
        BaseScreenControler::updateController();
}
