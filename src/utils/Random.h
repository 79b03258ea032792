#pragma once

#include <array>
#include <cstdint>
#include <vector>

/// The generator that fills the board. Its first 624 draws are the tempered seeding words themselves; from
/// the next one on it equals the published MT19937, which therefore can't stand in for it.
class Random {
public:
    explicit Random(std::int32_t seed);

    // The shared generator, seeded from the clock. Tests may seed it.
    static Random& shared();
    /// Both bounds included, in either order.
    static std::int32_t randomizeInt(std::int32_t min, std::int32_t max);
    /// From 0 on and below 1.
    static double randomNumber() { return shared().extractNumber(); }
    /// An empty list gives an empty value.
    template <class T>
    static T randomValueFromArray(const std::vector<T>& values) {
        return values.empty() ? T() : values[randomizeInt(0, static_cast<std::int32_t>(values.size()) - 1)];
    }

    std::int32_t seed() const { return _seed; }
    /// The current seed changes nothing.
    void setSeed(std::int32_t seed);

    double extractNumber();
    std::uint32_t extractUint();
    std::uint32_t extractBoundedUint(std::uint32_t min, std::uint32_t max);

private:
    static constexpr std::size_t SIZE = 624;

    void fill();

    std::array<std::uint32_t, SIZE> _words;
    std::size_t _next = 0;
    std::int32_t _seed;
};
