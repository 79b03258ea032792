#pragma once

#include <concepts>
#include <functional>
#include <string>
#include <string_view>

namespace tween {

/// Share of the way for a share of the time. Starts at 0 and ends at 1; between them it may leave that range.
///
/// Given by name: "linear", or a kind with a direction, such as "sineIn", "quadOut", "expoInOut", "backOut".
/// The frame clock's short names serve too: "easeIn", "easeOut", "easeOutBack" … An unknown name is traced
/// and runs linear.
class Ease {
public:
    Ease(const char* name) : Ease(std::string_view(name)) {}
    Ease(const std::string& name) : Ease(std::string_view(name)) {}
    Ease(std::string_view name);
    template <std::invocable<double> Curve>
    Ease(Curve curve) : _curve(std::move(curve)) {}

    double operator()(double time) const { return _curve(time); }

private:
    std::function<double(double)> _curve;
};

constexpr double OVERSHOOT = 1.70158;

Ease backIn(double overshoot = OVERSHOOT);
Ease backOut(double overshoot = OVERSHOOT);

}
