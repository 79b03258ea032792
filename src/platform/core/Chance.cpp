/*
 * Draws numbers from one shared generator, which is seeded from the system at its first use. Each
 * draw moves it on, so after seedChance() the same results need the same order of draws. Ids use a
 * source of their own.
 */
#include "platform/core/Chance.h"

#include <algorithm>

namespace core {

std::mt19937_64& chance() {
    static std::mt19937_64 source(std::random_device{}());
    return source;
}

void seedChance(std::uint64_t seed) {
    chance().seed(seed);
}

std::int32_t randomInteger(std::int32_t a, std::int32_t b) {
    // The distribution requires its lower bound first, so the two are sorted.
    return std::uniform_int_distribution(std::min(a, b), std::max(a, b))(chance());
}

std::string newId() {
    // Drawn from the system, because the shared generator would repeat its ids after the same
    // seed.
    std::random_device source;
    return std::to_string(source()) + "-" + std::to_string(source());
}

double randomReal(double a, double b) {
    const double low = std::min(a, b), high = std::max(a, b);
    // Rounding in the sum could pass the higher bound, so the result is capped there.
    return std::min(low + (high - low) * std::generate_canonical<double, 53>(chance()), high);
}

}
