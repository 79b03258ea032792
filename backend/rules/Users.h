#pragma once

#include "backend/Params.h"
#include "backend/World.h"

namespace backend {

// One request, once its signature is found right.
struct Call {
    std::string controller;
    std::string action;
    std::string token;       // the session's, or none
    std::string socialToken; // stands for a social network's identity
    Json params;
};

// The account behind a session; refuses an unknown one.
std::int64_t accountOf(World& world, const std::string& token);

// These work without a session. Each runs its own transactions: hashing a password takes a while, and nobody
// else should wait for it.
std::string newAnonymousUser(World& world, const Call& call);
std::string login(World& world, const Call& call);
std::string registerUser(World& world, const Call& call);

std::string me(World& world, std::int64_t account, const Params& params);
std::string setDisplayName(World& world, std::int64_t account, const Params& params);

}
