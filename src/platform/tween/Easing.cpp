/*
 * Turns a share of the time into a share of the way through curves kept in a table of names. Each
 * kind enters the table in its In form, from which reversed and bothWays derive the other two
 * directions. The table is built at the first look-up by name, and an Ease copies its curve out of
 * it. The back curves can also be made directly, with another overshoot.
 */
#include "platform/tween/Easing.h"

#include "platform/core/Trace.h"

#include <cmath>
#include <map>
#include <numbers>

namespace tween {

namespace {

using Slope = std::function<double(double)>;
using Slopes = std::map<std::string, Slope, std::less<>>;

constexpr double PI = std::numbers::pi;

double linear(double p) {
    return p;
}

Slope power(int exponent) {
    return [exponent](double p) { return std::pow(p, exponent); };
}

double sineIn(double p) {
    return 1 - std::cos(p * PI / 2);
}

double expoIn(double p) {
    return p <= 0 ? 0 : std::exp2(10 * (p - 1));
}

double elasticIn(double p) {
    constexpr double PERIOD = 0.3;
    if (p <= 0 || p >= 1) return p;
    return -std::exp2(10 * (p - 1)) * std::sin((p - 1 - PERIOD / 4) * 2 * PI / PERIOD);
}

// Parabolas that meet at 1: HEIGHT is WIDTH squared, so the first reaches 1 at p = 1 / WIDTH,
// where arc(1.5, 0.75) takes over with 0.25 + 0.75.
double bounceOut(double p) {
    constexpr double HEIGHT = 7.5625, WIDTH = 2.75;
    const auto arc = [&](double middle, double floor) {
        return HEIGHT * (p - middle / WIDTH) * (p - middle / WIDTH) + floor;
    };
    if (p < 1 / WIDTH) return HEIGHT * p * p;
    if (p < 2 / WIDTH) return arc(1.5, 0.75);
    if (p < 2.5 / WIDTH) return arc(2.25, 0.9375);
    return arc(2.625, 0.984375);
}

Slope reversed(Slope in) {
    return [in = std::move(in)](double p) { return 1 - in(1 - p); };
}

Slope bothWays(Slope in) {
    // With the quad curve, 0.25 gives 0.5 * 0.5 / 2 = 0.125 and 0.75 gives 1 - 0.125 = 0.875.
    return [in = std::move(in)](double p) { return p < 0.5 ? in(2 * p) / 2 : 1 - in(2 - 2 * p) / 2; };
}

Slopes makeTable() {
    Slopes table{{"linear", linear}};
    const std::pair<const char*, Slope> kinds[] = {
        {"sine", sineIn},
        {"quad", power(2)},
        {"cubic", power(3)},
        {"strong", power(5)},
        {"expo", expoIn},
        {"back", backIn()},
        {"bounce", reversed(bounceOut)},
        {"elastic", elasticIn},
    };
    for (const auto& [kind, in] : kinds) {
        const std::string name = kind;
        table[name + "In"] = in;
        table[name + "Out"] = reversed(in);
        table[name + "InOut"] = bothWays(in);
    }

    const std::pair<const char*, const char*> shortNames[] = {
        {"easeIn", "cubicIn"},
        {"easeOut", "cubicOut"},
        {"easeInBack", "backIn"},
        {"easeOutBack", "backOut"},
        {"easeOutBounce", "bounceOut"},
        {"easeOutElastic", "elasticOut"},
        {"easeInOutElastic", "elasticInOut"},
    };
    // A full name that is missing from the table would be inserted here as an empty function,
    // which throws when called.
    for (const auto& [shortName, name] : shortNames)
        table[shortName] = table[name];
    return table;
}

const Slopes& table() {
    // makeTable must not create an Ease by name, as that would enter this initialisation again.
    static const auto easings = makeTable();
    return easings;
}

}

Ease::Ease(std::string_view name) {
    const auto found = table().find(name);
    if (found == table().end()) core::trace("There is no easing \"" + std::string(name) + "\"");
    _curve = found == table().end() ? linear : found->second;
}

Ease backIn(double overshoot) {
    // Below 0 until p = overshoot / (overshoot + 1), by default about 0.63; at 0.5 it is about
    // -0.088.
    return [overshoot](double p) { return p * p * ((overshoot + 1) * p - overshoot); };
}

Ease backOut(double overshoot) {
    return reversed(backIn(overshoot));
}

}
