#pragma once

#include "platform/runtime/File.h"

/// A timeline animation to convert: the archive that an asset queue holds under its id and suffix, or a
/// folder. What comes of it is kept under the id alone.
struct TimelineDao {
    static constexpr auto POWER_SUFFIX = "_power_anim";

    std::string id;
    std::string suffix = {};
    runtime::File file = {}; // empty: the archive

    std::string assetName() const { return id + suffix; }
};
