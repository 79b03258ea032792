/*
 * Draws the pages in a horizontal scroller with a title and a strip of their names, and keeps the
 * strip in step with the scroll. A page is told that it is shown once both the entry animation and
 * the scroll are over, whichever ends last. The fades for entry and exit take their parts and
 * delays from one table. drawInitialUI() has to run first, since the other methods use what it
 * makes.
 */
#include "game/base/navigator/NavigatorView.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/base/navigator/NavigatorItemView.h"
#include "game/base/navigator/NavigatorModel.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double TITLE_Y = 98, SUBTITLES_Y = 142;
constexpr double FADE_SECONDS = 0.3, ANIMATION_SECONDS = 0.9;

}

void NavigatorView::drawInitialUI() {
    std::vector<lattice::DisplayObjectPtr> views;
    std::vector<std::string> subtitles;
    const auto& navigator = modelAs<NavigatorModel>();
    for (const auto& page : navigator.items) {
        page->view()->enable(true);
        views.push_back(page->view());
        subtitles.push_back(page->getSubtitle());
    }
    _horizontalScrollContainer = make<CustomHorizontalScrollContainer>(views, navigator.indexScroll);
    using Pages = CustomHorizontalScrollContainer;
    const auto& pages = _horizontalScrollContainer;
    pages->addEventListener(Pages::SCROLL_START_EVENT, this, [this] { onScrollStarted(); });
    pages->addEventListener(Pages::SCROLL_CHANGED_EVENT, this, &NavigatorView::onScrollChanged);
    pages->addEventListener(Pages::SCROLL_COMPLETE_EVENT, this, [this] {
        onScrollCompleted();
        // Nothing begins on a screen that leaves.
        if (getModel<KXGEScreenManager>()->navigationEnabled()) tellPage();
    });
    addChild(pages);

    _subsContainer = make<SubsContainer>(subtitles, stageWidth());
    _subsContainer->setY(SUBTITLES_Y);
    addChild(_subsContainer);
    // The strip starts out at the first page, and this moves it to the page at indexScroll. It
    // reads both containers, so it can't come before either is made.
    onScrollChanged();

    _mainTitle = KXGETextManager::getTextfield("exo_semibold_30", "left", "center");
    _mainTitle->setAutoSize("bothDirections");
    _mainTitle->setTouchable(false);
    addChild(_mainTitle);
}

void NavigatorView::updateUI() {
    _mainTitle->setText(getMainTitle());
    // The width follows the text, so the title is centred after setText(). On a stage 640 wide, a
    // title of 200 lies at x 220.
    _mainTitle->setPosition((stageWidth() - _mainTitle->width()) / 2, TITLE_Y);
    for (const auto& page : modelAs<NavigatorModel>().items)
        page->view()->updateUI();
}

void NavigatorView::onScrollChanged() {
    _subsContainer->onScrollChanged(_horizontalScrollContainer->horizontalScrollPosition());
}

void NavigatorView::onAnimationFinished() {
    BaseScreenView::onAnimationFinished();
    tellPage();
}

bool NavigatorView::isMoving() const {
    return _horizontalScrollContainer->scrollContainer()->isScrolling();
}

// Called at the end of a scroll and at the end of the entry. The call that comes too early
// returns, and the later one gets through.
void NavigatorView::tellPage() {
    const auto& pages = modelAs<NavigatorModel>().items;
    // The entry may run through other pages, and end before they stand.
    if (!animationFinished || pages.empty() || isMoving()) return;
    const auto& page = pages[_horizontalScrollContainer->indexScroll()];
    std::static_pointer_cast<NavigatorItemView>(page->view())->onPageShown();
}

// Each part with its delays on entry and on exit, in seconds. The longest of either is 0.6, and
// with a fade of 0.3 all is done at 0.9, which is ANIMATION_SECONDS. A longer delay here needs a
// longer time there.
std::vector<NavigatorView::Appearance> NavigatorView::appearances() const {
    return {{_mainTitle, 0, 0.6},
            {_subsContainer, 0.2, 0.2},
            {_horizontalScrollContainer->scrollContainer(), 0.3, 0},
            {_horizontalScrollContainer->arrowsContainer(), 0.6, 0.4}};
}

void NavigatorView::initScrollShowAnimation(int scrollLength) {
    for (const auto& [part, showDelay, hideDelay] : appearances())
        part->setAlpha(0);
    _horizontalScrollContainer->changeScroll(scrollLength, 0);
}

void NavigatorView::playScrollShowAnimation(int scrollIndex, Callback<> complete) {
    for (const auto& [part, showDelay, hideDelay] : appearances())
        fadeAnimation(part, FADE_SECONDS, 1, {.delay = showDelay});
    // The scroll waits for 0.3 s, when the title is fully in and the pages begin to appear.
    lattice::juggler().delayCall(
        this, FADE_SECONDS, [this, scrollIndex] { _horizontalScrollContainer->changeScroll(scrollIndex); });
    lattice::juggler().delayCall(this, ANIMATION_SECONDS, [complete] { complete(); });
}

void NavigatorView::playScrollHideAnimation(Callback<> complete) {
    for (const auto& [part, showDelay, hideDelay] : appearances())
        fadeAnimation(part, FADE_SECONDS, 0, {.delay = hideDelay});
    lattice::juggler().delayCall(this, ANIMATION_SECONDS, [complete] { complete(); });
}
