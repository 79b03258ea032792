#pragma once

#include "platform/core/Core.h"
#include "platform/runtime/Clock.h"

/// Tells developers how long something took: BenchmarkUtil loading("LOAD MODEL"); … loading.end();
/// The game has no use for this so far; it uses the measures in bench/.
class BenchmarkUtil {
public:
    explicit BenchmarkUtil(std::string name) : _name(std::move(name)) {}
    void end() const {
        trace("TIEMPO TRANSCURRIDO [" + _name + "] " + std::to_string(runtime::Clock::ticks() - _start));
    }

private:
    std::string _name;
    std::int64_t _start = runtime::Clock::ticks();
};
