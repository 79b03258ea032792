#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// What the game asks of the platform it runs on, and its version texts.
class KXGEPlatformUtils {
public:
    static constexpr auto IOS_ID = "ios";
    static constexpr auto ANDROID_ID = "android";
    static constexpr auto DESKTOP_ID = "desktop";

    static const std::string& platform() { return _platform; }
    /// Throws for any other than the three ids.
    static void setPlatform(const std::string& id);
    /// The id that the device's own description gives.
    static std::string searchPlatformByCapabilities();
    /// The data files have nothing for the desktop: it reads what they have for Android.
    static const char* dataPlatform() { return isIOS() ? IOS_ID : ANDROID_ID; }
    static bool isIOS() { return _platform == IOS_ID; }
    static bool isAndroid() { return _platform == ANDROID_ID; }

    // Of the installed package
    static std::string appID();
    static std::string appVersion();

    /// True when every part between the dots is a number.
    static bool isNumericVersion(std::string_view version);
    /// Above 0 when the second is the later one, 0 when both weigh the same. The parts are weighed, not
    /// compared one by one: "1.1000" equals "2.0". Stored versions rely on it.
    static std::int64_t compareNumericVersions(std::string_view first, std::string_view second);

private:
    static inline std::string _platform = DESKTOP_ID;
};
