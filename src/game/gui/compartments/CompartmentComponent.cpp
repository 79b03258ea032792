/*
 * Builds lists for crew and for weapons and fills the visible pair from the model's ship.
 * updateUI() turns the ship and the available units or items into records, and the "type" in a
 * place's record decides what a tap on it asks for. The taps change nothing in the model here:
 * they leave as events with their parameters, and the rows are filled anew at the next updateUI().
 * Which pair is current is not stored apart; the visibility of _crew tells it.
 */
#include "game/gui/compartments/CompartmentComponent.h"

#include "engine/screens/ScreenBundleMVC.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/cards/data/ItemViewData.h"
#include "game/gui/lists/HeroCompartmentItemRenderer.h"
#include "game/gui/lists/ItemCompartmentItemRenderer.h"
#include "game/gui/lists/ListFactory.h"
#include "game/gui/lists/PendingHeroItemRenderer.h"
#include "game/gui/lists/PendingItemCompartmentItemRenderer.h"
#include "game/rules/templates/ItemWeaponTemplate.h"

using namespace GlobalConstants;

namespace {

constexpr double GAP = 11;

/// The list stays where it was scrolled to.
void fill(const ListWithRenderersPtr& list, List records) {
    const double position = list->horizontalScrollPosition();
    list->setCollection(make<controls::ListCollection>(std::move(records)));
    list->setHorizontalScrollPosition(position);
}

/// A record for each place: those taken, then the open ones, then those that the ship's level doesn't open
/// yet.
List places(const List& taken, int open, int maximum, int openType, int closedType) {
    // With 2 taken, open 4 and maximum 6, places 0 and 1 are taken, 2 and 3 open, 4 and 5 closed.
    // Taken is tested before open, so with 3 taken and open 2 the third still shows as taken. The
    // maximum sets the length of the row: records beyond it get no place.
    List records;
    for (int i = 0; i < maximum; ++i)
        records.push_back(i < static_cast<int>(taken.size())
                              ? taken[i]
                              : Value::newTable({{"type", i < open ? openType : closedType}}));
    return records;
}

List crewPlaces(const ShipVO& ship) {
    // The "hero" put in here is what onCrewPlace() later sends along when a member is to leave the
    // ship.
    const List crew = mapped(ship.crew, [](const KXGEHeroVOPtr& hero) {
        return Value::newTable(
            {{"type", HeroView::TYPE_HERO_COMPARTMENT}, {"hero", make<HeroViewData>(hero)}});
    });
    return places(crew, ship.getCurrentNumberSlotsCrewAvailable(), ship.getMaxSlotsCrew(),
                  HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE, HeroView::TYPE_HERO_COMPARTMENT_LOCK);
}

List candidates(const ICompartmentModel& model) {
    return mapped(model.crewAvailable, [&](const KXGEHeroVOPtr& hero) {
        return Value::newTable({{"type", HeroView::TYPE_HERO_PENDING_COMPARTMENT},
                                {"hero", make<HeroViewData>(hero)},
                                {"shipID", model.shipVO->templateID()}});
    });
}

List itemPlaces(const ShipVO& ship) {
    // A place holds one piece, so an item with numElems 3 takes three places. Its record is made
    // once and inserted three times, so the three share one ItemViewData.
    List pieces;
    for (const auto& [id, item] : ship.items)
        pieces.insert(
            pieces.end(), item->numElems,
            Value::newTable({{"type", ItemView::TYPE_ITEM_COMPARTMENT}, {"item", make<ItemViewData>(item)}}));
    return places(pieces, ship.getCurrentNumberSlotsItemAvailable(), ship.getMaxSlotsItems(),
                  ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE, ItemView::TYPE_ITEM_COMPARTMENT_LOCK);
}

List stock(const ICompartmentModel& model) {
    return mapped(model.itemsAvailable, [&](const ItemVOPtr& item) {
        // The cast gives null for an item that is no weapon, and such an item counts as not
        // fitting. A weapon without a race fits every ship; one with a race needs a ship of the
        // same race. What doesn't fit stays in the row, only with the locked type.
        const auto weapon = std::dynamic_pointer_cast<ItemWeaponTemplate>(item->itemTemplate());
        const bool fits =
            weapon && (weapon->race.empty() || weapon->race == model.shipVO->getShipTemplate()->race);
        return Value::newTable({{"type", fits ? ItemView::TYPE_ITEM_PENDING_COMPARTMENT
                                              : ItemView::TYPE_ITEM_PENDING_COMPARTMENT_LOCKED},
                                {"item", make<ItemViewData>(item)}});
    });
}

Value rendererOf(const Event& tap) {
    // The cast is unchecked, so this may be used only for taps whose current target is an
    // ItemRenderer. shared_from_this() gives the request a share in the renderer, which keeps it
    // alive as long as the request's parameters are held.
    return static_cast<ItemRenderer*>(tap.currentTarget)->shared_from_this();
}

int typeOf(const Event& tap) {
    return static_cast<int>(tap.data["type"].number());
}

}

CompartmentComponent::CompartmentComponent(std::shared_ptr<lattice::AssetManager> assetManager,
                                           std::shared_ptr<ICompartmentModel> model, Row rowOfPlaces,
                                           Row rowOfAvailable, double width)
    : compartmentModel(std::move(model)), _assetManager(std::move(assetManager)),
      _places(std::move(rowOfPlaces)), _available(std::move(rowOfAvailable)), _width(width) {}

void CompartmentComponent::init() {
    Object::init();
    _crew = createList<HeroCompartmentItemRenderer>(_places, HeroView::TYPE_HERO_COMPARTMENT,
                                                    &CompartmentComponent::onCrewPlace);
    _crewAvailable = createList<PendingHeroItemRenderer>(_available, HeroView::TYPE_HERO_PENDING_COMPARTMENT,
                                                         &CompartmentComponent::onCrewAvailable);
    _items = createList<ItemCompartmentItemRenderer>(_places, ItemView::TYPE_ITEM_COMPARTMENT,
                                                     &CompartmentComponent::onItemPlace);
    _itemsAvailable = createList<PendingItemCompartmentItemRenderer>(
        _available, ItemView::TYPE_ITEM_PENDING_COMPARTMENT, &CompartmentComponent::onItemAvailable);
    // Comes last, because select() touches all four lists. The component starts with the crew, and
    // the rows stay empty as long as the model has no ship.
    select(true);
}

// Private and used only in this source file, so the template can be defined here, even after
// init(), which calls it. The pointer to a member function lets one body serve four lists with
// different handlers.
template <class Renderer>
ListWithRenderersPtr CompartmentComponent::createList(const Row& row, int type,
                                                      void (CompartmentComponent::*onTap)(Event&)) {
    // The renderer factory captures the assets and the type by value and doesn't need the
    // component. The tap handler does, so it is passed through guard() with this.
    const auto list = ListFactory::createListCompartments(
        _width,
        [assets = _assetManager, type] {
            const auto renderer = make<Renderer>(assets, type);
            renderer->setGap(GAP);
            return renderer;
        },
        guard(this, [this, onTap](Event& tap) { (this->*onTap)(tap); }));
    // The crew list and the item list of a row land in the same container with the same anchors,
    // one over the other. That works because select() leaves only one of them visible.
    row.container->addChild(list, row.anchors);
    return list;
}

void CompartmentComponent::select(bool isCrew) {
    // The visibility must be set before updateUI(), which reads it to choose the pair to fill. The
    // hidden pair is not refreshed meanwhile; it catches up here when it is selected again.
    _crew->setVisible(isCrew);
    _crewAvailable->setVisible(isCrew);
    _items->setVisible(!isCrew);
    _itemsAvailable->setVisible(!isCrew);
    updateUI();
}

void CompartmentComponent::updateUI() {
    // Without a ship there are no places to count, and the lists keep what they showed before.
    if (!compartmentModel->shipVO) return;
    if (_crew->visible()) {
        fill(_crew, crewPlaces(*compartmentModel->shipVO));
        fill(_crewAvailable, candidates(*compartmentModel));
    } else {
        fill(_items, itemPlaces(*compartmentModel->shipVO));
        fill(_itemsAvailable, stock(*compartmentModel));
    }
}

void CompartmentComponent::onCrewPlace(Event& tap) {
    switch (typeOf(tap)) {
    case HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE:
        return request(_places, EVENT_SELECT_CHARACTER_COMPARTMENT);
    case HeroView::TYPE_HERO_COMPARTMENT_LOCK:
        return request(_places, EVENT_MORE_CHARACTER_COMPARTMENT);
    case HeroView::TYPE_HERO_COMPARTMENT:
        // The target is the list in the other row, where the member goes, and the renderer is the
        // place that it leaves. onCrewAvailable() names them the other way round.
        return request(_places, EVENT_REMOVE_HERO_FROM_SHIP,
                       {{CPAR_HERO, tap.data["hero"]},
                        {CPAR_TARGET_LIST, _crewAvailable},
                        {CPAR_SOURCE_RENDERER, rendererOf(tap)}});
    }
}

void CompartmentComponent::onCrewAvailable(Event& tap) {
    // Here CPAR_HERO holds the whole record, with its type and shipID, while onCrewPlace() sends
    // only the "hero" from it. Whoever reads the parameter has to know which of the two events it
    // came with.
    request(_places, EVENT_ADD_HERO_TO_SHIP,
            {{CPAR_HERO, tap.data}, {CPAR_TARGET_LIST, _crew}, {CPAR_SOURCE_RENDERER, rendererOf(tap)}});
}

void CompartmentComponent::onItemPlace(Event& tap) {
    // A fitted weapon goes through its delete mark.
    if (typeOf(tap) == ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE)
        request(_places, EVENT_SELECT_ITEM_COMPARTMENT);
    if (typeOf(tap) == ItemView::TYPE_ITEM_COMPARTMENT_LOCK) request(_places, EVENT_MORE_ITEM_COMPARTMENT);
}

void CompartmentComponent::onItemAvailable(Event& tap) {
    // The whole record goes along, so its type still tells the receiver whether the weapon fits
    // the ship.
    request(_available, EVENT_ADD_ITEM_TO_SHIP,
            {{CPAR_ITEM, tap.data}, {CPAR_TARGET_LIST, _items}, {CPAR_SOURCE_RENDERER, rendererOf(tap)}});
}

void CompartmentComponent::request(const Row& row, const char* event, const Table& parameters) const {
    const auto bundle = make<ScreenBundleMVC>();
    bundle->customParams = parameters;
    row.container->dispatchEvent(event, true, bundle);
}
