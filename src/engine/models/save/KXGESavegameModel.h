#pragma once

#include "engine/models/save/KXGESavegameDocument.h"
#include "engine/models/save/KXGESavegameEvent.h"
#include "engine/registry/KXGEModelContainerKeys.h"
#include "kestrova/request/Response.h"
#include "kestrova/savegame/SavegameStorageLocal.h"

/// Owns the player's save game. The rules change `currentSaveGame` in place and then have it saved; every
/// save and every answer of the back end replaces it whole and is told by a KXGESavegameEvent, before the
/// caller's success callback. So nobody keeps a part of it across a save.
class KXGESavegameModel : public EventDispatcher {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::SAVEGAME_MODEL;

    KXGESaveGameVOPtr currentSaveGame; // none before the first log-in
    UserDataPtr currentUser;           // none after the log-out

    /// Loads the user's save game or has one made and set up. After a failure the player from before goes on.
    void initFromUserData(const UserDataPtr& userData, Callback<> onSuccess, Callback<> onError = {});
    /// Saves the client data on the device and, with remoteSync, on the back end. Without it everything has
    /// happened when this returns. The success tells whether those of another device, which has saved since,
    /// are in force now.
    void updateSavegame(Callback<bool> onSuccess = {}, Callback<> onError = {}, bool remoteSync = true);
    /// Stores the client data on the device as they are. Nothing is replaced, and nobody told.
    void keep() { _storage->update(_document->write(*currentSaveGame)); }
    /// Takes what another device has done meanwhile, and brings up what the back end lacks. Without an answer
    /// everything stays as it is.
    void refresh();
    /// The back end lacks something that this device has done or delivered.
    bool isAhead() const;
    /// The device's clock was set back by this while the game is open: nothing that has recovered is lost.
    void moveClocksBack(double milliseconds);
    /// Takes the save game that an answer of the back end carries, also one that refuses something.
    void updateSavegameFromResponse(const Response& response, Callback<> onSuccess, Callback<> onError = {});
    /// Ends the player's session and removes the device's copy, at log-out.
    void clear();

    KXGERivalPVPEventVOPtr createPVPRival(const Value& rival) const { return _document->readRival(rival); }
    /// The position reward of an event that has ended, if one waits.
    KXGERewardsVOPtr getEventFinishedRewards() const;

protected:
    void init() override;
    virtual std::unique_ptr<KXGESavegameDocument> documentFactory() const;
    /// The first steps of a new save game.
    virtual void initializeSavegame(Callback<> onComplete, Callback<> onError);

private:
    /// Who plays.
    struct Player {
        UserDataPtr user;
        KXGESaveGameVOPtr saveGame;
        Value document;
    };
    /// Unless it is in force still: what was done meanwhile stays.
    void goBackTo(const Player& player);
    /// What was asked for one player never reaches the next.
    void endSession();
    void begin(const Value& document, bool isNew, const Callback<>& onSuccess, const Callback<>& onError);
    void beginRun(const std::string& name);
    void setClocksRight();
    using Ids = std::vector<std::string>;
    /// The open trades are those that the request has named.
    void takeAnswer(const Value& document, const Ids& openTrades, const Callback<bool>& onSuccess,
                    const Callback<>& onError);
    /// False when there is nothing that the document belongs to.
    bool replaceSaveGame(const Value& document);
    void tellOfUpdate();
    void fail(const Callback<>& onError);

    std::shared_ptr<SavegameStorageLocal> _storage;
    std::unique_ptr<KXGESavegameDocument> _document;
};
