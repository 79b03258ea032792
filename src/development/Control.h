#pragma once

#include "platform/core/Core.h"

#include <optional>

namespace development {

/// Something on the stage that a player can press.
struct Control {
    std::string name;               // of its class
    std::vector<std::string> texts; // that stand on it
    Point place;                    // where a finger reaches it
};

/// In the order in which they are drawn.
std::vector<Control> controlsOnStage();
/// By a text that stands on it or by its class, the second one with "NAME#2". Without a whole text that reads
/// like it, the first that holds it.
std::optional<Control> findControl(const std::string& wanted);
/// One line for each control.
std::string describe(const std::vector<Control>& controls);

}
