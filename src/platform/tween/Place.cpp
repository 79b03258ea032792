/*
 * Reads a moment from text and resolves it against a timeline's end, but not before 0: with an end
 * of 2, "-=0.5" gives 1.5 and "-=3" gives 0.
 */
#include "platform/tween/Place.h"

#include "platform/core/Core.h"

namespace tween {

Place::Place(std::string_view text)
    : _seconds(text.size() > 2 ? readNumber(text.substr(2)) : NAN), _isRelative(true) {
    if (text.starts_with("-="))
        _seconds = -_seconds;
    else if (!text.starts_with("+="))
        _seconds = NAN;
    if (!std::isfinite(_seconds)) throw Error("A timeline has no place \"" + std::string(text) + "\"");
}

double Place::from(double end) const {
    return std::max(0.0, _isRelative ? end + _seconds : _seconds);
}

}
