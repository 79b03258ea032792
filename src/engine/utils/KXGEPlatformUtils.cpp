/*
 * Holds the platform id after checking it, reads the package's data from the device, and turns
 * version texts into single numbers that can be subtracted.
 */
#include "engine/utils/KXGEPlatformUtils.h"

#include "platform/core/Core.h"
#include "platform/runtime/Device.h"
#include "utils/core/AppPlatforms.h"

namespace {

std::int64_t weightOf(std::string_view version) {
    constexpr std::int64_t WEIGHTS[] = {1'000'000'000, 1'000'000, 1'000, 10};
    std::int64_t weight = 0;
    std::size_t position = 0;
    for (const std::string& part : split(version, "."))
        weight += toInteger(readNumber(part)) * WEIGHTS[std::min<std::size_t>(position++, 3)];
    return weight;
}

}

void KXGEPlatformUtils::setPlatform(const std::string& id) {
    if (id != IOS_ID && id != ANDROID_ID && id != DESKTOP_ID)
        throw Error("Bad value for platform. Use only ..._ID constants.");
    _platform = id;
}

std::string KXGEPlatformUtils::searchPlatformByCapabilities() {
    // The detection has to run before platformStr is read.
    AppPlatforms::detectPlatform(AppPlatforms::DESKTOP_VERSION);
    return lowerCase(AppPlatforms::platformStr()); // its names are the ids
}

std::string KXGEPlatformUtils::appID() {
    return runtime::Device::current().packageId;
}

std::string KXGEPlatformUtils::appVersion() {
    return runtime::Device::current().version;
}

bool KXGEPlatformUtils::isNumericVersion(std::string_view version) {
    return !version.empty() && std::ranges::none_of(split(version, "."), [](const std::string& part) {
        return std::isnan(readNumber(part));
    });
}

std::int64_t KXGEPlatformUtils::compareNumericVersions(std::string_view first, std::string_view second) {
    // From "1.0" to "1.2" this gives 2'000'000; the other way round it is negative.
    return weightOf(second) - weightOf(first);
}
