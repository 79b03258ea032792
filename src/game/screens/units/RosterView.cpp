/*
 * Turns the roster model into list records, small tables that the cells show and the tap handlers
 * read back. Taps either open another screen from here or go out as events for the controller.
 * Recruiting and evolving are animated in two halves: the card's cell leaves the panel, then the
 * slot list scrolls to the target and plays the arrival there. Both halves need the old records
 * still in the lists, so updateUI() has to come after them. Where a cell isn't found, complete is
 * called directly, so the caller isn't left waiting.
 */
#include "game/screens/units/RosterView.h"

#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/pictures/ImageTile.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "game/gui/widgets/RecruitArrow.h"
#include "game/rules/lookups.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

#include <numeric>

using lattice::ALPHA, lattice::Y;

namespace {

constexpr double PANEL_TITLE_TOP = 14, PENDING_LIST_TOP = 62, PENDING_LIST_HEIGHT = 290, LIST_PADDING = 30;
constexpr double HEADROOM = 14; // so far portraits rise above their cards
constexpr double BUTTON_MARGIN = 20;
constexpr double SELL_ALL_FADE = 0.3; // seconds
constexpr int POWERS_PAGE = 1;

// Serves the records of both lists: for a slot it gives the unit's id. A record without a hero,
// such as an empty slot or the cell with the price, gives an empty string.
std::string cardIdOf(const Value& record) {
    const auto card = record["hero"].object<IHeroViewData>();
    return card ? card->id() : "";
}

// Adds up the elements, not the entries: two entries with 3 and 2 elements give 5.
int numPackets() {
    const auto& packets = saveGame().packets;
    return std::accumulate(packets.begin(), packets.end(), 0,
                           [](int sum, const KXGEPacketVOPtr& packet) { return sum + packet->numElems; });
}

}

std::string RosterView::getMainTitle() const {
    return translate(_look.title);
}

bool RosterView::isTutorialOver() {
    return getModel<TutorialManager>()->isEndedSynchronousTutorial();
}

void RosterView::drawInitialUI() {
    _list = createList();
    drawPendingPanel();
    drawRecruitButton();
}

void RosterView::drawPendingPanel() {
    constexpr double WIDTH = BGInterferenceImage::WIDTH, HEIGHT = BGInterferenceImage::HEIGHT;
    _pendingPanel = make<controls::LayoutGroup>(controls::AnchorLayout());
    _pendingPanel->setSize(WIDTH, HEIGHT);
    getFloatingAnchorLayoutGroup(2, 2)->addChild(_pendingPanel, {.horizontalCenter = 0, .verticalCenter = 0});

    _pendingListBG = make<BGInterferenceImage>(make<ImageTile>(texture(_look.panelTile), WIDTH, HEIGHT), true,
                                               _look.panelOutline);
    // Added before the title and the list, so that it lies behind them.
    _pendingPanel->addChild(_pendingListBG, {.left = 0, .top = 0});
    const auto title = KXGETextManager::getLabel("exo_medium_26_blue", "center");
    title->setText(translate("character_unassigned"));
    _pendingPanel->addChild(title, {.top = PANEL_TITLE_TOP, .horizontalCenter = 0});
    _pendingListTitle = title;

    _pendingList = make<ListWithRenderers>(
        [this] {
            const auto cell = createCell(HeroView::TYPE_PENDING);
            cell->setGap(_look.cardGap);
            return cell;
        },
        controls::HorizontalLayout{.paddingTop = 10 + HEADROOM, .paddingLeft = LIST_PADDING},
        guard(this, [this](Event& tap) { onCardTapped(tap); }));
    // The list starts higher and is taller by HEADROOM, and its top padding grows by as much. It
    // begins at 62 - 14 = 48 with a padding of 24, so the cards still stand at 72, as they would
    // without the headroom.
    _pendingList->setSize(WIDTH, HEADROOM + PENDING_LIST_HEIGHT);
    _pendingList->addEventListener(HeroView::EVENT_ADD_PENDING, this, &RosterView::onRecruitTapped);
    _pendingPanel->addChild(_pendingList, {.left = 0, .top = PENDING_LIST_TOP - HEADROOM});

    // Anchored to all four sides, it spans the whole panel; updateUI() shows it just while no card
    // waits.
    _recruitArrow = make<RecruitArrow>(translate(_look.emptyText));
    _pendingPanel->addChild(_recruitArrow, {.left = 0, .right = 0, .top = 0, .bottom = 0});
}

void RosterView::drawRecruitButton() {
    _recruitBtn = addButton(ScaleButton::BLUE, translate("crew_recruit"),
                            {BUTTON_MARGIN, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM,
                             stageWidth() - 2 * BUTTON_MARGIN, ScaleButton::DEFAULT_HEIGHT},
                            [this] {
                                if (canOpenDetail()) showPackStore(_look.heroType);
                            },
                            {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_GLOW)});
    _circlePendingPackets = make<CirclePendingComponent>();
    // As a child of the label it moves with the button, but enterAnimation() fades it on its own.
    _recruitBtn->contentLabel()->addChild(_circlePendingPackets, CirclePendingComponent::BESIDE_TEXT);
}

void RosterView::updateUI() {
    // Both collections are built anew from the model, so a record that an animation has added,
    // like the slot marked isNew, is replaced here.
    _list->setCollection(make<controls::ListCollection>(slots()));
    _pendingList->setCollection(make<controls::ListCollection>(pendingRecords()));
    _recruitArrow->setVisible(roster().cards.empty());
    _circlePendingPackets->showPendings(numPackets());
}

List RosterView::slots() const {
    List records;
    // Units fill the slots from the front. With 5 slots and 3 units, records 0 to 2 hold units and
    // 3 and 4 are empty; units beyond the number of slots aren't shown.
    for (int i = 0; i < roster().slots; ++i)
        records.push_back(
            i < static_cast<int>(roster().units.size())
                ? Value::newTable({{"type", HeroView::TYPE_DEFAULT}, {"hero", viewData(roster().units[i])}})
                : Value::newTable({{"type", HeroView::TYPE_SLOT_EMPTY}}));
    return records;
}

List RosterView::pendingRecords() const {
    List records = mapped(roster().cards, [this](const KXGEPendingHeroVOPtr& card) {
        return Value::newTable({{"type", HeroView::TYPE_PENDING}, {"hero", viewData(card)}});
    });
    // The cell that sells all comes last and carries just a price, without type or hero. It is
    // left out while nothing can be sold or the tutorial runs.
    const int price = roster().sellAllPrice();
    if (price > 0 && isTutorialOver()) records.push_back(Value::newTable({{"price", price}}));
    return records;
}

void RosterView::onSlotTapped(Event& tap) {
    const Value& record = tap.data;
    switch (toInteger(record["type"])) {
    case HeroView::TYPE_BUY_SLOT:
        return dispatchEvent(EVENT_SHOW_POPUP_BUY_SLOT);
    case HeroView::TYPE_SLOT_EMPTY:
        // The slot that playAddSlotAnimation() has put in doesn't react until updateUI() replaces
        // its record.
        if (canOpenDetail() && !record["isNew"].boolean()) showPackStore(_look.heroType);
        return;
    case HeroView::TYPE_DEFAULT:
        if (!canOpenDetail()) return;
        KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_HIDE);
        showScreen(detailBundle(findBy(roster().units, &KXGEHeroVO::id, cardIdOf(record)), 0, {}));
    }
}

void RosterView::onCardTapped(Event& tap) {
    // The cell with the price has no hero, so no card is found and its tap ends here.
    const auto card = findBy(roster().cards, &KXGEPendingHeroVO::id, cardIdOf(tap.data));
    if (card && canOpenDetail() && !isActing()) showScreen(detailBundle(preview(*card), 0, card->id()));
}

void RosterView::onRecruitTapped(Event& event) {
    if (!canRecruit()) return;
    playAddSound();
    // The card's id travels as the event's data, where the controller reads it as text.
    dispatchEvent(EVENT_ADD_PENDING, false, cardIdOf(event.data));
}

void RosterView::playAddSound() const {
    KXGESoundManager::playEffect(_look.addSound);
}

void RosterView::showPopupUpgrade(const KXGEHeroVO& unit) {
    showNotice({.title = translate("popup_improve_skill_title"),
                .message = format(translate("popup_improve_skill_message"), unit.name()),
                .onAccepted =
                    [this, id = unit.id] {
                        // The id is kept instead of the unit, whose reference may no longer hold
                        // when the player accepts. If the unit isn't found by then, nothing opens.
                        if (const auto evolved = findBy(roster().units, &KXGEHeroVO::id, id))
                            showScreen(detailBundle(evolved, POWERS_PAGE, {}));
                    },
                .canBeDeclined = isTutorialOver()});
}

/// The cell of a card that leaves. The button that sells them all goes with the last one.
std::shared_ptr<UnitItemRenderer> RosterView::takeCard(const std::string& cardId) const {
    std::shared_ptr<UnitItemRenderer> card;
    // The model still counts the leaving card, so a size of 1 means that it is the last. The other
    // cells, which then means the one with the price, fade out. Without a cell for the card the
    // result is null.
    for (const auto& cell : _pendingList->getItemRenderers())
        if (cardIdOf(cell->data()) == cardId)
            card = std::static_pointer_cast<UnitItemRenderer>(cell);
        else if (roster().cards.size() == 1)
            tween::to(cell, SELL_ALL_FADE, {{ALPHA, 0}}, {.ease = "linear"});
    return card;
}

void RosterView::playInSlot(const std::function<bool(const Value&)>& isMeant, CellEffect effect,
                            Callback<> complete) {
    scrollToItemPosition(_list, isMeant, guard(this, [this, effect, complete](int index) {
                             // Lays the list out at once, so that the cell at the new position can
                             // be asked for.
                             _list->validate();
                             const auto cell = index < 0 ? nullptr : _list->rendererAt(index);
                             cell ? effect(static_cast<UnitItemRenderer&>(*cell)) : complete();
                         }));
}

void RosterView::showUnit(const std::string& id) {
    // Just scrolls; nothing has to follow, so the callback is empty.
    scrollToItemPosition(
        _list, [id](const Value& slot) { return cardIdOf(slot) == id; }, [](int) {});
}

void RosterView::playAddToTemplateAnimation(const std::string& cardId, Callback<> complete) {
    const auto card = takeCard(cardId);
    if (!card) return complete();
    // The hero is taken from the record when the effect starts, so the second half doesn't need
    // the leaving cell. The new unit has no record yet, which is why its target is found by the
    // type of an empty slot.
    card->playOutEffect(guard(this, [this, complete, arriving = card->data()["hero"]] {
        playInSlot([](const Value& slot) { return slot["type"] == Value(HeroView::TYPE_SLOT_EMPTY); },
                   [=](UnitItemRenderer& cell) { cell.playInEffect(arriving, complete); }, complete);
    }));
}

void RosterView::playEvolveAnimation(const std::string& cardId, Callback<> complete) {
    const auto card = takeCard(cardId);
    if (!card) return complete();
    // The slot holds the owned unit, whose id matches the card's template and not the card's own
    // id.
    const std::string id = card->data()["hero"].object<IHeroViewData>()->templateId();
    // Runs alongside the out effect, so the delay counts from the start of the animation.
    lattice::juggler().delayCall(this, _look.evolveSoundDelay,
                                 [sound = _look.evolveSound] { KXGESoundManager::playEffect(sound); });
    card->playUpgrateOutEffect(guard(this, [this, complete, id] {
        playInSlot([id](const Value& slot) { return cardIdOf(slot) == id; },
                   [complete](UnitItemRenderer& cell) { cell.playUpgrateInEffect(complete); }, complete);
    }));
}

void RosterView::playAddSlotAnimation(Callback<> complete) {
    // Goes into the shown collection alone, not into the model. The mark lets the search tell it
    // from empty slots that were there before.
    _list->collection()->add(Value::newTable({{"type", HeroView::TYPE_SLOT_EMPTY}, {"isNew", true}}));
    playInSlot([](const Value& slot) { return slot["isNew"].boolean(); },
               [complete](UnitItemRenderer& cell) { cell.playSlotInEffect(complete); }, complete);
}

void RosterView::enterAnimation(Callback<> complete) {
    using namespace AnimationUtils;
    // Read before the button is moved below the stage, as this is where its tween has to end.
    const double buttonY = _recruitBtn->y();
    for (const lattice::DisplayObjectPtr& part :
         {lattice::DisplayObjectPtr(titleComponent()), _pendingListTitle,
          lattice::DisplayObjectPtr(_recruitArrow)})
        part->setAlpha(0);
    initListFadeAndScroll(_list);
    initListFadeAndScroll(_pendingList);
    initBackgroundFadeAndUpperMovement(_pendingListBG);
    _recruitBtn->setY(stageHeight());
    _circlePendingPackets->setAlpha(0);

    const auto fadeIn = [](const lattice::DisplayObjectPtr& part) {
        return tween::to(part, 0.3, {{ALPHA, 1}}, {.ease = "linear"});
    };
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    // The times below are on the timeline's own scale: at 1.4 the mark 0.6 is reached after about
    // 0.43 seconds.
    entry->timeScale = 1.4;
    entry->add({fadeIn(titleComponent()), fadeIn(_pendingListTitle)}, 0);
    listHorizontalFadeAndScroll(_list, 0, entry, 0.3, 0.75);
    backgroundFadeAndUpperMovement(_pendingListBG, entry, 0.3);
    entry->add(tween::to(_recruitBtn, 0.3, {{Y, buttonY}}, {.ease = "expoOut"}), 0.6);
    // The hints either fade in within the timeline or start when it completes. In the second case
    // complete() is called without waiting for their fades.
    if (!_look.areHintsLast) {
        entry->add(fadeIn(_circlePendingPackets), 0.6);
        entry->add(fadeIn(_recruitArrow), 1.3);
    }
    // A card that the detail screen has decided on has to be in view.
    listHorizontalFadeAndScroll(_pendingList, roster().recruitedPendingPosition(), entry, 1.3, 1.25);
    entry->wait(1.25, 1.3);
    entry->onComplete = guard(this, [this, fadeIn, complete] {
        if (_look.areHintsLast) {
            fadeIn(_recruitArrow);
            fadeIn(_circlePendingPackets);
        }
        complete();
    });
}
