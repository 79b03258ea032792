/*
 * Stands in for the device's purchase service with a shop whose manner is fixed when it is made.
 * install reads the manner from a word and puts the store in the service's place. Product queries
 * and purchases then go through answer, which dispatches their event a second later, so callers
 * meet the same wait as with a remote shop.
 */
#include "development/ScriptedStore.h"

#include "platform/lattice/Juggler.h"
#include "platform/runtime/Clock.h"
#include "platform/runtime/Device.h"

#include <map>

namespace development {

ScriptedStore::Manner ScriptedStore::readManner(const std::string& word) {
    static const std::map<std::string, Manner> MANNERS{
        {"sells", SELLS}, {"cancels", CANCELS}, {"refuses", REFUSES}, {"silent", SILENT}};
    const auto manner = MANNERS.find(word);
    if (manner == MANNERS.end()) throw Error("a store sells, cancels, refuses or is silent");
    return manner->second;
}

void ScriptedStore::install(const std::string& manner) {
    runtime::Device::current().manufacturer = "iOS";
    runtime::replaceService<runtime::PurchaseKit>(make<ScriptedStore>(readManner(manner)));
}

void ScriptedStore::answer(const std::string& event, const Value& data) {
    constexpr double SECONDS = 1;
    // The lambda holds its own event and data, because the caller's arguments are gone by the time
    // it runs.
    lattice::juggler().delayCall(this, SECONDS, [this, event, data] { dispatchEvent(event, false, data); });
}

void ScriptedStore::loadProductDetails(const std::vector<std::string>& ids) {
    const Value products = Value::newList();
    // Prices follow the list's length before each insertion: the first id costs €1.99, the second
    // €2.99.
    for (const std::string& id : ids)
        products.list()->push_back(Value::newTable(
            {{"productId", id}, {"localizedPrice", "€" + toText(products.list()->size() + 1) + ".99"}}));
    answer("productDetailsLoaded", Value::newTable({{"products", products}}));
}

void ScriptedStore::buy(const std::string& id) {
    const std::string transaction = toText(runtime::Clock::now()); // the back end takes each one once
    switch (_manner) {
    case SELLS:
        return answer(
            "purchaseSucceeded",
            Value::newTable({{"productId", id}, {"transactionId", transaction}, {"receipt", transaction}}));
    case CANCELS:
        return answer("purchaseCancelled");
    case REFUSES:
        return answer("purchaseFailed", "no money");
    case SILENT:
        // No event follows, so whoever waits for an answer goes on waiting.
        return;
    }
}

}
