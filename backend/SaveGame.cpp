/*
 * Loads a player's document from its database row, changes it in memory and writes it back. The
 * state is a JSON tree, the client data a text beside it. After the first insert, changes reach
 * the database only through store(), which compares both with what was last loaded or stored, and
 * counts a revision under the name given to setClient() before. create() stores under an empty
 * name.
 */
#include "backend/SaveGame.h"

#include "backend/Refusal.h"

#include <algorithm>

namespace backend {
namespace {

constexpr auto TRADES = "trades";
constexpr auto REFUSED_TRADES = "refusedTrades";
constexpr auto DELIVERIES = "deliveries";
constexpr auto REVISION = "revision";
constexpr auto CHANGED_BY = "changedBy";
constexpr auto OTHERS_REVISION = "othersRevision"; // the last change by anybody else
constexpr auto SAVED_REVISION = "savedRevision";   // the last change of the client data
constexpr auto UNITS_REVISION = "unitsRevision";   // … or of what is still to be delivered to them
constexpr auto UNITS_BY = "unitsChangedBy";
constexpr auto OTHERS_UNITS_REVISION = "othersUnitsRevision";

// An absent list comes as null, which has nothing to go through, so it contains no id.
bool contains(const Json& ids, const std::string& id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

// False for a known one.
bool remember(Json& trades, const std::string& id) {
    constexpr std::size_t KEPT = 50, LONGEST_ID = 100; // bytes
    if (id.size() > LONGEST_ID) throw Refusal(code::MISSING_PARAMETER, "the trade's id is too long");
    if (contains(trades, id)) return false;
    // The oldest makes room, so the last 50 ids are recognised. A known id has returned before and
    // pushes nothing out.
    if (trades.size() >= KEPT) trades.erase(0);
    trades.push_back(id);
    return true;
}

}

// Relies on the order in which the members are declared: _state is parsed from _stored and
// _storedClientData copied from _clientData, as the parameters have been moved from by then.
SaveGame::SaveGame(World& world, std::string id, std::string state, std::string clientData)
    : _world(world), _id(std::move(id)), _stored(std::move(state)), _state(parse(_stored)),
      _clientData(std::move(clientData)), _storedClientData(_clientData) {}

std::optional<SaveGame> SaveGame::ofAccount(World& world, std::int64_t account) {
    Rows rows =
        world.database.query("SELECT id, state, clientData FROM savegames WHERE account = ?", account);
    if (!rows.next()) return std::nullopt;
    return SaveGame(world, rows.text(0), rows.text(1), rows.text(2));
}

SaveGame SaveGame::open(World& world, const std::string& id, std::int64_t account) {
    Rows rows = world.database.query(
        "SELECT id, state, clientData FROM savegames WHERE id = ? AND account = ?", id, account);
    // The account is part of the condition, so an id that doesn't exist and one of another account
    // end alike.
    if (!rows.next()) throw Refusal(code::FOREIGN_SAVEGAME, "not a save game of this account");
    return {world, rows.text(0), rows.text(1), rows.text(2)};
}

SaveGame SaveGame::create(World& world, std::int64_t account, const std::string& id) {
    // add() reads a balance as a number and would throw on an absent one, so both coins stand here
    // with 0.
    const Json state = {{"_id", id},
                        {"version", 1},
                        {"coins", {{"coins", 0}, {"premium", 0}}},
                        {"items", Json::object()},
                        {"packets", Json::array()},
                        {"campaign", Json::object()},
                        {"events", Json::object()},
                        {"rewards", Json::array()}};
    // The row has to exist first, as store() only updates.
    world.database.run("INSERT INTO savegames (id, account, state, clientData) VALUES (?, ?, ?, '{}')", id,
                       account, state.dump());

    const Json& start = world.settings.start;
    SaveGame game(world, id, state.dump(), "{}");
    game.add(Price{"coins", whole(start, "coins")});
    game.add(Price{"premium", whole(start, "premium")});
    for (const auto& [item, count] : world.catalogue.initialItems)
        game.addItems(item, count);
    game.promise("default", Json::object(), readElements(member(start, "rewards")));
    game.store();
    return game;
}

void SaveGame::store() {
    const bool isSaved = _clientData != _storedClientData;
    // Without a change nothing is written and the revision stays. Comparing texts works because
    // the members keep their order.
    if (!isSaved && _state.dump() == _stored) return;
    // Has to come before the dump, which must contain the new revision, and before
    // _storedClientData is renewed, by which it sees whether client data were saved.
    countChange();
    _stored = _state.dump();
    _world.database.run("UPDATE savegames SET state = ? WHERE id = ?", _stored, _id);
    if (!isSaved) return;
    _world.database.run("UPDATE savegames SET clientData = ? WHERE id = ?", _clientData, _id);
    _storedClientData = _clientData;
}

void SaveGame::countChange() {
    const std::int64_t revision = whole(_state, REVISION);
    // If A made revision 5 and B now makes 6, othersRevision becomes 5. It stays 5 when B goes on
    // to 7. This must look at the old name, before the next line replaces it.
    if (text(_state, CHANGED_BY) != _client) _state[OTHERS_REVISION] = revision;
    _state[CHANGED_BY] = _client;
    _state[REVISION] = revision + 1;
    const bool isSaved = _clientData != _storedClientData;
    // Changes of coins or items alone end here, so they don't make the units look changed to other
    // clients.
    if (!isSaved && !std::exchange(_hasDeliveries, false)) return;
    // Both calls read the previous writer's entries, so they must come before the two lines below.
    if (lastWriter() != _client) _state[OTHERS_UNITS_REVISION] = unitsRevision();
    _state[UNITS_BY] = _client;
    _state[UNITS_REVISION] = revision + 1;
    if (isSaved) _state[SAVED_REVISION] = revision + 1;
}

// Documents from before there were deliveries name him in the client data alone.
std::string SaveGame::lastWriter() const {
    // The stored data are read, as _clientData may already hold what the present client has sent.
    return _state.contains(UNITS_BY) ? text(_state, UNITS_BY) : text(parse(_storedClientData), "saveId");
}

std::int64_t SaveGame::unitsRevision() const {
    return whole(_state, _state.contains(UNITS_REVISION) ? UNITS_REVISION : SAVED_REVISION);
}

bool SaveGame::hasChangedElsewhere(std::int64_t revision) const {
    // A client's own changes don't count. With 7 by B and 5 by A before it, B asking from 5 gets
    // false (5 > 5), and A asking from 5 gets true (7 > 5).
    return whole(_state, text(_state, CHANGED_BY) == _client ? OTHERS_REVISION : REVISION) > revision;
}

bool SaveGame::wasSavedElsewhere(std::int64_t revision) const {
    return (lastWriter() == _client ? whole(_state, OTHERS_UNITS_REVISION) : unitsRevision()) > revision;
}

void SaveGame::setClientData(const Json& data) {
    _clientData = data.dump();
    // For a document without deliveries, operator[] would add a null, and erasing from that
    // throws.
    if (!_state.contains(DELIVERIES)) return;
    for (const Json& id : member(data, "delivered"))
        if (id.is_string()) _state[DELIVERIES].erase(id.get<std::string>());
}

void SaveGame::expectDelivery(const std::string& id, Json delivery) {
    _state[DELIVERIES][id] = std::move(delivery);
    // Lets countChange() raise the units' revision although the client data are the same.
    _hasDeliveries = true;
}

std::string SaveGame::document() const {
    // Joined as text, so the client data needn't be parsed.
    return withMember(_state.dump(), "clientData", _clientData);
}

bool SaveGame::noteTrade(const std::string& id) {
    // Asked first, so that a request arriving after closeTrade() fails instead of being carried
    // out. The new id is only in memory until store(): if pay() refuses and nothing is stored, it
    // stays free for another try.
    if (contains(member(_state, REFUSED_TRADES), id))
        throw Refusal(code::UNKNOWN_ELEMENT, "the client has given this trade up");
    return remember(_state[TRADES], id);
}

bool SaveGame::hasMade(const std::string& trade) const {
    return contains(member(_state, TRADES), trade);
}

void SaveGame::closeTrade(const std::string& id) {
    // What was made stays made, and closing an id again changes nothing.
    if (!hasMade(id)) remember(_state[REFUSED_TRADES], id);
}

void SaveGame::pay(const Price& price) {
    Json& balance = _state["coins"][price.coin];
    // Checked before anything is taken; a balance equal to the price is enough. An absent coin is
    // null, which sorts below numbers, and is refused too.
    if (balance < price.amount) throw Refusal(code::NOT_ENOUGH_COINS, "too little " + price.coin);
    balance = balance.get<std::int64_t>() - price.amount;
}

void SaveGame::add(const Price& money) {
    Json& balance = _state["coins"][money.coin];
    balance = balance.get<std::int64_t>() + money.amount;
}

std::int64_t SaveGame::itemCount(const std::string& item) const {
    return whole(_state.at("items"), item);
}

void SaveGame::takeItems(const std::string& item, std::int64_t amount) {
    const std::int64_t held = itemCount(item);
    if (held < amount) throw Refusal(code::NOT_ENOUGH_ITEMS, "too few of " + item);
    // An item that is used up stays in the document with 0.
    _state["items"][item] = held - amount;
}

void SaveGame::addItems(const std::string& item, std::int64_t amount) {
    _state["items"][item] = itemCount(item) + amount;
}

void SaveGame::addPacket(const std::string& item) {
    const Packet& packet = known(_world.catalogue.packets, item);
    // The odds are weights: with 3 and 1 the first key comes in three of four draws. Draws are
    // independent, so a unit can repeat. The number drawn is a place in keys, which must be as
    // long as odds.
    std::discrete_distribution<std::size_t> odds(packet.odds.begin(), packet.odds.end());
    Json units = Json::array();
    for (std::int64_t i = 0; i < packet.units; ++i)
        units.push_back(packet.keys.at(odds(_world.random)));
    _state["packets"].push_back({{"_id", randomId()}, {"key", item}, {"heroes", units}, {"numElems", 1}});
}

void SaveGame::add(const Element& element) {
    // Any key but "premium" is credited as "coins".
    if (element.kind == "coins") add(Price{element.key == "premium" ? "premium" : "coins", element.amount});
    if (element.kind == "items") addItems(element.key, element.amount);
    if (element.kind == "packets")
        for (std::int64_t i = 0; i < element.amount; ++i)
            addPacket(element.key);
}

Json SaveGame::take(const char* list, const Json& id) {
    Json& entries = _state[list];
    const auto entry =
        std::find_if(entries.begin(), entries.end(), [&](const Json& one) { return one["_id"] == id; });
    if (entry == entries.end()) return nullptr;
    // Moved out before the erase, which ends the iterator's validity.
    Json taken = std::move(*entry);
    entries.erase(entry);
    return taken;
}

void SaveGame::promise(const std::string& type, const Json& info, const Elements& elements) {
    Json lists = Json::object();
    // Sorts the elements by kind: 100 coins and two different items give a "coins" list of one
    // entry and an "items" list of two. The first push_back turns the new null member into a list.
    // Nothing is credited here.
    for (const Element& element : elements)
        lists[element.kind].push_back(
            {{"_id", randomId()}, {"key", element.key}, {"numElems", element.amount}});
    _state["rewards"].push_back({{"_id", randomId()}, {"type", type}, {"info", info}, {"elems", lists}});
}

}
