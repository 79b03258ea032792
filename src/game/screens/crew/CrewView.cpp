/*
 * Sets up the shared roster screen for heroes. The constructor hands RosterView the texts, sounds
 * and panel shape; the overrides supply the list and its cells, the data behind a card, a hero to
 * preview from a pending card and the bundle of the detail screen. Heroes and pending cards go
 * through separate viewData() overloads, so that both can be drawn as hero cards.
 */
#include "game/screens/crew/CrewView.h"

#include "engine/factories/KXGEHeroFactory.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/cards/data/PendingHeroViewData.h"
#include "game/screens/crew/HeroGroupItemRenderer.h"

namespace {

constexpr double LIST_HEIGHT = 332, LIST_BOTTOM = 6, LOW_LIST_BOTTOM = -10, LIST_PADDING = 30, GAP = 30;
constexpr double HEADROOM = 19;             // so far portraits rise above their cards
constexpr double EVOLVE_SOUND_DELAY = 0.65; // seconds; it bursts as the hero in his slot turns white

}

// The outline runs clockwise from the upper left corner. Its middle reaches from y 2 to y 366, 16
// beyond the sides at 18 and 350, with slanted steps between.
CrewView::CrewView()
    : RosterView({.heroType = GlobalConstants::HERO_TYPE,
                  .title = "crew_title",
                  .emptyText = GlobalConstants::PENDING_HEROES_EMPTY,
                  .panelTile = "box_unassigned_crew_sc3",
                  .panelOutline = {{0, 18},
                                   {170, 18},
                                   {188, 2},
                                   {452, 2},
                                   {470, 18},
                                   {640, 18},
                                   {640, 350},
                                   {470, 350},
                                   {454, 366},
                                   {186, 366},
                                   {170, 350},
                                   {0, 350}},
                  .cardGap = 37,
                  .addSound = SoundNames::SFX_CREW_CHARACTER_SHOW,
                  .evolveSound = SoundNames::SFX_UPGRADE_HERO,
                  .evolveSoundDelay = EVOLVE_SOUND_DELAY}) {}

CrewView::Paths CrewView::getApplicationAssetsPaths() const {
    return ScreenAssets::getAssetsPathsForCrew();
}

ListWithRenderersPtr CrewView::createList() {
    const auto list = make<ListWithRenderers>(
        [this] {
            const auto cell = createCell(HeroView::TYPE_DEFAULT);
            cell->setGap(GAP);
            return cell;
        },
        controls::HorizontalLayout{.paddingTop = HEADROOM, .paddingLeft = LIST_PADDING},
        guard(this, [this](Event& tap) { onSlotTapped(tap); }));
    // The list is 19 higher than its cards' 332, making 351, and the same 19 is its top padding.
    // Change one without the other and the portraits lose their room or the row shifts.
    list->setSize(stageWidth(), HEADROOM + LIST_HEIGHT);
    // The row stands 6 above the lower edge, but on low stages 10 below it, which leaves more
    // height to what lies above.
    getFloatingAnchorLayoutGroup(1, 2)->addChild(
        list, {.left = 0, .bottom = Constants::heightLowerThanIphone6() ? LOW_LIST_BOTTOM : LIST_BOTTOM});
    return list;
}

List CrewView::slots() const {
    List records = RosterView::slots();
    // The buy cell takes index 0, so the base class's records start at index 1 here. Code that
    // turns a slot into a list index has to allow for this.
    records.insert(records.begin(), Value::newTable({{"type", HeroView::TYPE_BUY_SLOT}}));
    return records;
}

std::shared_ptr<UnitItemRenderer> CrewView::createCell(int type) const {
    return make<HeroGroupItemRenderer>(assetManager(), type);
}

IHeroViewDataPtr CrewView::viewData(const KXGEHeroVOPtr& unit) const {
    return make<HeroViewData>(unit);
}

IHeroViewDataPtr CrewView::viewData(const KXGEPendingHeroVOPtr& card) const {
    return make<PendingHeroViewData>(card);
}

KXGEHeroVOPtr CrewView::preview(const KXGEPendingHeroVO& card) const {
    // A pending card holds a template and no hero yet, so one is built from it, with all powers,
    // to have something to show.
    return getModel<KXGEHeroFactory>()->createFromTemplateWithAllPowers(card.heroTemplate(), {}, 0);
}

ScreenBundleMVCPtr CrewView::detailBundle(const KXGEHeroVOPtr& unit, int page, const Value& cardId) const {
    return NavigationManager::characterDetailBundle(unit, page, cardId);
}
