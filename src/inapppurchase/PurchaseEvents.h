#pragma once

#include "platform/core/Core.h"
#include "platform/runtime/Clock.h"

#include <array>
#include <ctime>

/// What the store asks for a product.
struct DGPrice {
    std::string dgID; // the store's name for the product
    std::string price, currency;
    std::string localizedPrice; // as it is shown
};

/// A product that was paid for.
struct DGPurchase {
    std::string digitalGoodID; // the store's name for the product
    std::string receipt;
    std::string licenseKey; // Google Play's token of the purchase
    double date = runtime::Clock::now();

    /// "2015-03-07 09:05:01", in UTC.
    std::string dateToVorskString() const {
        const auto seconds = static_cast<std::time_t>(date / 1000);
        std::array<char, 20> text{};
        std::strftime(text.data(), text.size(), "%Y-%m-%d %H:%M:%S", std::gmtime(&seconds));
        return text.data();
    }
};

class PurchaseEvent : public Event {
public:
    static constexpr auto SERVICE_READY = "serviceReady";
    static constexpr auto GET_PRICE_SUCCESS = "getPriceSuccess";
    static constexpr auto PURCHASE_SUCCESS = "purchaseSuccess"; // carries the one purchase
    static constexpr auto GET_PURCHASES_SUCCESS = "getPurchasesSuccess";

    using Event::Event;
    std::vector<DGPrice> prices;
    std::vector<DGPurchase> purchases;
};

class PurchaseErrorEvent : public Event {
public:
    static constexpr auto SERVICE_UNAVAILABLE_ERROR = "serviceUnavailableError";
    static constexpr auto GET_PRICE_ERROR = "getPriceError";
    static constexpr auto PURCHASE_ERROR = "purchaseError";
    static constexpr auto GET_PURCHASES_ERROR = "getPurchasesError";

    static constexpr auto USER_CANCELED_ERROR_CODE = "1000";
    static constexpr auto GENERAL_ERROR_CODE = "1002";
    static constexpr auto DIGITAL_GOOD_NOT_FOUND_ERROR_CODE = "1003";

    /// Stores that don't tell why have no code.
    explicit PurchaseErrorEvent(std::string errorType, std::string errorCode = {}, std::string text = {})
        : Event(std::move(errorType)), code(std::move(errorCode)), extendedMessage(std::move(text)) {}
    std::string code;
    std::string extendedMessage; // the store's own words
};

/// What the App Store's own words are, for developers.
class DebugEvent : public Event {
public:
    static constexpr auto DEBUG = "PurchaseFacadeDebug";

    explicit DebugEvent(std::string text) : Event(DEBUG, true), message(std::move(text)) {}
    std::string message;
};
