#pragma once

#include "platform/core/Core.h"

#include <functional>
#include <map>
#include <string>

namespace demos {

/// Shows a piece of the game by itself: `vesparon-demos --open ID --param key=value`.
/// A demonstration stands in a file of its own, which ends with its entry:
///
///     static const demos::Demo DEMO("tween", "every easing as a moving dot", [](const Table& parameters) { …
///     });
class Demo {
public:
    using Show = std::function<void(const Table& parameters)>;
    Demo(const std::string& id, const std::string& description, Show show) {
        all()[id] = this;
        _description = description;
        _show = std::move(show);
    }

    /// Throws an Error about a parameter that its description doesn't name.
    void show(const Table& parameters) const {
        for (const auto& [key, value] : parameters)
            if (key != "language" && _description.find(key + "=") == std::string::npos)
                throw Error("--param: \"" + key + "\" isn't read here, but " + _description);
        _show(parameters);
    }
    const std::string& description() const { return _description; }

    static std::map<std::string, const Demo*>& all() {
        static std::map<std::string, const Demo*> demos;
        return demos;
    }

private:
    std::string _description;
    Show _show;
};

}
