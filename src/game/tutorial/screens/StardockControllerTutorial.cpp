/*
 * Points at the add button of the first pending card once the view has settled, and passes the
 * back button on only while canOpenDetail() agrees.
 */
#include "game/tutorial/screens/StardockControllerTutorial.h"

#include "game/tutorial/screens/places.h"

void StardockViewTutorial::onAnimationFinished() {
    StardockView::onAnimationFinished();
    const auto cell = std::static_pointer_cast<UnitItemRenderer>(_pendingList->rendererAt(0));
    if (cell && cell->card()->btnAddTo())
        readyForTutorial(*this, {{brightPlace(*cell->card()->btnAddTo(), ABOVE)}});
}

void StardockControllerTutorial::onBackBtn(const TablePtr& resultForPrevious) {
    if (static_cast<StardockViewTutorial&>(*view()).canOpenDetail())
        GuidedScreen::onBackBtn(resultForPrevious);
}
