/*
 * Plays the upgrade on the stats page, the first item of the detail screen, after scrolling back
 * to it if another page is in view.
 */
#include "game/screens/units/UnitDetailView.h"

#include "platform/lattice/Juggler.h"

BoxStats& UnitDetailView::stats() const {
    return *static_cast<UnitStatsView&>(*detail().items.front()->view()).boxDetailStats();
}

void UnitDetailView::playUpgrateAnimation(Callback<> complete) {
    constexpr double SCROLL_SECONDS = 1;
    if (horizontalScrollContainer()->indexScroll() == 0)
        return stats().playUpgrateAnimation(std::move(complete));
    horizontalScrollContainer()->changeScroll(0, SCROLL_SECONDS);
    // The box is looked up when the delay has run out, not before the scroll.
    lattice::juggler().delayCall(this, SCROLL_SECONDS,
                                 [this, complete] { stats().playUpgrateAnimation(complete); });
}
