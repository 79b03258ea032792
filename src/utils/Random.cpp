/*
 * Draws random numbers from a ring of 624 words that a seed fills. Each draw returns one word,
 * mixed once more, and puts its successor in the same slot, so the ring is renewed step by step.
 * The static helpers draw from the shared generator and therefore advance one common sequence.
 */
#include "utils/Random.h"

#include "platform/runtime/Clock.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr std::size_t SHIFT = 397;
constexpr std::uint32_t UPPER = 0x80000000, LOWER = 0x7FFFFFFF, TWIST = 0x9908B0DF;

}

Random::Random(std::int32_t seed) : _seed(seed) {
    fill();
}

Random& Random::shared() {
    static Random generator(static_cast<std::int32_t>(
        static_cast<std::uint32_t>(static_cast<std::uint64_t>(runtime::Clock::now())) ^
        static_cast<std::uint32_t>(runtime::Clock::ticks())));
    return generator;
}

std::int32_t Random::randomizeInt(std::int32_t min, std::int32_t max) {
    // Doubles, because the span of the full range, 2^32, doesn't fit into 32 bits.
    const double low = std::min(min, max), high = std::max(min, max);
    // For 1 to 6, a draw of 0.5 gives floor(0.5 * 6 + 1) = 4.
    return static_cast<std::int32_t>(std::floor(randomNumber() * (1 + high - low) + low));
}

void Random::setSeed(std::int32_t seed) {
    if (_seed == seed) return;
    _seed = seed;
    fill();
}

void Random::fill() {
    _words[0] = static_cast<std::uint32_t>(_seed);
    for (std::uint32_t i = 1; i < SIZE; ++i)
        _words[i] = 1812433253u * (_words[i - 1] ^ (_words[i - 1] >> 30)) + i;
    _next = 0;
}

std::uint32_t Random::extractUint() {
    // After slot 623 the next is 0.
    const std::size_t i = std::exchange(_next, (_next + 1) % SIZE);
    std::uint32_t word = _words[i];
    const std::uint32_t mixed = (word & UPPER) | (_words[_next] & LOWER);
    // Replaces the slot only after its old word was read for the result.
    _words[i] = _words[(i + SHIFT) % SIZE] ^ (mixed >> 1) ^ (mixed & 1 ? TWIST : 0);

    word ^= word >> 11;
    word ^= (word << 7) & 0x9D2C5680;
    word ^= (word << 15) & 0xEFC60000;
    return word ^ (word >> 18);
}

double Random::extractNumber() {
    return extractUint() / 4294967296.0;
}

std::uint32_t Random::extractBoundedUint(std::uint32_t min, std::uint32_t max) {
    if (min > max) std::swap(min, max);
    const std::uint32_t count = max - min + 1; // 0 stands for all 2^32
    // For 3 to 5 the count is 3, and a draw of 7 gives 7 % 3 + 3 = 4.
    return count ? extractUint() % count + min : extractUint();
}
