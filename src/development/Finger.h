#pragma once

#include "platform/runtime/Stage.h"

namespace development {

constexpr double TAP_SECONDS = 0.08; // from down to up

enum class FingerMove { DOWN, MOVE, UP };

/// Reaches the game as the system's own events do. The place is on the stage.
void moveFinger(FingerMove move, Point place, int finger = 0);
/// The key as the system calls it, such as "Escape" or "F1".
void pressKey(const std::string& name);
/// Character by character.
void typeText(const std::string& text);
/// Puts the game into the background, and comes back. No frame comes between.
void leaveFor(double seconds);

}
