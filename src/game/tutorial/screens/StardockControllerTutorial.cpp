#include "game/tutorial/screens/StardockControllerTutorial.h"

#include "game/tutorial/screens/places.h"

void StardockViewTutorial::onAnimationFinished() {
    StardockView::onAnimationFinished();
    const auto cell = std::static_pointer_cast<UnitItemRenderer>(_pendingList->rendererAt(0));
    if (cell && cell->card()->btnAddTo())
        readyForTutorial(*this, {{brightPlace(*cell->card()->btnAddTo(), ABOVE)}});
}

void StardockControllerTutorial::initializeViewEvents() {
    GuidedScreen::initializeViewEvents();
    view()->addEventListener(RosterView::EVENT_ADD_PENDING, this, [this] { moveOn(); });
}

void StardockControllerTutorial::onBackBtn(const TablePtr& resultForPrevious) {
    if (tutorials().isEndedSynchronousTutorial()) GuidedScreen::onBackBtn(resultForPrevious);
}
