#pragma once

#include "localization/Locale.h"

/// Where the game's assets lie, and which of several copies counts.
class KXGEAssetsData {
public:
    static constexpr auto ASSETS_ABSOLUTE_PATH = "app:/assets/";
    static constexpr auto ASSETS_LOCALIZED_ABSOLUTE_PATH = "app:/assets/localized/";
    static constexpr auto ASSETS_FIRST_LAUNCH_COMMON_DIRECTORY_ABSOLUTE_PATH = "app:/assets/firstLaunch/";
    // &1 is a language.
    static constexpr auto ASSETS_FIRST_LAUNCH_LOCALE_FILE_ABSOLUTE_PATH =
        "app:/assets/firstLaunchLocalized/&1/";
    static constexpr auto ASSETS_TEXTS_COMMON_ABSOLUTE_PATH = "app:/texts/common/&1.json";

    /// How the names of scenes' animations end.
    static constexpr auto TIMELINE_SUFFIX = "_timeline";

    /// The address of the first copy there is of an asset: downloaded, in the player's language, in the
    /// application, or in the alternative storage. Without any it is where a download would put it.
    /// The path may hold "&1", "&2" … for the values.
    template <class... Values>
    static std::string getAssetFirstExistingAbsolutePath(std::string_view templatePath,
                                                         const Values&... values) {
        return firstExisting(Locale::instance().parseText(templatePath, values...));
    }
    /// The name under which a queue holds the file once it is loaded.
    template <class... Values>
    static std::string getAssetNameFromTemplate(std::string_view templatePath, const Values&... values) {
        return nameOf(Locale::instance().parseText(templatePath, values...));
    }

private:
    static std::string firstExisting(const std::string& path);
    static std::string nameOf(const std::string& path);
};
