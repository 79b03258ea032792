/*
 * Plain data for one start-up message: its texts, its link and the limits on when to show it,
 * which are left to the reader of this data to apply.
 */
#pragma once

#include "platform/core/Core.h"

/// A message that start-up can show.
struct KXGEStartMessageInfo : Object {
    static constexpr const char* SHOW_FRECUENCY_NONE = "none";
    static constexpr const char* SHOW_FRECUENCY_ONCE = "once";
    static constexpr const char* SHOW_FRECUENCY_ALWAYS = "always";

    std::string id;
    std::string minVersion; // none: any
    std::string maxVersion;
    // Starts out empty, which is none of the three values above.
    std::string showFrecuency;
    bool removable = false;
    std::string title;
    std::string message;
    std::string url;
    std::string urlText;
    std::string picture;
    std::string section;
};
using KXGEStartMessageInfoPtr = std::shared_ptr<KXGEStartMessageInfo>;
