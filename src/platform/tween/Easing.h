#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace tween {

/// Share of the way for a share of the time. Starts at 0 and ends at 1; between them it may leave that range.
using Ease = std::function<double(double)>;

constexpr double OVERSHOOT = 1.70158;

/// By name: "linear", or a kind with a direction, such as "sineIn", "quadOut", "expoInOut", "backOut".
/// The frame clock's short names serve too: "easeIn", "easeOut", "easeOutBack" … An unknown name is traced
/// and runs linear.
const Ease& easing(std::string_view name);
void registerEase(const std::string& name, Ease ease);

Ease backIn(double overshoot = OVERSHOOT);
Ease backOut(double overshoot = OVERSHOOT);

}
