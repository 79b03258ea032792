#pragma once

#include "platform/core/Core.h"

/// The remote application configuration: languages, and where each data file and bundle lies.
struct KXGEAppConfigVO : Object {
    std::string version = "0.0";
    std::string fallbackLanguage;
    std::vector<std::string> supportedLanguages;
    Dictionary<std::string> extraConfigURLs;              // address patterns by file key
    std::vector<std::string> availableVersions = {"0.0"}; // of the assets, the oldest first
    std::string serverURL;
    Value md5s; // by language, version and file key

    std::string lastAvailableVersion() const {
        return availableVersions.empty() ? "" : availableVersions.back();
    }
    const std::string& getConfigURLMD5(std::string_view language, std::string_view fileVersion,
                                       std::string_view fileKey) const {
        return md5s[language][fileVersion][fileKey].text();
    }
};
