/*
 * Collects colour changes in a single matrix of three rows. Each adjustment builds its own matrix
 * and append() multiplies it onto the ones before, so many steps cost no more to apply than one.
 * Results aren't clamped here.
 */
#include "platform/lattice/ColorFilter.h"

namespace lattice {

namespace {

// How bright the eye finds each channel.
constexpr float RED = 0.299F, GREEN = 0.587F, BLUE = 0.114F;

}

ColorFilter::Rows ColorFilter::combined(const Rows& outer, const Rows& inner) {
    Rows all{};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column) {
            for (int i = 0; i < 3; ++i)
                all[row][column] += outer[row][i] * inner[i][column];
            // The added column needs the outer step's own addition too, as if a fourth row 0, 0,
            // 0, 1 existed. Contrast 1, then brightness 0.5: 2x - 0.5 + 0.5 = 2x.
            if (column == 3) all[row][column] += outer[row][3];
        }
    return all;
}

void ColorFilter::append(const Rows& step) {
    // The new step must be the outer one; swapped, the example in combined() would give 2x + 0.5.
    _rows = combined(step, _rows);
}

void ColorFilter::tint(Color color, double amount) {
    const float share = static_cast<float>(amount), rest = 1 - share;
    const auto channel = [&](int shift) { return share * static_cast<float>((color >> shift) & 0xFF) / 255; };
    append({{{rest, 0, 0, channel(16)}, {0, rest, 0, channel(8)}, {0, 0, rest, channel(0)}}});
}

void ColorFilter::adjustBrightness(double amount) {
    const float add = static_cast<float>(amount);
    append({{{1, 0, 0, add}, {0, 1, 0, add}, {0, 0, 1, add}}});
}

void ColorFilter::adjustContrast(double amount) {
    // The addition holds 0.5 in place: for amount 1, 0.5 stays 0.5 and 0.75 becomes 1.
    const float factor = static_cast<float>(amount + 1), add = (1 - factor) / 2;
    append({{{factor, 0, 0, add}, {0, factor, 0, add}, {0, 0, factor, add}}});
}

void ColorFilter::adjustSaturation(double amount) {
    const float own = static_cast<float>(amount + 1), grey = 1 - own;
    const float red = grey * RED, green = grey * GREEN, blue = grey * BLUE;
    // Each row sums to 1, so greys stay as they are.
    append({{{red + own, green, blue, 0}, {red, green + own, blue, 0}, {red, green, blue + own, 0}}});
}

void ColorFilter::reset() {
    _rows = SAME;
}

}
