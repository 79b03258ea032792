/*
 * Loads, saves and replaces the player's save game. A log-in runs from initFromUserData to begin,
 * which sets up a new save game or stores the loaded one again. Later changes go through
 * updateSavegame, which writes the device's copy before it asks the back end. Answers arrive in
 * takeAnswer, are merged with the client data in force, and replaceSaveGame then reads a fresh
 * object from what the storage holds. Callbacks that wait for an answer hold a shared pointer to
 * the model, so it outlives them.
 */
#include "engine/models/save/KXGESavegameModel.h"

#include "engine/models/KXGEGameManager.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/models/timing/KXGETimingService.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/Kestrova.h"
#include "kestrova/savegame/SavegameStorageHybrid.h"

namespace {

constexpr auto STORE = "savegame.json", DOCUMENT = "object";

/// From before each server had its own. Nobody but its player opens it.
void takeEarlierCopy(runtime::Store& store) {
    const Value earlier = runtime::Store::open(STORE)->get(DOCUMENT);
    // Only an empty store takes the copy, so a later start cannot overwrite what has been saved
    // since. The earlier store stays as it is.
    if (store.isEmpty() && earlier.isTable()) store.set(DOCUMENT, earlier);
}

}

void KXGESavegameModel::init() {
    if (const auto client = findModel<Kestrova>()) {
        const std::string name = client->serviceRequest()->storeOf(STORE);
        // This has to come before the storage is made over the same store, so that the storage
        // finds the copy.
        takeEarlierCopy(*runtime::Store::open(name));
        _storage = make<SavegameStorageHybrid>(client->savegame(), name);
    } else {
        _storage = make<SavegameStorageLocal>(STORE);
    }
    _document = documentFactory();
}

std::unique_ptr<KXGESavegameDocument> KXGESavegameModel::documentFactory() const {
    return std::make_unique<KXGESavegameDocument>();
}

void KXGESavegameModel::initFromUserData(const UserDataPtr& userData, Callback<> onSuccess,
                                         Callback<> onError) {
    // Taken before anything changes, because a failure at any later step hands it to goBackTo.
    const Player before{currentUser, currentSaveGame, _storage->document()};
    const auto succeed = [=, self = shared(this)] {
        // Waits until the whole log-in has gone through; up to then the earlier document can still
        // be put back.
        self->_storage->keep();
        onSuccess();
    };
    const auto fail = [=, self = shared(this)] {
        self->goBackTo(before);
        onError();
    };
    currentUser = userData;
    _storage->initFromUserData(
        *userData,
        [=, self = shared(this)](const Value& document, bool isNew) {
            self->begin(document, isNew, succeed, fail);
        },
        fail);
}

void KXGESavegameModel::goBackTo(const Player& player) {
    currentUser = player.user;
    // With equal ids the storage still holds this player's save game, so only the user had to be
    // put back.
    if (player.document["_id"] == _storage->document()["_id"]) return;
    endSession();
    _storage->setDocument(player.document);
    currentSaveGame = player.saveGame;
    if (currentSaveGame) tellOfUpdate();
}

void KXGESavegameModel::endSession() {
    if (const auto client = findModel<Kestrova>()) client->serviceRequest()->endSession();
    if (const auto rules = findModel<KXGEGameManager>()) rules->endSession();
}

void KXGESavegameModel::clear() {
    endSession();
    _storage->clear();
}

void KXGESavegameModel::begin(const Value& document, bool isNew, const Callback<>& onSuccess,
                              const Callback<>& onError) {
    // Stands before the read, while currentSaveGame is still the former one. Loading the same id
    // again leaves the session going.
    if (currentSaveGame && currentSaveGame->id != document["_id"].text()) endSession();
    currentSaveGame = _document->read(document);
    // The run's name, the clocks and the trades are put in order on the fresh object before its
    // first save, which then carries them.
    if (const auto client = findModel<Kestrova>()) beginRun(client->serviceRequest()->client);
    setClocksRight();
    if (const auto rules = findModel<KXGEGameManager>()) rules->settleTrades();
    // The flag is stored with the client data, so a set-up that was cut short is taken up again at
    // the next log-in, even if the save game no longer counts as new.
    if (!isNew && !currentSaveGame->clientData->firstStepsPending) {
        // Also serves as the error callback of the synchronization below: without a connection the
        // log-in still succeeds with the device's copy.
        const auto start = [=, self = shared(this)] { self->updateSavegame(onSuccess, onError, false); };
        // Before anything is shown, and before another device goes on without it.
        return isAhead() ? updateSavegame(onSuccess, start) : start();
    }

    currentSaveGame->clientData->firstStepsPending = true;
    keep(); // with the run's name, under which the back end will know the first units' delivery
    // Runs only once the finished set-up is stored, so an attempt that fails reports no install.
    const auto reportInstall = [=, self = shared(this)] {
        getModel<KXGEStatsManager>()->registerInstall(self->currentSaveGame);
        onSuccess();
    };
    initializeSavegame(
        [=, self = shared(this)] {
            // Cleared before the save, so that the stored copy no longer asks for the first steps.
            self->currentSaveGame->clientData->firstStepsPending = false;
            self->updateSavegame(reportInstall, onError, false);
        },
        onError);
}

/// Each run has a name of its own, so that two devices never share one, even when one's files are a copy of
/// the other's.
void KXGESavegameModel::beginRun(const std::string& name) {
    constexpr std::size_t KEPT = 10;
    KXGEClientDataVO& clientData = *currentSaveGame->clientData;
    // Sets the new name and gives back the former one. A first run has none, and a second load in
    // the same run finds its own name; neither belongs in the list.
    const std::string last = std::exchange(clientData.saveId, name);
    if (last.empty() || last == name) return;
    clientData.earlierRuns.push_back(last);
    // The oldest name stands first: an eleventh pushes out the one at the front.
    if (clientData.earlierRuns.size() > KEPT) clientData.earlierRuns.erase(clientData.earlierRuns.begin());
}

/// The device's clock may have been ahead when they were set: nothing would recover until it is there again.
void KXGESavegameModel::setClocksRight() {
    const double now = getModel<KXGETimingService>()->getTime();
    // The largest double is a mark and no time, so it must not be cut to now. With now at 5000, a
    // clock at 8000 becomes 5000 and one at 3000 stays.
    for (double* clock : currentSaveGame->clientData->clocks())
        if (*clock != std::numeric_limits<double>::max()) *clock = std::min(*clock, now);
}

void KXGESavegameModel::moveClocksBack(double milliseconds) {
    if (!currentSaveGame || !currentSaveGame->clientData) return;
    for (double* clock : currentSaveGame->clientData->clocks()) {
        // Zero and the largest double are no running times and stay. A clock at 9000 moved back by
        // 4000 reads 5000, so the time passed since it was set is unchanged.
        const bool isRunning = *clock > 0 && *clock != std::numeric_limits<double>::max();
        if (isRunning) *clock -= milliseconds;
    }
}

// This version completes before it returns and never fails. An override may take longer, since
// begin goes on only from onComplete.
void KXGESavegameModel::initializeSavegame(Callback<> onComplete, Callback<>) {
    KXGEClientDataVO& clientData = *currentSaveGame->clientData;
    clientData.musicEnabled = clientData.soundEnabled = clientData.notificationsEnabled = true;
    clientData.firstRun = true;
    clientData.alertsInitialized = false;
    clientData.lastHealthUpdateTimestamp = getModel<KXGETimingService>()->getTime();
    clientData.lastDrinksUpdateTimestamp = clientData.lastHealthUpdateTimestamp;
    onComplete();
}

void KXGESavegameModel::updateSavegame(Callback<bool> onSuccess, Callback<> onError, bool remoteSync) {
    if (!currentSaveGame) return fail(onError);
    currentSaveGame->updateLevel();
    // Counted before the write, so that the request carries the new number. If the request fails,
    // say with 8 saves here and 7 stored there, isAhead stays true and refresh tries again.
    if (remoteSync) ++currentSaveGame->clientData->saves;
    const Value clientData = _document->write(*currentSaveGame);
    if (!remoteSync) {
        if (!replaceSaveGame(clientData)) return fail(onError);
        tellOfUpdate();
        return onSuccess(false);
    }

    // What the connection loses is still on the device.
    if (_storage->update(clientData).isNone()) return fail(onError);
    // Noted before the request leaves, so that its answer is matched with these trades and not
    // with any opened meanwhile.
    const auto rules = findModel<KXGEGameManager>();
    const Ids openTrades = rules ? rules->openTrades() : Ids();
    _storage->synchronize(
        clientData, openTrades,
        [=, self = shared(this)](const Value& document) {
            self->takeAnswer(document, openTrades, onSuccess, onError);
        },
        [=, self = shared(this)] { self->fail(onError); });
}

// Needs a save game, which callers check first. Besides the count of saves, a listed delivery that
// was already made here, or notes held by the rules, put the device ahead.
bool KXGESavegameModel::isAhead() const {
    const auto rules = findModel<KXGEGameManager>();
    return currentSaveGame->clientData->saves > currentSaveGame->savesStored ||
           std::ranges::any_of(currentSaveGame->deliveries,
                               [this](const auto& delivery) {
                                   return contains(currentSaveGame->clientData->delivered, delivery.first);
                               }) ||
           (rules && rules->hasNotes());
}

void KXGESavegameModel::refresh() {
    const auto bringUp = [self = shared(this)] {
        if (self->currentSaveGame && self->isAhead()) self->updateSavegame();
    };
    // Own changes go up first, as the answer to that save is merged too. After a plain fetch
    // bringUp looks again, since play or settled trades may have put the device ahead meanwhile.
    if (currentSaveGame && isAhead()) return bringUp();
    _storage->fetch(
        [=, self = shared(this)](const Value& document) { self->takeAnswer(document, {}, bringUp, {}); }, {});
}

void KXGESavegameModel::updateSavegameFromResponse(const Response& response, Callback<> onSuccess,
                                                   Callback<> onError) {
    takeAnswer(response.success ? response.rawData["success"] : response.savegame, {}, onSuccess, onError);
}

void KXGESavegameModel::takeAnswer(const Value& document, const Ids& openTrades,
                                   const Callback<bool>& onSuccess, const Callback<>& onError) {
    if (!currentSaveGame) return fail(onError);
    // The player may have gone on since the request left: the client data here are those in force.
    const Value own = _document->write(*currentSaveGame);
    // An answer without client data is no save game: the own data are stored again and no trade is
    // settled.
    const bool isSaveGame = !document["clientData"].isAbsent();
    // One that a later request's answer has overtaken brings nothing new.
    const bool isOld = document["_id"].text() == currentSaveGame->id &&
                       toInteger(document["revision"]) < currentSaveGame->revision;
    // With revision 12 in force, an answer of the same id with 11 is left aside, while 12 or 13 is
    // merged.
    const Value next = isSaveGame && !isOld ? _storage->merge(document, own["clientData"]) : own;
    const bool isReplaced = next["clientData"] != own["clientData"];
    if (!replaceSaveGame(next)) return fail(onError);
    // Follows the replacement, so that the rules work on the new object. An overtaken answer still
    // settles its trades.
    if (const auto rules = findModel<KXGEGameManager>(); rules && isSaveGame)
        rules->settleTrades(openTrades, document["clientData"]);
    tellOfUpdate();
    onSuccess(isReplaced);
}

bool KXGESavegameModel::replaceSaveGame(const Value& document) {
    const Value stored = _storage->update(document);
    // Reads what the storage gives back and not the argument, which may hold client data alone. On
    // none the former object stays in force.
    if (!stored.isNone()) currentSaveGame = _document->read(stored);
    return !stored.isNone();
}

void KXGESavegameModel::tellOfUpdate() {
    KXGESavegameEvent event(KXGESavegameEvent::SAVEGAME_UPDATED, currentSaveGame);
    dispatchEvent(event);
}

void KXGESavegameModel::fail(const Callback<>& onError) {
    KXGESavegameEvent event(KXGESavegameEvent::SAVEGAME_ERROR);
    dispatchEvent(event);
    onError();
}

KXGERewardsVOPtr KXGESavegameModel::getEventFinishedRewards() const {
    if (!currentSaveGame) return nullptr;
    return findBy(currentSaveGame->rewards, &KXGERewardsVO::type, KXGERewardsVO::EVENT_FINISHED_TYPE);
}
