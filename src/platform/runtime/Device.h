#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// What the program knows of the device and of itself. Tests may write other facts.
struct Device {
    std::string manufacturer = "Linux";      // holds "iOS" or "Android" on phones
    std::string language = systemLanguage(); // perhaps with a region: "pt-BR"
    std::string packageId = "com.tavrune.vesparonkx";
    std::string version = "1.3.2";
    bool isDebugger = true;

    /// That of the running application.
    static Device& current();
    static std::string systemLanguage();
};

/// All languages, those of the device first.
std::vector<std::string> sortedByPreference(std::vector<std::string> languages, std::string_view preferred);

/// Shows a page in the browser, or an app in its store. False for addresses of other kinds: they may come
/// from downloaded data. The application tells it with "addressOpened" (data: the address).
bool openAddress(const std::string& address);

}
