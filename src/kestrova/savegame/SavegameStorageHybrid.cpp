#include "kestrova/savegame/SavegameStorageHybrid.h"

namespace {

constexpr const char* OBJECT = "object"; // the store's one entry
constexpr const char* ID = "_id";
constexpr const char* CLIENT_DATA = "clientData";

Value withClientData(const Value& document, const Value& clientData) {
    const auto merged = std::make_shared<Table>(*document.table());
    merged->set(CLIENT_DATA, clientData);
    return merged;
}

}

void SavegameStorageHybrid::initFromUserData(const UserData& user, Callback<Value, bool> onSuccess,
                                             Callback<> onError) {
    const auto opened = [=, self = shared(this)](bool isNew) {
        return [=](const Value& document) { self->open(document, isNew, onSuccess, onError); };
    };
    const Value& first = user.savegames.at(0);
    if (first.isTable())
        opened(false)(first);
    else if (first.isText())
        _service->load(first.text(), opened(false), onError);
    else
        _service->create(opened(true), onError);
}

void SavegameStorageHybrid::open(const Value& document, bool isNew, const Callback<Value, bool>& onSuccess,
                                 const Callback<>& onError) {
    _saveGameId = document[ID].text();
    if (_saveGameId.empty()) return onError();
    const Value local = _store->get(OBJECT);
    const bool isKnown = !isNew && local[ID] == document[ID] && local[CLIENT_DATA].isTable();
    onSuccess(update(isKnown ? withClientData(document, local[CLIENT_DATA]) : document), isNew);
}

Value SavegameStorageHybrid::update(const Value& document) {
    const bool isWhole = !document[ID].isAbsent();
    const Value base = isWhole ? document : _store->get(OBJECT);
    if (_saveGameId.empty() || base[ID].text() != _saveGameId) return {};

    const Value next = isWhole ? document : withClientData(base, document[CLIENT_DATA]);
    _store->set(OBJECT, next);
    _store->flush();
    return next;
}

void SavegameStorageHybrid::synchronize(const Value& document, Callback<Value> onSuccess,
                                        Callback<> onError) {
    if (_saveGameId.empty()) return onError();
    _service->save(_saveGameId, document, std::move(onSuccess), std::move(onError));
}

void SavegameStorageHybrid::clear() {
    _saveGameId.clear();
    _store->clear();
    _store->flush();
}
