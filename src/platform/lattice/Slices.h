#pragma once

#include <array>

namespace lattice {

/// One direction of a picture whose ends keep their size: where each of the three slices begins, on the
/// screen and in the texture (0 to 1), with the end of the last one.
struct Slices {
    std::array<double, 4> place;
    std::array<double, 4> part;
};

/// Where the ends alone are too long, the middle vanishes and they shrink alike.
Slices slice(double textureLength, double first, double middle, double length);

}
