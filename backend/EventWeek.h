#pragma once

#include "backend/Dates.h"

namespace backend {

// Events come back every week, each time with a new ranking. The data files tell their dates from the
// beginning of the week: "@36" is Tuesday at noon.
class EventWeek {
public:
    static EventWeek at(Time now);
    // The week to which a ranking belongs, or one that never was.
    static EventWeek of(const std::string& ranking);

    Time date(const std::string& hours) const;
    std::string ranking(const std::string& id) const { return id + "-" + std::to_string(_number); }

    auto operator<=>(const EventWeek&) const = default;

private:
    explicit EventWeek(std::int64_t number) : _number(number) {}

    std::int64_t _number;
};

}
