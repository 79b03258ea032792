#pragma once

#include "platform/lattice/Filter.h"

#include <array>

namespace lattice {

/// Steps are applied in the order in which they are called. The picture keeps its transparency.
class ColorFilter : public Filter {
public:
    /// Moves every channel so far toward the colour, 0 to 1.
    void tint(Color color, double amount = 1);
    /// Added to every channel; 1 gives white.
    void adjustBrightness(double amount);
    /// About the middle grey; 1 doubles it, −1 leaves only grey.
    void adjustContrast(double amount);
    /// −1 gives greys.
    void adjustSaturation(double amount);
    void reset();

    /// Three rows: shares of red, green and blue, and what is added.
    using Rows = std::array<std::array<float, 4>, 3>;
    const Rows& rows() const { return _rows; }
    /// First the inner one, then the outer one.
    static Rows combined(const Rows& outer, const Rows& inner);

private:
    void append(const Rows& step);
    static constexpr Rows SAME{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};
    Rows _rows = SAME;
};

}
