/*
 * Opens, saves and fetches a player's save game through the back end's service, and leaves merging
 * and the document in use to the local base class. Opening comes first: without the id it sets,
 * synchronize() and fetch() report an error at once.
 */
#include "kestrova/savegame/SavegameStorageHybrid.h"

void SavegameStorageHybrid::initFromUserData(const UserData& user, Callback<Value, bool> onSuccess,
                                             Callback<> onError) {
    const auto opened = [=, self = shared(this)](const Value& document) {
        self->open(document, onSuccess, onError);
    };
    const Value& first = user.savegames.at(0);
    if (first.isTable())
        opened(first);
    else if (first.isText())
        _service->load(first.text(), opened, onError);
    else
        _service->create(opened, onError);
}

void SavegameStorageHybrid::synchronize(const Value& document, const std::vector<std::string>& openTrades,
                                        Callback<Value> onSuccess, Callback<> onError) {
    if (saveGameId().empty()) return onError();
    // The revision is that of the document held here, whatever the passed one says; only the
    // client data is taken from the latter.
    const Value sent =
        Value::newTable({{"clientData", document["clientData"]}, {"revision", this->document()["revision"]}});
    _service->save(saveGameId(), sent, openTrades, std::move(onSuccess), std::move(onError));
}

void SavegameStorageHybrid::fetch(Callback<Value> onSuccess, Callback<> onError) {
    if (saveGameId().empty()) return onError();
    _service->load(saveGameId(), std::move(onSuccess), std::move(onError));
}
