#include "kestrova/savegame/SavegameStorageLocal.h"

namespace {

constexpr const char* OBJECT = "object"; // the store's one entry
constexpr const char* ID = "_id";
constexpr const char* CLIENT_DATA = "clientData";
constexpr const char* REVISION = "revision";
constexpr const char* RUN = "saveId";
constexpr const char* EARLIER_RUNS = "earlierRuns";
constexpr const char* SAVES = "saves";

// A device's names, its battle and its notes stay with it, whoever has saved the rest.
constexpr const char* OWN_FIELDS[] = {RUN, EARLIER_RUNS, "currentMatch", "tradesUnderway", "unitsUnderway"};

bool isOwnRun(const Value& own, const Value& name) {
    if (own[RUN].text() == name.text()) return true;
    return contains(fromValue<std::vector<std::string>>(own[EARLIER_RUNS]), name.text());
}

/// Another device has changed the player's units since the revision that the own ones go back to, or this one
/// has saved more than it kept.
bool isNewer(const Value& document, const Value& own, const Value& ownRevision) {
    const Value stored = document[CLIENT_DATA];
    const Value writer = document["unitsChangedBy"].isNone() ? stored[RUN] : document["unitsChangedBy"];
    const bool isOwn = isOwnRun(own, writer);
    const int saves = toInteger(stored[SAVES]), ownSaves = toInteger(own[SAVES]);
    if (!ownRevision.isNone()) {
        const char* const units = document["unitsRevision"].isNone() ? "savedRevision" : "unitsRevision";
        const Value changed = document[isOwn ? "othersUnitsRevision" : units];
        return toInteger(changed) > toInteger(ownRevision) ||
               (isOwnRun(own, stored[RUN]) && saves > ownSaves);
    }
    // A copy from before there were revisions: all that it has is a number of saves, and a name for the last.
    return saves > ownSaves || (saves == ownSaves && !isOwn && !writer.isNone());
}

Value with(const char* name, const Value& value, const Value& document) {
    const auto changed = std::make_shared<Table>(*document.table());
    changed->set(name, value);
    return changed;
}

/// The back end's document with the client data that go on here. It remembers which save the back end has.
Value withOwn(const Value& clientData, const Value& document) {
    return with("savesStored", document[CLIENT_DATA][SAVES], with(CLIENT_DATA, clientData, document));
}

/// A device that lacks the save game has none of its names. A new one may have no client data yet.
Value fromOthers(const Value& document) {
    const TablePtr stored = document[CLIENT_DATA].table();
    const auto clientData = stored ? std::make_shared<Table>(*stored) : std::make_shared<Table>();
    clientData->remove(RUN);
    clientData->remove(EARLIER_RUNS);
    return withOwn(clientData, document);
}

}

void SavegameStorageLocal::initFromUserData(const UserData&, Callback<Value, bool> onSuccess,
                                            Callback<> onError) {
    const auto opened = [=, self = shared(this)](const Value& document, bool isNew) {
        self->keep(); // nothing can go wrong any more
        onSuccess(document, isNew);
    };
    open(kept().isTable() ? kept() : Value::newTable({{ID, "local"}, {CLIENT_DATA, Value::newTable()}}),
         opened, onError);
}

void SavegameStorageLocal::open(const Value& document, const Callback<Value, bool>& onSuccess,
                                const Callback<>& onError) {
    if (document[ID].text().empty()) return onError();
    if (_document[ID] != document[ID]) _document = kept();
    const Value own = _document[CLIENT_DATA];
    const bool isKnown = _document[ID] == document[ID] && own.isTable();
    const Value merged = isKnown ? merge(document, own) : fromOthers(document);
    _document = merged[REVISION].isNone() ? with(REVISION, 0, merged) : merged;
    update(_document);
    onSuccess(_document, _document[CLIENT_DATA].size() == 0);
}

std::string SavegameStorageLocal::saveGameId() const {
    return _document[ID].text();
}

Value SavegameStorageLocal::kept() const {
    return _store->get(OBJECT);
}

Value SavegameStorageLocal::merge(const Value& document, const Value& clientData) const {
    if (!isNewer(document, clientData, _document[REVISION])) return withOwn(clientData, document);
    const auto merged = std::make_shared<Table>(*document[CLIENT_DATA].table());
    for (const char* field : OWN_FIELDS)
        merged->set(field, clientData[field]);
    return withOwn(merged, document);
}

Value SavegameStorageLocal::update(const Value& document) {
    const bool isWhole = !document[ID].isAbsent();
    if (saveGameId().empty() || (isWhole && document[ID] != _document[ID])) return {};

    _document = isWhole ? document : with(CLIENT_DATA, document[CLIENT_DATA], _document);
    if (kept()[ID] == _document[ID]) keep(); // else it is somebody else's until the log-in has succeeded
    return _document;
}

void SavegameStorageLocal::synchronize(const Value& document, const std::vector<std::string>&,
                                       Callback<Value> onSuccess, Callback<> onError) {
    const Value stored = update(document);
    stored.isNone() ? onError() : onSuccess(stored);
}

void SavegameStorageLocal::keep() {
    _store->set(OBJECT, _document);
    _store->flush();
}

void SavegameStorageLocal::clear() {
    _document = {};
    _store->clear();
    _store->flush();
}
