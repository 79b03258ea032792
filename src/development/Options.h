#pragma once

#include "platform/core/Core.h"

#include <deque>
#include <limits>
#include <optional>

namespace development {

/// What the program was asked to do: its command line.
class Options {
public:
    /// One finger, from the first to the last point. Seconds and stage coordinates.
    struct Touch {
        double time;
        Point from, to;
    };
    struct Step {
        enum Kind { TAP, TYPE, NETWORK, AWAY } kind;
        std::string text; // on the control, or its class; what is typed; "on" or "off"; hours
    };
    struct Press {
        double time;
        std::string key; // as the system calls it
    };
    struct Shot {
        std::string file;
        double time = std::numeric_limits<double>::infinity(); // at the end
    };

    /// Throws an Error that says in one line what is wrong.
    explicit Options(const std::vector<std::string>& arguments);
    static std::string help();

    bool wantsHelp = false;
    bool isOffscreen = false, isDebugger = false;
    int width = 640, height = 1136;
    std::string storageFolder;
    std::string open;
    std::string player;
    std::optional<double> time; // milliseconds since 1970
    std::string store;          // how it answers; none is empty
    Table parameters;
    std::deque<Step> steps;    // before all times begin to count
    std::optional<int> monkey; // its seed
    bool wantsControls = false;
    std::vector<Touch> touches;
    std::vector<Press> presses;
    std::optional<double> runSeconds;
    std::vector<Shot> shots;
};

}
