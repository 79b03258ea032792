/*
 * Turns a written date into milliseconds since 1970. parseDate asks a Reader for the parts in the
 * order of the text and fills a tm with them. The Reader remembers a failure, so the steps between
 * need no checks of their own and one question at the end decides. Only then do timegm or mktime
 * count the seconds.
 */
#include "platform/runtime/Dates.h"

#include <chrono>
#include <cmath>
#include <ctime>
#include <limits>
#include <optional>

namespace runtime {

namespace {

/// Takes a date apart from the left. After the first thing that doesn't fit it stays failed.
class Reader {
public:
    explicit Reader(std::string_view text) : _rest(text) {}

    int digits(std::size_t count) {
        int number = 0;
        for (std::size_t i = 0; i < count; ++i) {
            if (i >= _rest.size() || _rest[i] < '0' || _rest[i] > '9') {
                _failed = true;
                return 0;
            }
            number = number * 10 + (_rest[i] - '0');
        }
        _rest.remove_prefix(count);
        return number;
    }
    /// The next letter when it is one of these, else 0.
    char take(std::string_view letters) {
        // A missing letter is no failure here, which lets parseDate try optional parts; need()
        // makes it one.
        if (_rest.empty() || letters.find(_rest.front()) == std::string_view::npos) return 0;
        const char letter = _rest.front();
        _rest.remove_prefix(1);
        return letter;
    }
    void need(char letter) { _failed |= !take({&letter, 1}); }
    double fraction() {
        double value = 0, place = 0.1;
        // Each digit weighs a tenth of the one before: "25" gives 0.2 + 0.05.
        for (; !_rest.empty() && _rest.front() >= '0' && _rest.front() <= '9'; place /= 10)
            value += digits(1) * place;
        return value;
    }
    bool isAtEnd() const { return !_failed && _rest.empty(); }

private:
    std::string_view _rest;
    bool _failed = false;
};

}

double parseDate(std::string_view text) {
    constexpr double UNREADABLE = std::numeric_limits<double>::quiet_NaN();
    Reader reader(text);
    std::tm parts{};
    // A tm counts years from 1900 and months from 0.
    parts.tm_year = reader.digits(4) - 1900;
    const char separator = reader.take("-/");
    if (!separator) return UNREADABLE;
    parts.tm_mon = reader.digits(2) - 1;
    // The same separator again: "2024-05/01" is refused.
    reader.need(separator);
    parts.tm_mday = reader.digits(2);

    double milliseconds = 0;
    if (reader.take("T ")) {
        parts.tm_hour = reader.digits(2);
        reader.need(':');
        parts.tm_min = reader.digits(2);
        if (reader.take(":")) parts.tm_sec = reader.digits(2);
        // The small addition keeps floor from losing a millisecond when the product lands just
        // below a whole number. Further digits are cut off: ".1239" gives 123.
        if (reader.take(".")) milliseconds = std::floor(reader.fraction() * 1000 + 1e-6);
    }
    std::optional<int> zone; // minutes east of Greenwich
    if (reader.take("Z")) {
        zone = 0;
    } else if (const char sign = reader.take("+-")) {
        const int hours = reader.digits(2);
        reader.need(':');
        // "+02:00" gives 120, "-05:30" gives -330.
        zone = (hours * 60 + reader.digits(2)) * (sign == '-' ? -1 : 1);
    }

    const std::chrono::year_month_day day(std::chrono::year(parts.tm_year + 1900),
                                          std::chrono::month(static_cast<unsigned>(parts.tm_mon + 1)),
                                          std::chrono::day(static_cast<unsigned>(parts.tm_mday)));
    // Checked before the conversion, since timegm and mktime would quietly turn February 30 into a
    // day in March.
    if (!reader.isAtEnd() || !day.ok() || parts.tm_hour > 23 || parts.tm_min > 59 || parts.tm_sec > 59)
        return UNREADABLE;
    // Leaves it to mktime to find out whether summer time holds on that day.
    parts.tm_isdst = -1;
    // timegm reads the parts as UTC, so the zone's lead is taken off: 18:00 at +02:00 is 18:00
    // less 7200 seconds, 16:00 UTC.
    const std::time_t seconds = zone ? timegm(&parts) - *zone * 60 : mktime(&parts);
    return static_cast<double>(seconds) * 1000 + milliseconds;
}

}
