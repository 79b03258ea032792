#pragma once

#include "backend/rules/Users.h"

namespace backend {

// The signed requests by which the game changes a player's state.
class Api {
public:
    explicit Api(World& world) : _world(world) {}

    // Answers with the text to send back, or with nothing when the signature is wrong. Safe to call from
    // several threads: what a request changes is stored before its answer is there.
    std::optional<std::string> answer(const std::string& data, const std::string& hash,
                                      const std::string& socialToken);
    Time now() const { return _world.now(); }

private:
    std::string perform(const Call& call);

    World& _world;
};

}
