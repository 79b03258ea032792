#pragma once

#include "kestrova/user/UserData.h"
#include "platform/runtime/Store.h"

/// Keeps a player's document on the device. Without a back end there is no other copy. That of the last
/// player stays until another one's is to be kept.
class SavegameStorageLocal : public Object {
public:
    explicit SavegameStorageLocal(const std::string& storageKey) : _store(runtime::Store::open(storageKey)) {}

    /// Takes the user's save game or makes a new one. The flag tells that no client data was stored yet.
    virtual void initFromUserData(const UserData& user, Callback<Value, bool> onSuccess, Callback<> onError);

    /// Stores a whole document, or puts new client data into the stored one, and gives what is stored then.
    /// Gives none, and changes nothing, when there is nothing to put it into, when the document belongs to
    /// another save game, and after clear().
    Value update(const Value& document);
    /// Brings the client data to wherever else the save game is kept, and gives the document from there. It
    /// isn't stored: its receiver may know newer client data. Of the open trades, those that weren't made
    /// until now never will be.
    virtual void synchronize(const Value& document, const std::vector<std::string>& openTrades,
                             Callback<Value> onSuccess, Callback<> onError);
    /// Gives the document as it is there by now, and stores it as little.
    virtual void fetch(Callback<Value> onSuccess, Callback<>) { onSuccess(_document); }
    /// Gives a document from there with the client data that go on: the device's, unless another device has
    /// saved since. Its own battle and notes stay with the device even then.
    Value merge(const Value& document, const Value& clientData) const;

    /// The one in force, or none.
    const Value& document() const { return _document; }
    /// Another one is in force, or none. What the device has stays.
    void setDocument(const Value& document) { _document = document; }
    /// From now on the device has this player's.
    void keep();
    /// Forgets the player, also on the device.
    void clear();

protected:
    /// From now on this is the save game, merged with what the device has of it.
    void open(const Value& document, const Callback<Value, bool>& onSuccess, const Callback<>& onError);
    std::string saveGameId() const;

private:
    Value kept() const;

    std::shared_ptr<runtime::Store> _store;
    Value _document; // none until a user has one
};
