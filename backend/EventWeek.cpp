/*
 * Numbers weeks from the first Monday of 1970, reads the number back from a ranking's name, and
 * adds hours to a week's beginning.
 */
#include "backend/EventWeek.h"

#include <charconv>

namespace backend {
namespace {

constexpr std::int64_t DAYS = 7;
constexpr Time HOUR = 60 * 60;
const Time FIRST_MONDAY = fromWallClock("1970-01-05 00:00:00");

}

EventWeek EventWeek::at(Time now) {
    return EventWeek((dayOf(now) - dayOf(FIRST_MONDAY)) / DAYS);
}

EventWeek EventWeek::of(const std::string& ranking) {
    constexpr std::int64_t LATEST = 1'000'000; // players name weeks, too
    std::int64_t number = -1;
    const char* end = ranking.data() + ranking.size();
    // Without a '-', npos + 1 wraps to 0 and the whole name is read.
    const char* start = ranking.data() + ranking.rfind('-') + 1;
    // "cup-12" gives 12; "cup-12a" and "cup-" give -1.
    if (std::from_chars(start, end, number).ptr != end || number > LATEST) number = -1;
    return EventWeek(number);
}

Time EventWeek::date(const std::string& hours) const {
    const Time monday = FIRST_MONDAY + _number * DAYS * 24 * HOUR;
    return monday + static_cast<Time>(std::stod(hours.substr(1)) * HOUR);
}

}
