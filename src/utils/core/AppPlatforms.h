#pragma once

#include "platform/runtime/Stage.h"

#include <optional>

/// What the device is, and how a design for another screen fits on its own.
class AppPlatforms {
public:
    enum Version {
        IOS_VERSION,
        ANDROID_VERSION,
        FB_VERSION,
        PB_VERSION,
        INTEL_VERSION,
        BB10_VERSION,
        WEB_VERSION,
        DESKTOP_VERSION
    };
    static inline int platform = IOS_VERSION;
    /// Empty for an unknown one.
    static std::string platformStr();
    /// From what the device tells of its maker.
    static void detectPlatform(int platformDefault = IOS_VERSION);
    static bool isDesktop();
    static bool isOnline() { return platform == FB_VERSION || platform == WEB_VERSION; }

    static inline bool forceIpad = false;
    static bool isIpad();

    /// Read once from the device, unless it is set.
    static Point screenSize();
    static void setScreenSize(Point size) { _screenSize = size; }
    /// That of the design; the screen's own until it is set.
    static Point originalSize() { return _originalSize.value_or(screenSize()); }
    static void setOriginalSize(Point size);
    /// The design is drawn as high as the screen.
    static double appScale() { return screenSize().y / originalSize().y; }
    // In the design's units: the screen, and the band left of the design
    static Point appSize() { return {screenSize().x / appScale(), screenSize().y / appScale()}; }
    static Point appMargin() { return {(appSize().x - originalSize().x) / 2, 0}; }
    static double screenInches(const runtime::Stage& stage);

private:
    static inline std::optional<Point> _screenSize, _originalSize;
};
