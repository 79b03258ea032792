/*
 * Puts each view on a page of a snapping scroller and lays two arrows over it. Taps on the arrows
 * go through changeScroll() to the scroller, and swipes act on it directly. Its events return
 * here, where onScroll() adapts the arrows to a new page, and are passed on under this class's
 * names. The pages are added before the arrows, which therefore lie above them and can ask for the
 * first page.
 */
#include "game/gui/lists/CustomHorizontalScrollContainer.h"

#include "animations/shortcuts.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/CoordinateScaler.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double LEFT_X = 52, RIGHT_X = 552, ARROW_Y = 93, ARROW_WIDTH = 36, ARROW_HEIGHT = 50, SLIDE = 10,
                 ARROW_SECONDS = 0.3;

}

void CustomHorizontalScrollContainer::init() {
    Sprite::init();
    addPages();
    addChild(_arrowsContainer);
    _left = addArrow("arrow_left_nav", LEFT_X, -1);
    _right = addArrow("arrow_right_nav", RIGHT_X, 1);
    // 0 seconds, so that the arrows take their first places without sliding.
    updateArrows(0);
}

void CustomHorizontalScrollContainer::addPages() {
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    _scrollContainer->setSize(stage.x, stage.y);
    _scrollContainer->setSnapToPages(true);
    // With one page or none, lastPage() is 0 or -1 and there is nothing to swipe to.
    _scrollContainer->setHideOutside(true);
    _scrollContainer->setHorizontalPolicy(lastPage() > 0 ? controls::ScrollPolicy::ON
                                                         : controls::ScrollPolicy::OFF);
    _scrollContainer->setVerticalPolicy(controls::ScrollPolicy::OFF);
    for (const auto& view : _listViews) {
        // The group gives the page the width of the stage, whatever size the view has.
        const auto page = make<controls::LayoutGroup>();
        page->setSize(stage.x, stage.y);
        page->addChild(view);
        _scrollContainer->addChild(page);
    }
    // Without views lastPage() is -1, but std::clamp() needs an upper bound that is not below the
    // lower one, hence the 0. With three pages a _firstPage of 5 becomes 2. The listeners are
    // added afterwards, so events raised during this jump don't reach them.
    _scrollContainer->scrollToPage(std::clamp(_firstPage, 0, std::max(lastPage(), 0)), 0);
    _scrollContainer->addEventListener("scrollStart", this, [this] { dispatchEvent(SCROLL_START_EVENT); });
    _scrollContainer->addEventListener("scroll", this, &CustomHorizontalScrollContainer::onScroll);
    _scrollContainer->addEventListener("scrollComplete", this,
                                       [this] { dispatchEvent(SCROLL_COMPLETE_EVENT); });
    addChild(_scrollContainer);
}

std::shared_ptr<lattice::Button> CustomHorizontalScrollContainer::addArrow(const std::string& texture,
                                                                           double x, int step) {
    const auto arrow = CoordinateScaler::addButton(
        _arrowsContainer, VXAssetsManager::getTextureFromGui(texture),
        VXAssetsManager::getTextureFromGui(texture + VXAssetsManager::BUTTON_ON_SUFFIX), "",
        {x, ARROW_Y, ARROW_WIDTH, ARROW_HEIGHT});
    // The title beside it and the pages' names below stay where they are on every stage.
    arrow->setY(ARROW_Y);
    // A button that came out taller than 50 is cut back to that, while a lower one keeps its
    // height.
    arrow->setHeight(std::min(arrow->height(), ARROW_HEIGHT));
    arrow->addEventListener("triggered", this, [this, step] {
        // Counts from the page that is being reached, so two quick taps to the right on page 0
        // lead to page 2.
        changeScroll(indexScroll() + step, controls::ScrollContainer::PAGE_THROW_SECONDS);
    });
    return arrow;
}

void CustomHorizontalScrollContainer::changeScroll(int index, double duration) {
    const int page = std::clamp(index, 0, std::max(lastPage(), 0));
    // No event follows in this case, so a caller must not wait for one.
    if (page == indexScroll()) return;
    _scrollContainer->scrollToPage(page, duration);
    // A jump has no movement to wait for, so its end is announced at once.
    if (duration == 0) dispatchEvent(SCROLL_COMPLETE_EVENT);
}

void CustomHorizontalScrollContainer::onScroll() {
    // Scroll events keep coming during a movement. Without this test each of them would start the
    // arrows' animation again.
    if (_pageOfArrows != indexScroll()) updateArrows(ARROW_SECONDS);
    dispatchEvent(SCROLL_CHANGED_EVENT);
}

void CustomHorizontalScrollContainer::updateArrows(double seconds) {
    _pageOfArrows = indexScroll();
    const auto show = [seconds](const auto& arrow, bool isShown, double x, double hiddenX) {
        // When pages turn within 0.3 seconds, the previous tweens would still pull the arrow to
        // its old place.
        lattice::juggler().removeTweens(arrow.get());
        // A vanishing arrow stops taking taps before it has faded.
        arrow->setTouchable(isShown);
        const int place = static_cast<int>(isShown ? x : hiddenX), y = static_cast<int>(arrow->y());
        moveFadeAnimation(arrow, seconds, place, y, isShown, {.transition = isShown ? "easeOut" : "easeIn"});
    };
    // A hidden arrow lies 10 nearer the middle. On the first of three pages the left one goes to
    // 62 and the right one stands at 552; on the last page the right one goes to 542.
    show(_left, _pageOfArrows > 0, LEFT_X, LEFT_X + SLIDE);
    show(_right, _pageOfArrows < lastPage(), RIGHT_X, RIGHT_X - SLIDE);
}
