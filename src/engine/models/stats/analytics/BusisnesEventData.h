#pragma once

#include "engine/utils/KXGEPlatformUtils.h"

/// A purchase for money.
struct BusisnesEventData {
    static constexpr auto IOS = KXGEPlatformUtils::IOS_ID;
    static constexpr auto ANDROID = KXGEPlatformUtils::ANDROID_ID;

    std::string platform; // one of these two
    std::string currency;
    std::int32_t amount = 0; // cents
    std::string itemType, itemId, cartType;
    std::string receipt;
    std::string store = "google_play";
    std::string signature; // without one nothing is reported on Android
    bool autoFetchReceipt = false;
};
