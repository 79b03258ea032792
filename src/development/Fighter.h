#pragma once

#include "platform/core/Core.h"

namespace development {

/// Plays the player's side of every battle that comes up.
class Fighter {
public:
    /// The level is that of the computer player, 0 to 4.
    explicit Fighter(int level) : _level(level) {}

    /// Called in each frame.
    void advance();

private:
    int _level;
    std::weak_ptr<Object> _battle; // the last one
};

}
