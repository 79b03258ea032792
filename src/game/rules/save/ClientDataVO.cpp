/*
 * Keeps and queries the player's ships, heroes, cards and selections. A selection stores ids under
 * the lower-case generation, and the units are looked up from them at each call, so that writing
 * and reading must agree on that key. The lists returned are new vectors of shared pointers:
 * sorting or filtering them leaves the stored order alone, but a change to a unit in them changes
 * the stored unit. Item stock is read from the save game held by the engine's model, not from this
 * object.
 */
#include "game/rules/save/ClientDataVO.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/templates/ItemWeaponTemplate.h"

namespace {

// The cast is unchecked, so the template of each unit must be a HeroTemplate. Lower case makes the
// result fit the keys of the selections.
std::string generationOf(const KXGEHeroVO& unit) {
    return lowerCase(static_cast<const HeroTemplate&>(*unit.heroTemplate()).generation);
}

/// An empty generation takes every unit.
template <class Unit>
std::vector<std::shared_ptr<Unit>> ofGeneration(const std::vector<std::shared_ptr<Unit>>& units,
                                                std::string_view generation) {
    return filtered(units, [wanted = lowerCase(generation)](const auto& unit) {
        return wanted.empty() || generationOf(*unit) == wanted;
    });
}

// The sort is stable: units of levels 3, 7 and 3 come out as 7, then the two of level 3 in the
// order in which they are stored.
template <class Unit, class IsLocked>
std::vector<std::shared_ptr<Unit>> unlocked(const std::vector<std::shared_ptr<Unit>>& units,
                                            IsLocked isLocked) {
    auto free = filtered(units, [&](const auto& unit) { return !isLocked(*unit->heroTemplate()); });
    std::ranges::stable_sort(free, std::ranges::greater(), &Unit::currentLevel);
    return free;
}

// Empty while there is no save game. An item used up may still have its entry with a count of 0,
// so the count is tested and not just the presence.
std::vector<ItemVOPtr> itemsInStock() {
    std::vector<ItemVOPtr> inStock;
    if (const auto saveGame = getModel<KXGESavegameModel>()->currentSaveGame)
        for (const auto& [id, item] : saveGame->items)
            if (item->numElems > 0) inStock.push_back(std::static_pointer_cast<ItemVO>(item));
    return inStock;
}

}

// The names are the keys of the stored data, so changing one leaves the value in existing saves
// unread. Those of the selected ship and the selected diplomacy hero differ from their members,
// which end in Id.
const Fields<ClientDataVO> ClientDataVO::FIELDS{
    {"seletedGenerationOnStart", &ClientDataVO::seletedGenerationOnStart},
    {"generationLocked", &ClientDataVO::generationLocked},
    {"energyPanelUse", &ClientDataVO::energyPanelUse},
    {"userActionsExecuted", &ClientDataVO::userActionsExecuted},
    {"lastRepairUpdateTimestamp", &ClientDataVO::lastRepairUpdateTimestamp},
    {"nickNameChanged", &ClientDataVO::nickNameChanged},
    {"selectedShip", &ClientDataVO::selectedShipId},
    {"selectedHeroForDiplomacy", &ClientDataVO::selectedHeroForDiplomacyId},
    {"selectedHeroesIdForBattle", &ClientDataVO::selectedHeroesIdForBattle},
    {"shipLevel", &ClientDataVO::shipLevel},
    {"characterLevel", &ClientDataVO::characterLevel},
    {"diplomacyLevel", &ClientDataVO::diplomacyLevel},
};

ShipVOPtr ClientDataVO::getShipByTemplateID(std::string_view templateID) const {
    return findBy(ships, &ShipVO::templateID, templateID);
}

// Sets the fields named in params on the ship itself; an unknown id changes nothing and gives
// false.
bool ClientDataVO::setShip(std::string_view shipID, const Value& params) {
    const auto ship = getShip(shipID);
    if (ship) ShipVO::FIELDS.assign(*ship, params);
    return ship != nullptr;
}

std::vector<ShipVOPtr> ClientDataVO::getShipsByGeneration(std::string_view generation) const {
    return ofGeneration(ships, generation);
}

PendingShipVOPtr ClientDataVO::getPendingShip(std::string_view cardID) const {
    return findBy(pendingShips, &PendingShipVO::id, cardID);
}

bool ClientDataVO::isPendingShipByTemplateID(std::string_view shipTemplateID) const {
    return findBy(pendingShips, &PendingShipVO::heroTemplateID, shipTemplateID) != nullptr;
}

void ClientDataVO::removePendingShip(std::string_view cardOrTemplateID) {
    if (!removeBy(pendingShips, &PendingShipVO::id, cardOrTemplateID))
        removeBy(pendingShips, &PendingShipVO::heroTemplateID, cardOrTemplateID);
}

void ClientDataVO::removePendingShipByTemplateID(std::string_view shipTemplateID) {
    removeOldest(pendingShips, shipTemplateID);
}

bool ClientDataVO::selectHeroes(const std::vector<std::string>& heroIDs) {
    // All or nothing: a single hero that isn't owned leaves the earlier team in place. It also
    // makes sure that the last hero, dereferenced below, exists.
    if (!ownsAll(heroIDs)) return false;
    // The whole list is filed under the generation of its last hero. An empty list tells no
    // generation, so it changes no team, yet the call succeeds.
    if (!heroIDs.empty()) selectedHeroesIdForBattle.set(generationOf(*getHero(heroIDs.back())), heroIDs);
    return true;
}

std::vector<KXGEHeroVOPtr> ClientDataVO::getSelectedHeroesForBattle(std::string_view generation) const {
    return owned(selectedHeroesIdForBattle[lowerCase(generation)]);
}

std::vector<KXGEHeroVOPtr> ClientDataVO::getUnselectedHeroesForCharacters(std::string_view generation) const {
    const auto& team = selectedHeroesIdForBattle[lowerCase(generation)];
    return filtered(ofGeneration(heroes, generation),
                    [&](const auto& hero) { return !contains(team, hero->id); });
}

bool ClientDataVO::selectShip(std::string_view shipID) {
    const auto ship = getShip(shipID);
    if (ship) setSelectedShip(*ship);
    return ship != nullptr;
}

void ClientDataVO::setSelectedShip(const ShipVO& ship) {
    selectedShipId.set(generationOf(ship), ship.id);
}

void ClientDataVO::unSelectShip(std::string_view generation) {
    selectedShipId.set(lowerCase(generation), "");
}

// Returns a reference and not a copy, so copy the id if it is still needed after another ship is
// selected.
const std::string& ClientDataVO::getSelectedShipId(std::string_view generation) const {
    return selectedShipId[lowerCase(generation)];
}

std::vector<ShipVOPtr> ClientDataVO::getUnselectedShips(std::string_view generation) const {
    return filtered(ofGeneration(ships, generation),
                    [&](const auto& ship) { return ship->id != getSelectedShipId(generation); });
}

bool ClientDataVO::selectHeroForDiplomacy(std::string_view heroID) {
    const auto hero = getHero(heroID);
    if (hero) selectedHeroForDiplomacyId.set(generationOf(*hero), hero->id);
    return hero != nullptr;
}

KXGEHeroVOPtr ClientDataVO::getSelectedHeroForDiplomacy(std::string_view generation) const {
    return getHero(selectedHeroForDiplomacyId[lowerCase(generation)]);
}

// Compares the unit pointers. With no hero selected the pointer is null and equals none of them,
// so the whole generation is returned.
std::vector<KXGEHeroVOPtr> ClientDataVO::getUnselectedHeroForDiplomacy(std::string_view generation) const {
    const auto selected = getSelectedHeroForDiplomacy(generation);
    return filtered(ofGeneration(heroes, generation), [&](const auto& hero) { return hero != selected; });
}

// A campaign's id doubles as the name of its generation.
std::vector<KXGEHeroVOPtr> ClientDataVO::getHeroesForCampaign(std::string_view campaignId) const {
    return ofGeneration(heroes, campaignId);
}

// The generation chosen at the start is the key to the list of template ids that it locks. Ships
// and pending cards are put to the same test through their templates, and clearing
// generationLocked unlocks them all at once.
bool ClientDataVO::isHeroLockedByGeneration(const KXGEHeroTemplate& hero) const {
    return generationLocked &&
           contains(GlobalConstants::HEROES_LOCKED_BY_GENERATION[seletedGenerationOnStart], hero.id);
}

std::vector<KXGEHeroVOPtr> ClientDataVO::getHeroesUnlocked() const {
    return unlocked(heroes, std::bind_front(&ClientDataVO::isHeroLockedByGeneration, this));
}

std::vector<ShipVOPtr> ClientDataVO::getShipsUnlocked() const {
    return unlocked(ships, std::bind_front(&ClientDataVO::isHeroLockedByGeneration, this));
}

// Unlike the units, cards keep their stored order, as they aren't sorted by level.
std::vector<KXGEPendingHeroVOPtr> ClientDataVO::getPendingHeroesUnlocked() const {
    return filtered(pendingHeroes,
                    [&](const auto& card) { return !isHeroLockedByGeneration(*card->heroTemplate()); });
}

std::vector<PendingShipVOPtr> ClientDataVO::getPendingShipsUnlocked() const {
    return filtered(pendingShips,
                    [&](const auto& card) { return !isHeroLockedByGeneration(*card->heroTemplate()); });
}

// Takes a template id, while removeHeroFromShip() takes the hero's own id. The crew shares the
// hero with the roster, so a change to one shows in the other. A hero already aboard would be
// added again, so choose from getHerosAvailableForShip().
void ClientDataVO::addHeroToShip(std::string_view shipId, std::string_view heroTemplateId) {
    const auto ship = getShip(shipId);
    const auto hero = getHeroByTemplateId(heroTemplateId);
    if (ship && hero) ship->crew.push_back(hero);
}

void ClientDataVO::removeHeroFromShip(std::string_view shipId, std::string_view heroId) {
    if (const auto ship = getShip(shipId))
        std::erase_if(ship->crew, [&](const auto& member) { return member->id == heroId; });
}

std::vector<KXGEHeroVOPtr> ClientDataVO::getHeroesForShip(std::string_view shipId) const {
    const auto ship = getShip(shipId);
    // ofGeneration() takes an empty generation as every unit, so without this test such a ship
    // would be offered all heroes.
    if (!ship || ship->generation().empty()) return {};
    return ofGeneration(heroes, ship->generation());
}

std::vector<KXGEHeroVOPtr> ClientDataVO::getHerosAvailableForShip(std::string_view shipId) const {
    const auto ship = getShip(shipId);
    return filtered(getHeroesForShip(shipId), [&](const auto& hero) {
        // The ship needs no null check here: for an unknown one getHeroesForShip() gives an empty
        // list and this test doesn't run. Template ids are compared, so a second hero of a
        // template that is aboard is left out too.
        return !findBy(ship->crew, &KXGEHeroVO::templateID, hero->templateID());
    });
}

void ClientDataVO::addItemToShip(std::string_view shipId, const std::string& itemId) {
    const auto ship = getShip(shipId);
    const auto saveGame = getModel<KXGESavegameModel>()->currentSaveGame;
    // Gives the template for the fitted item. Its count is neither tested nor lowered here, so
    // that is up to the caller.
    const auto stock = saveGame ? saveGame->items[itemId] : nullptr;
    if (!ship || !stock) return;
    // The ship has an ItemVO of its own, with a count apart from the stock: the first fitting
    // makes it with 1, a second raises it to 2.
    if (const auto& fitted = ship->items[itemId])
        ++fitted->numElems;
    else
        ship->items.set(itemId, make<ItemVO>(stock->itemTemplate(), 1));
}

// Drops the whole entry, however many of the item are fitted.
void ClientDataVO::removeItemFromShip(std::string_view shipId, std::string_view itemId) {
    if (const auto ship = getShip(shipId)) ship->items.remove(itemId);
}

std::vector<ItemVOPtr> ClientDataVO::getItemsAvailableForShip() const {
    return filtered(itemsInStock(), [](const auto& item) { return item->typeItem == ItemVO::TYPE_SHIP; });
}

std::vector<ItemVOPtr> ClientDataVO::getWeaponItemsAvailableForShipByRace(std::string_view race) const {
    return weapons([&](const ItemVO&, const std::string& itemRace) { return itemRace == race; });
}

std::vector<ItemVOPtr>
ClientDataVO::getWeaponItemsAvailableForShipByGeneration(std::string_view generation) const {
    auto fitting = weapons([wanted = lowerCase(generation)](const ItemVO& item, const std::string&) {
        // The generation is sought anywhere in the template id, so "Zor" finds "laser_zor_2". Only
        // the generation is put in lower case, so the ids have to be written that way.
        return item.templateID().find(wanted) != std::string::npos;
    });
    std::ranges::sort(fitting, {}, &ItemVO::templateID);
    return fitting;
}

std::vector<ItemVOPtr>
ClientDataVO::weapons(const std::function<bool(const ItemVO& item, const std::string& race)>& test) const {
    return filtered(itemsInStock(), [&](const auto& item) {
        const auto* weapon = dynamic_cast<const ItemWeaponTemplate*>(item->itemTemplate().get());
        // A weapon without a race fits every ship and skips the caller's test; items that aren't
        // weapons never reach it.
        return weapon && (weapon->race.empty() || test(*item, weapon->race));
    });
}

void ClientDataVO::addEnergyPanelShow(const std::string& gameType) {
    setEnergyPanelUse(gameType, "show", getEnergyPanelNumShowed(gameType) + 1);
}

void ClientDataVO::addEnergyPanelExecution(const std::string& gameType) {
    setEnergyPanelUse(gameType, "execute", getEnergyPanelNumExecute(gameType) + 1);
}

// Only the count of showings starts again; the executions keep theirs.
void ClientDataVO::resetEnergyPanelShowed(const std::string& gameType) {
    setEnergyPanelUse(gameType, "show", 0);
}

void ClientDataVO::setEnergyPanelUse(const std::string& gameType, const std::string& counter, int value) {
    // Edits the inner dictionary in place, so the other counter of the same game type stays as it
    // is.
    energyPanelUse.edit(gameType).set(counter, value);
}
