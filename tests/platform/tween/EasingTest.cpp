/*
 * Looks easing curves up by name and compares them with known values at a quarter and at half of
 * the way, and with 0 and 1 at the ends.
 */
#include "platform/tween/Easing.h"

#include "platform/core/Core.h"

#include <gtest/gtest.h>

TEST(EasingTest, CurvesRunFromStartToEndAsTheirNamesSay) {
    const struct {
        const char* name;
        double atQuarter, atHalf;
    } CASES[] = {
        {"linear", 0.25, 0.5},        {"sineIn", 0.0761, 0.2929},      {"quadOut", 0.4375, 0.75},
        {"cubicIn", 0.0156, 0.125},   {"strongOut", 0.7627, 0.9688},   {"expoInOut", 0.0156, 0.5},
        {"backIn", -0.0641, -0.0877}, {"bounceOut", 0.4727, 0.7656},   {"elasticOut", 0.9116, 1.0156},
        {"easeOut", 0.5781, 0.875},   {"easeOutBack", 0.8174, 1.0877},
    };
    for (const auto& expected : CASES) {
        SCOPED_TRACE(expected.name);
        const tween::Ease ease = expected.name;
        EXPECT_NEAR(ease(0), 0, 1e-9);
        EXPECT_NEAR(ease(0.25), expected.atQuarter, 1e-3);
        EXPECT_NEAR(ease(0.5), expected.atHalf, 1e-3);
        EXPECT_NEAR(ease(1), 1, 1e-9);
    }
}

TEST(EasingTest, UnknownNamesRunLinear) {
    core::setTracing(false);
    EXPECT_EQ(tween::Ease("sidewards")(0.3), 0.3);
    core::setTracing(true);
}
