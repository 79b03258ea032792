#pragma once

#include <cstdint>
#include <string>

namespace backend {

// Seconds since 1970. Days and event dates follow the wall clock at UTC+2, whatever this machine shows.
using Time = std::int64_t;

std::string isoTime(Time time);              // "2024-05-01T10:00:00Z"
Time fromIsoTime(const std::string& text);   // 0 when it is none
std::string wallClock(Time time);            // "2024-05-01 12:00:00"
Time fromWallClock(const std::string& text); // 0 when it is none
std::int64_t dayOf(Time time);

}
