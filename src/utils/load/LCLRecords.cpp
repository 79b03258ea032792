/*
 * Keeps the download records in a local store, with one table for each kind that maps cache ids to
 * records. Each change is flushed at once, so that a later run finds it.
 */
#include "utils/load/LCLRecords.h"

#include "platform/runtime/Store.h"

namespace {

std::shared_ptr<runtime::Store> store() {
    return runtime::Store::open("___config_loader___");
}

const char* keyOf(LCLKind kind) {
    // Indexed by LCLKind, so the order must match. Records of earlier runs lie under these names
    // and are not found under others.
    constexpr const char* KEYS[] = {"configFiles", "assetsFileReferences", "assetsBundleFilesReferences"};
    return KEYS[static_cast<std::size_t>(kind)];
}

}

Value LCLRecords::find(LCLKind kind, const std::string& cacheID) {
    return store()->get(keyOf(kind))[cacheID];
}

void LCLRecords::write(LCLKind kind, const std::string& cacheID, Value record) {
    Value records = store()->get(keyOf(kind));
    // Only a new table has to be set; an existing one is changed in place, which relies on the
    // store handing out its own table.
    if (!records.isTable()) store()->set(keyOf(kind), records = Value::newTable());
    records.table()->set(cacheID, std::move(record));
    store()->flush();
}

void LCLRecords::clear(LCLKind kind) {
    store()->remove(keyOf(kind));
    store()->flush();
}

void LCLRecords::clear() {
    store()->clear();
    store()->flush();
}
