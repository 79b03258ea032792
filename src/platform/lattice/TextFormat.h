#pragma once

#include "platform/lattice/Types.h"

#include <optional>

namespace lattice {

/// A soft edge of another colour around letters.
struct Glow {
    Color color = 0;
    double alpha = 0.9;
    double blur = 3; // logical pixels
    double strength = 5;
    bool operator==(const Glow&) const = default;
};

struct TextFormat {
    std::string font = "Verdana"; // a bitmap font, a font file, or else the device's sans-serif
    double size = 12;
    Color color = 0;
    bool bold = false;
    bool italic = false;
    bool useDeviceFont = false;        // takes "_Sans" whatever the font says
    std::string align = "left";        // "center", "right"
    std::string verticalAlign = "top"; // "center", "bottom"
    double leading = 0;                // more room between lines; may be negative
    double indent = 0;                 // of each paragraph's first line
    std::optional<Glow> glow;
    bool operator==(const TextFormat&) const = default;
};

}
