/*
 * Shows the team in three slots above a health panel, with the candidates in a box, and animates
 * heroes going between box and slots. updateUI() draws the model as it stands. The animations for
 * selecting and removing run before the model changes: they read the old team, work out who will
 * stand where, and call complete at the end, whereupon the controller changes the model and
 * updateUI() settles the picture. Both mark the time in between with setCardMoving().
 */
#include "game/screens/fight/FightCharacterView.h"

#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/lists/ListFactory.h"
#include "game/screens/fight/HeroSelectedItemRenderer.h"
#include "localization/Locale.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::FADE;

namespace {

constexpr double FADE_SECONDS = 0.3;
constexpr double SLOTS_HEIGHT = 280, SLOTS_OVERHANG = 14; // the cards are a little wider than the stage
constexpr const char* GROUNDS[] = {"select_hero_left", "select_hero_center", "select_hero_right"}; // by slot

}

void FightCharacterView::drawInitialUI() {
    const auto area = createStage(SLOTS_HEIGHT + HealthPanel::HEIGHT);
    // Looks up the hero at the moment of the tap, so the panel needs no new callback when the
    // focus moves.
    _panel = make<HealthPanel>(assetManager(), false, [this] { showPopupHeroInfo(team().heroSelected()); });
    area->addChild(_panel, {.top = SLOTS_HEIGHT, .horizontalCenter = 0});
    _slots = ListFactory::createListHeroesSelected(
        [assets = assetManager()] { return make<HeroSelectedItemRenderer>(assets); },
        [this](Event& tap) {
            dispatchEvent(EVENT_CHANGE_HERO_SELECTED, true, tap.data.object<IHeroViewData>()->id());
        },
        [this](Event& tap) { showDetail(tap.data.object<HeroViewData>()->hero); });
    // Adds 14 on both sides, matched by the left offset of -14 below. Clipping is off so that the
    // overhanging cards aren't cut.
    _slots->setWidth(stageWidth() + 2 * SLOTS_OVERHANG);
    _slots->setClipContent(false);
    area->addChild(_slots, {.left = -SLOTS_OVERHANG, .top = 0});
    _hint = make<RecruitArrow>(translate("no_hero_selected"), false);
    // Takes the place of the panel; updateUI() shows one or the other.
    area->addChild(_hint, {.left = 0, .right = 0, .top = SLOTS_HEIGHT, .bottom = 0});
    drawBox(VXAssetsManager::BOX_COMPARTMENT_SC3, "characters", createCandidates());
    addEngage();
}

void FightCharacterView::updateUI() {
    updateCandidates([this](const std::string& id) { return team().isSelected(id); });
    const auto heroes = team().heroesSelected();
    const int focused = team().heroSelectedIndex();
    const auto records = std::make_shared<controls::ListCollection>();
    // Makes three records whatever the size of the team. Two heroes with the focus on index 1 give
    // a card without focus, one with it and an empty slot.
    for (int i = 0; i < FightCharacterModel::MAX_HEROES_SELECTED; ++i) {
        if (i >= int(heroes.size())) {
            records->add(Value::newTable({{"type", HeroView::TYPE_SELECTED_MORE}}));
            continue;
        }
        records->add(Value::newTable({{"hero", make<HeroViewData>(heroes[i])},
                                      {"type", i == focused ? HeroView::TYPE_HERO_SELECTED_FOCUSABLE
                                                            : HeroView::TYPE_HERO_SELECTED_NO_FOCUSABLE}}));
    }
    _slots->setCollection(records);
    _hint->setVisible(focused < 0);
    _panel->setVisible(focused >= 0);
    if (focused >= 0) showPanel(heroes[focused], focused);
}

void FightCharacterView::showPanel(const KXGEHeroVOPtr& hero, int index) {
    // The index is that of the slot, 0 to 2, and picks the ground belonging to it.
    _panel->show(hero, GROUNDS[index], team().itemsHealHero());
}

std::shared_ptr<HeroSelectedItemRenderer> FightCharacterView::slot(int index) const {
    // The cast holds because the factory given to the list in drawInitialUI() makes this type of
    // renderer.
    return std::static_pointer_cast<HeroSelectedItemRenderer>(_slots->rendererAt(index));
}

// Turns the focused card into one without focus, ahead of the focus going to the new hero.
void FightCharacterView::shrinkFocused() {
    const int focused = team().heroSelectedIndex();
    if (focused < 0) return;
    slot(focused)->playSwipeAnimation(HeroView::TYPE_HERO_SELECTED_NO_FOCUSABLE,
                                      make<HeroViewData>(team().heroSelected()));
}

void FightCharacterView::playHeroSelectedAnimation(const std::string& id, Callback<> complete) {
    const auto hero = clientData().getHero(id);
    const auto heroes = team().heroesSelected();
    const int focused = team().heroSelectedIndex();
    // A free place is the first one after the team: with two heroes that is slot 2. In a full team
    // the newcomer takes the focused slot. Sorting by level happens later in the model, so
    // updateUI() may still put the hero elsewhere.
    const int target = !team().isFull() ? int(heroes.size()) : std::max(focused, 0);
    setCardMoving(true);
    _hint->setVisible(false);
    tween::to(_panel, FADE_SECONDS, {{FADE, 0}}, {.ease = "linear"});
    shrinkFocused();

    // Runs once the candidate has left the box. The panel comes back with the new hero while the
    // card enters its slot.
    const Callback<> arrive = guard(this, [=, this] {
        showPanel(hero, target);
        tween::to(_panel, FADE_SECONDS, {{FADE, 1}}, {.ease = "linear"});
        // When a slot was taken, the hero who had it returns to the box at the same time. A hero
        // without a cell there is passed over.
        const auto replaced = target < int(heroes.size()) ? candidate(heroes[target]->id) : nullptr;
        if (replaced) replaced->playInEffect({}, {});
        slot(target)->playInEffect(make<HeroViewData>(hero), guard(this, [this, complete] {
                                       setCardMoving(false);
                                       complete();
                                   }));
    });
    const auto leaving = candidate(id);
    // Without a cell in the box there is nothing to play out, and the slot is filled straight
    // away.
    leaving ? leaving->playOutEffect(arrive) : arrive();
}

void FightCharacterView::playHeroDeleteAnimation(const std::string& id, Callback<> complete) {
    const auto heroes = team().heroesSelected();
    // The hero must still be in the team, which is why the model is changed after this animation.
    const auto found = std::ranges::find(heroes, id, [](const auto& hero) { return hero->id; });
    if (found == heroes.end()) return;
    const int deleted = int(found - heroes.begin()), last = int(heroes.size()) - 1;
    // Whom the model will look at then
    const bool isFocused = deleted == team().heroSelectedIndex();
    // An index into the old team, following deselect(): if the focused hero goes, the last one
    // left is next. With three heroes, removing a focused 0 gives 2 and removing a focused 2 gives
    // 1; removing the sole hero gives -1.
    const int next = !isFocused ? team().heroSelectedIndex() : deleted == last ? last - 1 : last;
    setCardMoving(true);
    if (isFocused) tween::to(_panel, FADE_SECONDS, {{FADE, 0}}, {.ease = "linear"});

    // The last stage: the hero reappears in the box if it has a cell there, then cards may move
    // again and the controller takes over.
    const Callback<> returnToBox = guard(this, [=, this] {
        const Callback<> done = guard(this, [this, complete] {
            setCardMoving(false);
            complete();
        });
        const auto returning = candidate(id);
        returning ? returning->playInEffect({}, done) : done();
    });
    slot(deleted)->playOutEffect(guard(this, [=, this] {
        if (next >= 0) {
            // Whoever stood behind the gap moves up one slot, and the panel's ground must fit the
            // new one: next 2 after removing 0 is shown as slot 1.
            showPanel(heroes[next], next > deleted ? next - 1 : next);
            tween::to(_panel, FADE_SECONDS, {{FADE, 1}}, {.ease = "linear"});
        }
        // The others close up.
        for (int i = deleted; i <= last; ++i) {
            // Slot i takes the hero of slot i + 1, and the last one becomes empty. If a focused 0
            // of three goes, slot 0 shows hero 1 without focus, slot 1 shows hero 2 with it and
            // slot 2 is free.
            const bool isEmpty = i == last;
            const int type = isEmpty         ? HeroView::TYPE_SELECTED_MORE
                             : i + 1 == next ? HeroView::TYPE_HERO_SELECTED_FOCUSABLE
                                             : HeroView::TYPE_HERO_SELECTED_NO_FOCUSABLE;
            slot(i)->playSwipeAnimation(type, isEmpty ? nullptr : make<HeroViewData>(heroes[i + 1]));
        }
        // A next hero before the gap isn't reached by the loop and has to gain the focus here, as
        // hero 1 does when a focused 2 goes. If another hero was removed, the focused card already
        // looks right.
        if (isFocused && next >= 0 && next < deleted)
            slot(next)->playSwipeAnimation(HeroView::TYPE_HERO_SELECTED_FOCUSABLE,
                                           make<HeroViewData>(heroes[next]));
        returnToBox();
    }));
}

void FightCharacterView::playHeroRecoverHealthAnimation(Callback<> complete) {
    const int focused = team().heroSelectedIndex();
    // With nobody in focus there is nothing to play, but complete is still called so that the
    // caller can go on.
    if (focused < 0) return complete();
    _panel->playHealAnimation();
    // The slot's animation reports the end; the panel's runs along without being waited for.
    slot(focused)->playHealAnimation(std::move(complete));
}

double FightCharacterView::addSideEntry(const tween::TimelinePtr& entry) {
    // Both start unseen and are faded in by the timeline passed in.
    _slots->setAlpha(0);
    _panel->setAlpha(0);
    entry->add(tween::to(_slots, 1, {{ALPHA, 1}}, {.ease = "linear"}), 0);
    // Without a hero in focus the panel has no part in the entry, and the result is 0 instead of
    // the 0.3 at which it would start.
    if (team().heroSelectedIndex() < 0) return 0;
    entry->add(tween::to(_panel, FADE_SECONDS, {{ALPHA, 1}}, {.ease = "linear"}), FADE_SECONDS);
    return FADE_SECONDS;
}
