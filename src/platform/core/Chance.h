#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <random>
#include <string>
#include <vector>

namespace core {

/// The device's source of chance, for everything but the gems of the board. Shuffles take it as it is.
std::mt19937_64& chance();
/// The same draws from here on, for tests.
void seedChance(std::uint64_t seed);

/// A whole number between the bounds, both included, in either order.
std::int32_t randomInteger(std::int32_t a, std::int32_t b);
/// A real number from the lower bound on and below the higher one.
double randomReal(double a = 0, double b = 1);
/// A text that nobody has drawn before, whatever the seed.
std::string newId();
/// So many elements of the list, each as likely as any other, in their order. All when it has no more.
template <class T>
std::vector<T> randomPart(const std::vector<T>& list, int number) {
    std::vector<T> drawn;
    std::ranges::sample(list, std::back_inserter(drawn), std::max(0, number), chance());
    return drawn;
}

}
