/*
 * Works out the platform from the device's manufacturer text and answers questions about platform
 * and screen from static state shared by the whole program. The screen size is read from the stage
 * on first use and then kept; scale and margin are computed from it and the design's size at each
 * call.
 */
#include "utils/core/AppPlatforms.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/Device.h"
#include "utils/core/StringUtils.h"
#include "utils/debug/Debugger.h"

std::string AppPlatforms::platformStr() {
    // The order must match the Version enum, since the platform's number is the index here.
    const std::vector<std::string> names{"IOS",   "ANDROID", "FACEBOOK", "PLAYBOOK",
                                         "INTEL", "BB10",    "WEB",      "DESKTOP"};
    return platform >= 0 && platform < int(names.size()) ? names[platform] : "";
}

void AppPlatforms::detectPlatform(int platformDefault) {
    const std::string manufacturer = lowerCase(runtime::Device::current().manufacturer);
    platform = manufacturer.find("ios") != std::string::npos       ? IOS_VERSION
               : manufacturer.find("android") != std::string::npos ? ANDROID_VERSION
                                                                   : platformDefault;
}

bool AppPlatforms::isDesktop() {
    return isOnline() || platform == INTEL_VERSION || platform == DESKTOP_VERSION;
}

bool AppPlatforms::isIpad() {
    return forceIpad || screenSize().x == 768 || screenSize().x == 1536;
}

Point AppPlatforms::screenSize() {
    if (!_screenSize) {
        // Reached only while no size is kept, so a later change of the stage goes unnoticed until
        // setScreenSize is called.
        const auto stage = runtime::Application::current().stage();
        _screenSize = {double(stage->fullScreenWidth()), double(stage->fullScreenHeight())};
    }
    return *_screenSize;
}

void AppPlatforms::setOriginalSize(Point size) {
    _originalSize = size;
    // For a screen of 2000 by 1000 and a design of 800 by 500 the scale is 2, the screen is 1000
    // units wide and the margin is (1000 - 800) / 2 = 100.
    Debugger::debug(nullptr, "MARGIN=" + StringUtils::StringFromPoint(appMargin()));
}

double AppPlatforms::screenInches(const runtime::Stage& stage) {
    return std::hypot(stage.fullScreenWidth(), stage.fullScreenHeight()) / stage.dotsPerInch();
}
