#include "kestrova/savegame/SavegameStorageHybrid.h"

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

void SavegameStorageHybrid::synchronize(const Value& document, Callback<Value> onSuccess,
                                        Callback<> onError) {
    if (saveGameId().empty()) return onError();
    _service->save(saveGameId(), document, std::move(onSuccess), std::move(onError));
}
