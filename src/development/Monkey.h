#pragma once

#include "development/Fighter.h"
#include "localbackend/LocalBackend.h"

#include <random>

namespace development {

/// Plays without sense: presses whatever can be pressed, swipes, goes back, leaves the game for
/// hours, loses the network and kills the back end. Only its battles are played to their end. It finds what
/// nobody thought of.
class Monkey {
public:
    /// Without a back end of its own it leaves the one of the settings alone.
    Monkey(unsigned seed, LocalBackend* backend) : _chance(seed), _backend(backend) {}

    /// Throws an Error when presses have changed nothing for so long that a player would be stuck.
    void advance(double seconds);

private:
    void act();
    void press();
    void swipe();
    void goBack();
    /// 0 up to below the limit.
    int pick(int limit) { return std::uniform_int_distribution<>(0, limit - 1)(_chance); }

    std::minstd_rand _chance;
    LocalBackend* _backend;
    Fighter _fighter{2};
    std::string _seen;                                          // what could be pressed last
    double _untilNext = 0, _sinceChange = 0, _untilNetwork = 0; // seconds
};

}
