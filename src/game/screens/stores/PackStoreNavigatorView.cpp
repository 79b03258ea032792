/*
 * Turns the scroll position into the pages' transparency, and lets only the page at rest play its
 * animations. Scrolling stops the animations of all pages, and its end starts those of the page
 * then in view. The entry hides the first page's content, slides the page in, and finishes through
 * the same onScrollCompleted.
 */
#include "game/screens/stores/PackStoreNavigatorView.h"

#include "game/base/navigator/NavigatorModel.h"
#include "game/screens/stores/PackStoreView.h"
#include "platform/lattice/Juggler.h"

std::vector<std::shared_ptr<PackStoreView>> PackStoreNavigatorView::pages() const {
    return mapped(modelAs<NavigatorModel>().items, [](const NavigatorItemControllerPtr& page) {
        return std::static_pointer_cast<PackStoreView>(page->view());
    });
}

void PackStoreNavigatorView::drawInitialUI() {
    NavigatorView::drawInitialUI();
    horizontalScrollContainer()->addEventListener(CustomHorizontalScrollContainer::SCROLL_CHANGED_EVENT, this,
                                                  [this] { fadePages(); });
}

void PackStoreNavigatorView::fadePages() const {
    // Measured in pages: at 1.25, page 1 gets an alpha of 0.75 and page 2 one of 0.25. Pages
    // further than one away are left as they are, but index still advances past them.
    const double position = horizontalScrollContainer()->horizontalScrollPosition() / stageWidth();
    double index = 0;
    for (const auto& page : pages())
        if (const double distance = std::abs(position - index++); distance <= 1) page->setAlpha(1 - distance);
}

void PackStoreNavigatorView::enterAnimation(Callback<> complete) {
    constexpr double SHOW_PAGE = 0.8, END = 1.3; // seconds
    const int start = modelAs<NavigatorModel>().indexScroll;
    const auto shown = pages();
    // Without pages there is nothing to index below, so the plain entry takes over and still calls
    // complete.
    if (shown.empty()) return BaseScreenView::enterAnimation(std::move(complete));
    initScrollShowAnimation(shown.size() > 1 ? 1 : 0);
    const auto& page = shown[std::size_t(start)];
    page->initShowAnimation();
    playScrollShowAnimation(start);
    // page refers into a local vector, but the capture copies the shared pointer, so it is still
    // valid when the call comes.
    lattice::juggler().delayCall(this, SHOW_PAGE, [page] { page->playShowAnimation(); });
    lattice::juggler().delayCall(this, END, [this, complete] {
        onScrollCompleted();
        complete();
    });
}

void PackStoreNavigatorView::onScrollStarted() {
    for (const auto& page : pages())
        page->stopAnimations();
}

void PackStoreNavigatorView::onScrollCompleted() {
    const auto shown = pages();
    if (!shown.empty()) shown[std::size_t(horizontalScrollContainer()->indexScroll())]->playAnimations();
}
