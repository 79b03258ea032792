#include "kestrova/savegame/SavegameStorageLocal.h"

namespace {

constexpr const char* OBJECT = "object"; // the store's one entry
constexpr const char* ID = "_id";
constexpr const char* CLIENT_DATA = "clientData";

int savesOf(const Value& document) {
    return toInteger(document[CLIENT_DATA]["saves"]);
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
    const bool goesOn = isKnown && savesOf(local) >= savesOf(document);
    const Value opened = update(goesOn ? withClientData(document, local[CLIENT_DATA]) : document);
    onSuccess(opened, opened[CLIENT_DATA].size() == 0);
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

void SavegameStorageLocal::synchronize(const Value& document, Callback<Value> onSuccess, Callback<> onError) {
    const Value stored = update(document);
    stored.isNone() ? onError() : onSuccess(stored);
}

void SavegameStorageLocal::clear() {
    _saveGameId.clear();
    _store->clear();
    _store->flush();
}
