/*
 * Cuts one direction of a texture into two ends and a middle that takes up the rest.
 */
#include "platform/lattice/Slices.h"

#include <algorithm>

namespace lattice {

Slices slice(double textureLength, double first, double middle, double length) {
    const double last = std::max(0.0, textureLength - first - middle);
    // Ends of 10 and 20 in a length of 15 shrink by 0.5, which gives the places 0, 5, 5, 15. The
    // tiny floor avoids a division by 0 when there are no ends.
    const double shrink = std::min(1.0, length / std::max(first + last, 1e-9));
    return {{0, first * shrink, length - last * shrink, length},
            {0, first / textureLength, (first + middle) / textureLength, 1}};
}

}
