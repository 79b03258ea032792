#pragma once

#include "kestrova/services/Savegame.h"
#include "kestrova/user/UserData.h"
#include "platform/runtime/Store.h"

/// Keeps a player's document on the device and its client data on the back end as well. Everything else in
/// the document comes from the back end alone.
class SavegameStorageHybrid : public Object {
public:
    SavegameStorageHybrid(SavegamePtr service, const std::string& storageKey)
        : _service(std::move(service)), _store(runtime::Store::open(storageKey)) {}

    /// Takes the user's first save game, or has a new one made; the flag tells which. Client data that the
    /// device has of the same save game is newer than what the back end knows.
    void initFromUserData(const UserData& user, Callback<Value, bool> onSuccess, Callback<> onError);

    /// Stores a whole document, or puts new client data into the stored one, and gives what is stored then.
    /// Gives none, and changes nothing, when there is nothing to put it into, when the document belongs to
    /// another save game, and after clear().
    Value update(const Value& document);
    /// Sends the client data. The answer isn't stored: its receiver may know newer client data.
    void synchronize(const Value& document, Callback<Value> onSuccess, Callback<> onError);

    /// Forgets the local copy.
    void clear();

private:
    void open(const Value& document, bool isNew, const Callback<Value, bool>& onSuccess,
              const Callback<>& onError);

    SavegamePtr _service;
    std::shared_ptr<runtime::Store> _store;
    std::string _saveGameId; // empty until a user has one
};
