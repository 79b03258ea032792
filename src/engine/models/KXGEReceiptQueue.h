#pragma once

#include "platform/runtime/Store.h"

/// The receipts that the back end hasn't registered yet, kept on the device: whoever has paid gets the goods,
/// at the next start at the latest.
class KXGEReceiptQueue : public Object {
public:
    /// A record as it is stored: the back end's name of the product under "id", "receipt", the store's
    /// "licenseKey", and the "savegameId" of whoever paid. Records from before that was kept have none, and
    /// are anybody's.
    using Record = Value;

    explicit KXGEReceiptQueue(Callback<Record> onRegistered) : _onRegistered(std::move(onRegistered)) {}

    /// It is on the disk when this returns.
    Record add(const std::string& id, const std::string& receipt, const std::string& licenseKey);
    bool contains(const Record& record) const { return core::contains(*_records, record); }
    bool isWaiting(const std::string& licenseKey) const {
        return std::ranges::any_of(
            *_records, [&](const Value& record) { return record["licenseKey"].text() == licenseKey; });
    }
    /// Something waits that belongs to the save game in force. The others wait for their owners.
    bool hasOwn() const { return std::ranges::any_of(*_records, isOwn); }

    /// True for a purchase whose receipt was registered from this device. A store that still lists it may
    /// forget it.
    bool isRegistered(const std::string& licenseKey) const {
        return core::contains(*_registered, Value(licenseKey));
    }
    /// Drops what is known of registered purchases, but for those.
    void keepRegistered(const std::vector<std::string>& licenseKeys);

    /// Calls back in either case; a registered one has left the queue by then.
    void registerReceipt(const Record& record, Callback<> onAnswer);
    /// Those that are here now, one after the other, the newest first.
    void registerAll(Callback<> onEnd);

protected:
    void init() override;

private:
    static bool isOwn(const Record& record);
    void registerNext(const ListPtr& waiting, const Callback<>& onEnd);

    Callback<Record> _onRegistered;
    std::shared_ptr<runtime::Store> _store = runtime::Store::open("___payment___");
    ListPtr _records;    // the oldest first
    ListPtr _registered; // the license keys of purchases that the store may still list
};
