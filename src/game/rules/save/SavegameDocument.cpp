/*
 * Turns the stored save document into the game's value objects and back, adding ships, pending
 * ship cards and per-generation selections to what the base class handles. Each read or write
 * override first lets the base do its part and then adds the game's own data. Ships are read last,
 * because an owned ship's crew is looked up in the roster, which has to be filled by then.
 * readShip serves both owned and rival ships; the callback it is given decides where crew members
 * come from.
 */
#include "game/rules/save/SavegameDocument.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/save/SaveGameVO.h"

namespace {

// Empty for an id that no template has, which the callers take as a sign to skip it. Lower case,
// because the data's case varies and the result becomes a dictionary key.
std::string generationOf(const std::string& templateId) {
    const auto unit = getModel<TemplatesModel>()->getHeroTemplateByID(templateId);
    return unit ? lowerCase(static_cast<const HeroTemplate&>(*unit).generation) : "";
}

/// Older documents name one unit for both generations.
void readOldSelection(Dictionary<std::string>& selection, const Value& id) {
    // The unit's own template tells which entry to fill: an id whose template says "Vey" lands
    // under "vey", and the other generation's entry stays as it is.
    const std::string generation = generationOf(id.text());
    if (!generation.empty()) selection.set(generation, id.text());
}

/// The same with the battle teams.
void readOldTeam(ClientDataVO& clientData) {
    // Splits the single list by generation and keeps its order: ids of vey, zor and vey units give
    // two entries under "vey" and one under "zor". Ids without a template are dropped.
    for (const std::string& id : clientData.selectedHeroesIds) {
        const std::string generation = generationOf(id);
        if (!generation.empty()) clientData.selectedHeroesIdForBattle.edit(generation).push_back(id);
    }
}

}

// The static casts to SaveGameVO and ClientDataVO in this class rely on this type, whose
// constructor also installs the ClientDataVO.
KXGESaveGameVOPtr SavegameDocument::savegameFactory() const {
    return make<SaveGameVO>();
}

KXGEItemVOPtr SavegameDocument::itemFactory(const KXGEItemTemplatePtr& itemTemplate, int count) const {
    return make<ItemVO>(itemTemplate, count);
}

void SavegameDocument::readSlots(KXGESaveGameVO& saveGame) const {
    KXGESavegameDocument::readSlots(saveGame);
    for (const char* slots : {GlobalConstants::ITEM_HERO_SLOT_KEY, GlobalConstants::ITEM_SHIP_SLOT_KEY})
        if (!saveGame.items[slots]) trace(std::string("The save game holds no ") + slots);
    // Without the hero slot item, slots keeps the value it had after the base call.
    if (const auto& heroSlots = saveGame.items[GlobalConstants::ITEM_HERO_SLOT_KEY])
        saveGame.slots = heroSlots->numElems;
    // A negative amount counts as no slots.
    static_cast<SaveGameVO&>(saveGame).shipSlots =
        std::max(0, saveGame.getItemAmount(GlobalConstants::ITEM_SHIP_SLOT_KEY));
}

void SavegameDocument::readClientData(KXGEClientDataVO& base, const Value& data) const {
    KXGESavegameDocument::readClientData(base, data);
    auto& clientData = static_cast<ClientDataVO&>(base);
    ClientDataVO::FIELDS.assign(clientData, data);
    readOldSelection(clientData.selectedShipId, data["selectedShip"]);
    readOldSelection(clientData.selectedHeroForDiplomacyId, data["selectedHeroForDiplomacy"]);
    // readOldTeam only appends, so it runs just for documents that lack the newer key.
    if (data["selectedHeroesIdForBattle"].isNone()) readOldTeam(clientData);

    // The crew are the very heroes of the roster; one that was sold is no longer aboard.
    const auto fromRoster = [&](const Value& member) {
        // Matched by template id alone; when nothing is found, readShip leaves the member out.
        return clientData.getHero(member["templateId"].text());
    };
    readList(clientData, data, "ships", clientData.ships,
             [&](const Value& ship) { return readShip(ship, fromRoster); });
    readList(clientData, data, "pendingShips", clientData.pendingShips, [](const Value& card) {
        const auto ship = getModel<TemplatesModel>()->getShipTemplateById(card["id"].text());
        return ship ? make<PendingShipVO>(ship, toNumber(card["creationTime"])) : nullptr;
    });
}

void SavegameDocument::writeClientData(const KXGEClientDataVO& base, Table& data) const {
    KXGESavegameDocument::writeClientData(base, data);
    const auto& clientData = static_cast<const ClientDataVO&>(base);
    ClientDataVO::FIELDS.write(clientData, data);
    data.set("ships", writeList(clientData.ships, writeShip));
    data.set(
        "pendingShips", writeList(clientData.pendingShips, [](const PendingShipVO& card) {
            // A card names its template under "id", while ships use "templateId". Reading expects
            // these same two keys.
            return Value::newTable({{"id", card.heroTemplateID()}, {"creationTime", card.creationTime()}});
        }));
}

KXGEHeroVOPtr SavegameDocument::readRivalUnit(const Value& data) const {
    // A rival's crew isn't in the player's roster, so each member is built from its own record. If
    // the id belongs to no ship template, the base reads the record as an ordinary unit.
    const auto ship = readShip(data, [this](const Value& member) { return readHero(member); });
    return ship ? ship : KXGESavegameDocument::readRivalUnit(data);
}

ShipVOPtr SavegameDocument::readShip(const Value& data,
                                     const std::function<KXGEHeroVOPtr(const Value&)>& readMember) const {
    const auto shipTemplate = getModel<TemplatesModel>()->getShipTemplateById(data["templateId"].text());
    if (!shipTemplate) return nullptr;
    const auto ship = make<ShipVO>(shipTemplate);
    // The unit's own data comes before the shield, because setCurrentShield caps at maxShield(),
    // which depends on the ship's level.
    readUnit(*ship, data);
    ship->setCurrentShield(toInteger(data["currentShield"]));
    data["items"].forEach([&](const std::string&, const Value& element) {
        // Items are keyed by template id, so a repeated id replaces the earlier entry. One without
        // a template is kept as it was stored, for writeShip to put back.
        if (const auto item = getModel<TemplatesModel>()->getItemById(element["templateId"].text()))
            ship->items.set(item->id, make<ItemVO>(item, toInteger(element["numElems"])));
        else
            ship->unknownItems.push_back(element);
    });
    data["crew"].forEach([&](const std::string&, const Value& member) {
        if (auto hero = readMember(member)) ship->crew.push_back(std::move(hero));
    });
    return ship;
}

Value SavegameDocument::writeShip(const ShipVO& ship) {
    const auto data = writeUnit(ship);
    data->set("currentShield", ship.currentShield());
    // Starts from a copy of the unknown items, so that loading and saving doesn't lose them.
    const auto items = std::make_shared<List>(ship.unknownItems);
    for (const auto& [id, item] : ship.items)
        items->push_back(Value::newTable({{"templateId", id}, {"numElems", item->numElems}}));
    data->set("items", items);
    data->set("crew", writeList(ship.crew, [](const KXGEHeroVO& member) {
                  const auto entry = writeUnit(member);
                  // Reading an owned ship's crew needs just the templateId, since the hero itself
                  // comes from the roster.
                  entry->remove("powers");
                  return entry;
              }));
    return data;
}
