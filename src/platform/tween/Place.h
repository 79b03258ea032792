#pragma once

#include <string_view>
#include <type_traits>

namespace tween {

/// A moment in a timeline: seconds from its start, or counted from the end of what it holds so far, as "+=0",
/// "+=0.5" or "-=0.1".
class Place {
public:
    template <class Number>
    requires std::is_arithmetic_v<Number> Place(Number seconds) : _seconds(seconds) {}
    Place(const char* text) : Place(std::string_view(text)) {}
    /// Throws an Error for any other text.
    Place(std::string_view text);

    double from(double end) const;

private:
    double _seconds;
    bool _isRelative = false;
};

}
