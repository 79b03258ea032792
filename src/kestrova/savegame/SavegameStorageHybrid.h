#pragma once

#include "kestrova/savegame/SavegameStorageLocal.h"
#include "kestrova/services/Savegame.h"

/// Keeps a player's client data on the back end as well. Everything else in the document comes from there
/// alone.
class SavegameStorageHybrid : public SavegameStorageLocal {
public:
    SavegameStorageHybrid(SavegamePtr service, const std::string& storageKey)
        : SavegameStorageLocal(storageKey), _service(std::move(service)) {}

    void initFromUserData(const UserData& user, Callback<Value, bool> onSuccess, Callback<> onError) override;
    void synchronize(const Value& document, const std::vector<std::string>& openTrades,
                     Callback<Value> onSuccess, Callback<> onError) override;
    void fetch(Callback<Value> onSuccess, Callback<> onError) override;

private:
    SavegamePtr _service;
};
