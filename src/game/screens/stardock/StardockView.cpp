/*
 * Shows the ships in a horizontal list, one to a page, and keeps four buttons beside it in step:
 * arrows where there is a neighbouring page, purchase buttons at the ends. Scrolling and
 * updateUI() both lead to updatePageButtons(), which compares the current page with the last one
 * and fades or slides the buttons. The remaining methods give RosterView its cells, card data,
 * previews and detail screens for ships.
 */
#include "game/screens/stardock/StardockView.h"

#include "game/base/TutorialManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/cards/data/PendingStarshipViewData.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/screens/stardock/StarshipGroupItemRenderer.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double LIST_HEIGHT = 306, CARD_WIDTH = 376, CARD_MIDDLE = 118;
constexpr double ARROW_MIDDLE = 56, BUY_SLOT_MIDDLE = 50; // from the stage's edge

}

StardockView::StardockView()
    : RosterView(
          {.heroType = GlobalConstants::SHIP_TYPE,
           .title = "stardock",
           .emptyText = GlobalConstants::PENDING_SHIPS_EMPTY,
           .panelTile = "box_unassigned_stardock_sc3",
           .panelOutline = {{0, 2}, {170, 2}, {188, 18}, {452, 18}, {470, 2}, {640, 2}, {640, 366}, {0, 366}},
           .cardGap = 50,
           .addSound = "sfx_vxkx_select_unassigned_starship",
           .evolveSound = SoundNames::SFX_CREW_CHARACTER_HIDE,
           .areHintsLast = true}) {}

StardockView::Paths StardockView::getApplicationAssetsPaths() const {
    return ScreenAssets::getAssetsPathsForStardock();
}

void StardockView::drawInitialUI() {
    const double right = stageWidth();
    RosterView::drawInitialUI();
    _leftBuySlot = addPageButton(VXAssetsManager::BUTTON_BUY, BUY_SLOT_MIDDLE, 0);
    _rightBuySlot = addPageButton(VXAssetsManager::BUTTON_BUY, right - BUY_SLOT_MIDDLE, 0);
    _leftArrow = addPageButton("arrow_left_nav", ARROW_MIDDLE, -1);
    _rightArrow = addPageButton("arrow_right_nav", right - ARROW_MIDDLE, 1);
}

ListWithRenderersPtr StardockView::createList() {
    const auto list = make<ListWithRenderers>(
        [this] {
            const auto cell = createCell(HeroView::TYPE_DEFAULT);
            // The margins widen the cell to the whole stage, so that one ship fills a page: on a
            // stage 1000 wide they are (1000 - 376) / 2 = 312.
            cell->setMargins((stageWidth() - CARD_WIDTH) / 2);
            return cell;
        },
        controls::HorizontalLayout(), guard(this, [this](Event& tap) { onSlotTapped(tap); }));
    list->setSize(stageWidth(), LIST_HEIGHT);
    list->setSnapToPages(true);
    list->addEventListener("scrollComplete", this, &StardockView::updatePageButtons);
    list->addEventListener("scroll", this, [this] {
        // _list is not set yet while createList() runs, so an early scroll event has nothing to
        // compare with.
        if (!_list) return;
        const int page = _list->pageIndex();
        // Stores the new page and compares it with the old one in a single step. During a movement
        // the buttons are updated only when the page changes; doing it on each scroll event would
        // start their tweens over and over.
        const bool isNextPage = page != std::exchange(_page, page);
        if (isNextPage || !isMoving()) updatePageButtons(); // the entrance scrolls, too
    });
    getFloatingAnchorLayoutGroup(1, 2)->addChild(list, {.left = 0, .verticalCenter = 20});
    return list;
}

StardockView::ButtonPtr StardockView::addPageButton(const char* skin, double middle, int step) {
    const auto button = make<VXButton>(skin, "");
    button->setAlpha(0); // until updatePageButtons() tells which of them are for this page
    button->addEventListener("triggered", this, [this, step] {
        if (step == 0) return dispatchEvent(EVENT_SHOW_POPUP_BUY_SLOT);
        const int last = static_cast<int>(_list->collection()->size()) - 1;
        // Clamped, so that a tap at the end stays there: with 3 ships the last page is 2, and 2 +
        // 1 becomes 2 again.
        _list->scrollToPage(std::clamp(_list->pageIndex() + step, 0, last),
                            controls::List::PAGE_THROW_SECONDS);
    });
    // Anchors count from the centre. On a stage 1000 wide a middle of 56 becomes 56 - 500 = -444.
    // Vertically the list's centre is at 20, its top 153 higher and the card's middle 118 below
    // that top: 20 + 118 - 153 = -15.
    getFloatingAnchorLayoutGroup(1, 2)->addChild(button,
                                                 {.horizontalCenter = middle - stageWidth() / 2,
                                                  .verticalCenter = 20 + CARD_MIDDLE - LIST_HEIGHT / 2});
    return button;
}

bool StardockView::isMoving() const {
    // The page stands when the list is less than 1 away from its place: with pages 1000 wide, page
    // 2 stands at 1999.5 but not at 1998. An alpha of 0 counts as moving, too.
    const double place = _list->pageIndex() * _list->pageWidth();
    return _list->alpha() == 0 || std::abs(_list->horizontalScrollPosition() - place) >= 1;
}

/// What evolves a ship for the first time leads on by itself.
bool StardockView::canOpenDetail() const {
    // After the tutorial nothing holds the detail back. Until then it stays closed while the view
    // is acting or the stardock step is due.
    return isTutorialOver() || !(isActing() || getModel<TutorialManager>()->isStardockStepDue());
}

void StardockView::updateUI() {
    RosterView::updateUI();
    // A ship or slot may have been added, which changes the last page and so the buttons that
    // belong to the current one.
    updatePageButtons();
}

void StardockView::updatePageButtons() {
    constexpr double SECONDS = 0.3, SLIDE = 20;
    const int last = static_cast<int>(_list->collection()->size()) - 1, page = _list->pageIndex();
    // What isn't for the page that is being reached goes at once; the others come when it stands, so that a
    // second quick tap on an arrow doesn't buy anything.
    const auto show = [this](const ButtonPtr& button, bool isForPage) {
        // touchable() still holds the answer of the previous call, so it must be read before it is
        // set. A button that was shown and still belongs to the page stays during a movement; a
        // new one waits for its end.
        const bool isShown = isForPage && (!isMoving() || button->touchable());
        button->setTouchable(isShown);
        tween::to(button, SECONDS, {{lattice::ALPHA, isShown ? 1.0 : 0.0}});
        return isShown;
    };
    // An arrow leaves towards the ship, and comes back from there.
    const auto slide = [&](const ButtonPtr& arrow, bool isForPage, double middle, double inwards) {
        // X is the arrow's left edge, hence half its width is taken off. A left arrow 40 wide
        // stands at 56 - 20 = 36 and hides at 36 + 20 = 56. show() is called within the sum, so
        // fading and sliding start together.
        const double place = middle - arrow->width() / 2 + (show(arrow, isForPage) ? 0 : inwards);
        tween::to(arrow, SECONDS, {{lattice::X, place}});
    };
    slide(_leftArrow, page > 0, ARROW_MIDDLE, SLIDE);
    slide(_rightArrow, page < last, stageWidth() - ARROW_MIDDLE, -SLIDE);
    show(_leftBuySlot, page <= 0);
    // With a single ship the first page is also the last; page > 0 then leaves only the left
    // purchase button. With 3 ships the right one belongs to page 2.
    show(_rightBuySlot, page > 0 && page >= last);
}

std::shared_ptr<UnitItemRenderer> StardockView::createCell(int type) const {
    return make<StarshipGroupItemRenderer>(assetManager(), type);
}

IHeroViewDataPtr StardockView::viewData(const KXGEHeroVOPtr& unit) const {
    // Unchecked, like the casts below: it holds because StardockController fills the roster with
    // ships only.
    return make<StarshipViewData>(std::static_pointer_cast<ShipVO>(unit));
}

IHeroViewDataPtr StardockView::viewData(const KXGEPendingHeroVOPtr& card) const {
    return make<PendingStarshipViewData>(std::static_pointer_cast<PendingShipVO>(card));
}

KXGEHeroVOPtr StardockView::preview(const KXGEPendingHeroVO& card) const {
    return getModel<ShipFactory>()->createFromTemplateWithAllPowers(
        std::static_pointer_cast<ShipTemplate>(card.heroTemplate()), {}, 0);
}

ScreenBundleMVCPtr StardockView::detailBundle(const KXGEHeroVOPtr& unit, int page,
                                              const Value& cardId) const {
    return NavigationManager::starshipDetailBundle(std::static_pointer_cast<ShipVO>(unit), page, cardId);
}
