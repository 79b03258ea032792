#include "kestrova/savegame/SavegameStorageLocal.h"

namespace {

constexpr const char* OBJECT = "object"; // the store's one entry
constexpr const char* ID = "_id";
constexpr const char* CLIENT_DATA = "clientData";

// A device's battle and what it still expects stay with it, whoever has saved the rest.
constexpr const char* OWN_FIELDS[] = {"currentMatch", "tradesUnderway", "unitsUnderway"};

/// Of each number of saves the back end has kept one. With another name it came from somebody else.
bool isFromAnotherDevice(const Value& stored, const Value& own) {
    const int saves = toInteger(stored["saves"]), ownSaves = toInteger(own["saves"]);
    return saves > ownSaves || (saves == ownSaves && stored["saveId"].text() != own["saveId"].text());
}

Value withClientData(const Value& document, const Value& clientData) {
    const auto merged = std::make_shared<Table>(*document.table());
    merged->set(CLIENT_DATA, clientData);
    return merged;
}

}

void SavegameStorageLocal::initFromUserData(const UserData&, Callback<Value, bool> onSuccess,
                                            Callback<> onError) {
    const Value stored = _store->get(OBJECT);
    open(stored.isTable() ? stored : Value::newTable({{ID, "local"}, {CLIENT_DATA, Value::newTable()}}),
         onSuccess, onError);
}

void SavegameStorageLocal::open(const Value& document, const Callback<Value, bool>& onSuccess,
                                const Callback<>& onError) {
    _saveGameId = document[ID].text();
    if (_saveGameId.empty()) return onError();
    const Value local = _store->get(OBJECT);
    const bool isKnown = local[ID] == document[ID] && local[CLIENT_DATA].isTable();
    const Value opened = update(isKnown ? merge(document, local[CLIENT_DATA]) : document);
    onSuccess(opened, opened[CLIENT_DATA].size() == 0);
}

Value SavegameStorageLocal::merge(const Value& document, const Value& clientData) {
    const Value stored = document[CLIENT_DATA];
    if (!isFromAnotherDevice(stored, clientData)) return withClientData(document, clientData);
    const auto merged = std::make_shared<Table>(*stored.table());
    for (const char* field : OWN_FIELDS)
        merged->set(field, clientData[field]);
    return withClientData(document, merged);
}

Value SavegameStorageLocal::update(const Value& document) {
    const bool isWhole = !document[ID].isAbsent();
    const Value base = isWhole ? document : _store->get(OBJECT);
    if (_saveGameId.empty() || base[ID].text() != _saveGameId) return {};

    const Value next = isWhole ? document : withClientData(base, document[CLIENT_DATA]);
    _store->set(OBJECT, next);
    _store->flush();
    return next;
}

void SavegameStorageLocal::synchronize(const Value& document, const std::vector<std::string>&,
                                       Callback<Value> onSuccess, Callback<> onError) {
    const Value stored = update(document);
    stored.isNone() ? onError() : onSuccess(stored);
}

void SavegameStorageLocal::clear() {
    _saveGameId.clear();
    _store->clear();
    _store->flush();
}
