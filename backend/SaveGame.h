#pragma once

#include "backend/Crypto.h"
#include "backend/World.h"

namespace backend {

// A player's document. The client's own part is kept as it came; everything else changes through the rules.
class SaveGame {
public:
    static std::optional<SaveGame> ofAccount(World& world, std::int64_t account);
    static SaveGame create(World& world, std::int64_t account, const std::string& id = randomId());
    // Refuses a save game that belongs to somebody else.
    static SaveGame open(World& world, const std::string& id, std::int64_t account);

    // Several devices may go on with one save game. Each change counts its revision up, and is noted under
    // the name of the client that has asked for it: a running game on one device.
    void setClient(std::string client) { _client = std::move(client); }
    // Since that revision, another client than this one has changed something …
    bool hasChangedElsewhere(std::int64_t revision) const;
    // … or the player's units: the client data, or what is still to be delivered to them.
    bool wasSavedElsewhere(std::int64_t revision) const;

    void store();
    std::string document() const;

    const std::string& id() const { return _id; }
    Json clientData() const { return parse(_clientData); }
    void setClientData(const Json& data);

    // What was accepted and the game still has to do: to change units, or to bring them. It stands in the
    // document until client data arrive that name it as delivered, so that every device can do it.
    void expectDelivery(const std::string& id, Json delivery);

    // Clients give an id to what they pay for or sell, so that it happens once. False for one that is known.
    // The last ids stand in the document, where a client looks that never got its answer.
    bool noteTrade(const std::string& id);
    bool hasMade(const std::string& trade) const;
    // For a client that no longer waits: what wasn't made until now will never be, however late its request
    // is.
    void closeTrade(const std::string& id);

    void pay(const Price& price);
    void add(const Price& money);
    void takeItems(const std::string& item, std::int64_t amount);
    void addItems(const std::string& item, std::int64_t amount);
    std::int64_t itemCount(const std::string& item) const;
    // Credits all but units: these are added by the client.
    void add(const Element& element);

    // Waits in the save game until the player collects it.
    void promise(const std::string& type, const Json& info, const Elements& elements);

    // A part that is new to the document moves the others.
    Json& part(const char* name) { return _state[name]; }
    // Removes what has that id from a list, and gives it; null for what isn't there.
    Json take(const char* list, const Json& id);

private:
    SaveGame(World& world, std::string id, std::string state, std::string clientData);
    void addPacket(const std::string& item);
    void countChange();
    std::string lastWriter() const;
    std::int64_t unitsRevision() const;

    World& _world;
    std::string _id;
    std::string _stored; // the state as the database has it
    Json _state;
    std::string _clientData;
    std::string _storedClientData;
    std::string _client;
    bool _hasDeliveries = false; // new ones
};

}
