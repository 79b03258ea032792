/*
 * Finds the device's language, orders languages by it and hands addresses to the system.
 * Device::current and openAddress go through the running Application, so they need one.
 */
#include "platform/runtime/Device.h"

#include "platform/runtime/Application.h"

#include <SDL2/SDL.h>

#include <algorithm>

namespace runtime {

std::string Device::systemLanguage() {
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), SDL_free);
    // SDL ends its list with an entry that has no language, so the second check catches an empty
    // list.
    if (!locales || !locales->language) return "en";
    return locales->country ? std::string(locales->language) + "-" + locales->country : locales->language;
}

Device& Device::current() {
    return Application::current().device();
}

std::vector<std::string> sortedByPreference(std::vector<std::string> languages, std::string_view preferred) {
    const auto matches = [&](const std::string& language) {
        // Two letters decide, so a device with "pt-BR" matches "pt" and "pt-PT" too.
        return language.substr(0, 2) == preferred.substr(0, 2);
    };
    // Stable, so both groups keep their order: en, de, fr with "de" preferred become de, en, fr.
    std::stable_partition(languages.begin(), languages.end(), matches);
    return languages;
}

bool openAddress(const std::string& address) {
    constexpr std::string_view SCHEMES[] = {"https://", "http://", "market://", "itms-apps://"};
    const bool isAllowed = std::any_of(std::begin(SCHEMES), std::end(SCHEMES),
                                       [&](std::string_view scheme) { return address.starts_with(scheme); });
    if (!isAllowed) return false;
    Application& application = Application::current();
    // Raised before the system is asked, and also without a window, where nothing is opened and
    // the answer is true.
    application.dispatchEvent("addressOpened", false, address);
    return application.options().display != StartOptions::Display::WINDOW ||
           SDL_OpenURL(address.c_str()) == 0;
}

}
