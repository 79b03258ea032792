/*
 * Keeps two lists in the device's store, receipts still to be registered and license keys already
 * registered, and sends the former to the back end. The lists are shared with the store, so a
 * change needs only a flush to be kept.
 */
#include "engine/models/KXGEReceiptQueue.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/utils/KXGEPlatformUtils.h"

namespace {

const std::string FAILED_PURCHASES = "failed_purchases";
const std::string REGISTERED_PURCHASES = "registered_purchases";

ListPtr storedList(runtime::Store& store, const std::string& key) {
    // A missing or unusable entry becomes an empty list, read back so that the caller holds the
    // store's own.
    if (!store.get(key).isList()) store.set(key, Value::newList());
    return store.get(key).list();
}

}

void KXGEReceiptQueue::init() {
    _records = storedList(*_store, FAILED_PURCHASES);
    _registered = storedList(*_store, REGISTERED_PURCHASES);
}

void KXGEReceiptQueue::keepRegistered(const std::vector<std::string>& licenseKeys) {
    std::erase_if(*_registered, [&](const Value& key) { return !core::contains(licenseKeys, key.text()); });
    _store->flush();
}

KXGEReceiptQueue::Record KXGEReceiptQueue::add(const std::string& id, const std::string& receipt,
                                               const std::string& licenseKey) {
    const Record record = Value::newTable({{"id", id}, {"receipt", receipt}, {"licenseKey", licenseKey}});
    const auto owner = getModel<KXGESavegameModel>()->currentSaveGame;
    // Without a save game that has an id, the record gets no owner and isOwn() accepts it for any
    // player.
    if (owner && !owner->id.empty()) record.table()->set("savegameId", owner->id);
    _records->push_back(record);
    _store->flush();
    return record;
}

bool KXGEReceiptQueue::isOwn(const Record& record) {
    const std::string owner = record["savegameId"].text();
    const auto game = getModel<KXGESavegameModel>()->currentSaveGame;
    return game && !game->id.empty() && (owner.empty() || owner == game->id);
}

void KXGEReceiptQueue::registerReceipt(const Record& record, Callback<> onAnswer) {
    // Needs a save game in force, which receives the goods.
    const KXGEPurchaseInAppRequest request{.savegameId = getModel<KXGESavegameModel>()->currentSaveGame->id,
                                           .inAppItemID = record["id"].text(),
                                           .receipt = record["receipt"].text(),
                                           .platform = KXGEPlatformUtils::platform()};
    const auto onRegistered = [=, self = shared(this)] {
        // The key is noted and flushed before the store is told to consume. If the game ends in
        // between, the purchase is recognised as registered and not queued again. A failure
        // changes neither list.
        std::erase(*self->_records, record);
        if (!record["licenseKey"].text().empty()) self->_registered->push_back(record["licenseKey"]);
        self->_store->flush();
        self->_onRegistered(record);
        onAnswer();
    };
    getModel<KXGEKestrova>()->purchases()->purchaseInApp(request, onRegistered, [onAnswer] { onAnswer(); });
}

void KXGEReceiptQueue::registerAll(Callback<> onEnd) {
    // Works on a copy, so a receipt that fails isn't tried twice in one round and later additions
    // wait for the next.
    registerNext(std::make_shared<List>(filtered(*_records, isOwn)), onEnd);
}

void KXGEReceiptQueue::registerNext(const ListPtr& waiting, const Callback<>& onEnd) {
    if (waiting->empty()) return onEnd();
    const Record record = waiting->back();
    waiting->pop_back();
    if (!isOwn(record)) return registerNext(waiting, onEnd); // somebody else has logged in
    registerReceipt(record, [=, self = shared(this)] { self->registerNext(waiting, onEnd); });
}
