/*
 * Turns seconds since 1970 into text and back, as UTC or as a wall clock fixed two hours ahead of
 * it.
 */
#include "backend/Dates.h"

#include <ctime>

namespace backend {
namespace {

constexpr Time ZONE = 2 * 60 * 60;
constexpr Time DAY = 24 * 60 * 60;
constexpr char ISO[] = "%Y-%m-%dT%H:%M:%SZ";
constexpr char WALL_CLOCK[] = "%Y-%m-%d %H:%M:%S";

std::string write(Time time, const char* form) {
    const std::time_t seconds = time;
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[40];
    return {text, std::strftime(text, sizeof text, form, &parts)};
}

Time read(const std::string& text, const char* form) {
    std::tm parts{};
    return strptime(text.c_str(), form, &parts) ? timegm(&parts) : 0;
}

}

std::string isoTime(Time time) {
    return write(time, ISO);
}

Time fromIsoTime(const std::string& text) {
    return read(text, ISO);
}

std::string wallClock(Time time) {
    return write(time + ZONE, WALL_CLOCK);
}

Time fromWallClock(const std::string& text) {
    const Time time = read(text, WALL_CLOCK);
    // 0 stands for unreadable text and mustn't be shifted, or it would come out as -7200.
    return time ? time - ZONE : 0;
}

std::int64_t dayOf(Time time) {
    // Days change at 22:00 UTC: 79200 + 7200 is 86400, already day 1.
    return (time + ZONE) / DAY;
}

}
