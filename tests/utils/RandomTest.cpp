/*
 * Compares the generator with std::mt19937 and checks that bounded draws take their limits in
 * either order.
 */
#include "utils/Random.h"

#include <gtest/gtest.h>

#include <random>
#include <set>
#include <string>

TEST(Random, EqualsThePublishedGeneratorFromTheSecondRoundOn) {
    Random random(5489);
    std::mt19937 published(5489);
    EXPECT_NE(random.extractUint(), 3499211612u);
    // With the draw above, these 623 use up the first 624 values; the next is the published
    // generator's first.
    for (int i = 1; i < 624; ++i)
        random.extractUint();
    for (int i = 0; i < 2000; ++i)
        ASSERT_EQ(random.extractUint(), published());

    // Setting the seed already in use doesn't restart the sequence; a different one does.
    random.setSeed(5489);
    EXPECT_EQ(random.extractUint(), published());
    random.setSeed(-1);
    EXPECT_EQ(random.extractUint(), Random(-1).extractUint());
}

TEST(Random, DrawsFromWholeRangesInEitherOrder) {
    std::set<std::int32_t> drawn;
    for (int i = 0; i < 500; ++i)
        drawn.insert(Random::randomizeInt(i % 2 ? 5 : 2, i % 2 ? 2 : 5));
    EXPECT_EQ(drawn, (std::set<std::int32_t>{2, 3, 4, 5}));

    Random random(1);
    EXPECT_EQ(random.extractBoundedUint(7, 7), 7u);
    EXPECT_NE(random.extractBoundedUint(0, 4294967295u), random.extractBoundedUint(4294967295u, 0));
    EXPECT_EQ(Random::randomValueFromArray(std::vector<std::string>()), "");
}
