#pragma once

#include "backend/Catalogue.h"
#include "backend/Database.h"
#include "backend/Settings.h"

#include <functional>
#include <random>

namespace backend {

// What the rules work with. They use it inside a transaction, so one after another.
struct World {
    Settings& settings;
    Database& database;
    const Catalogue& catalogue;
    std::function<Time()> now;
    std::mt19937_64 random{std::random_device()()};

    std::int64_t draw(std::int64_t least, std::int64_t most) {
        return std::uniform_int_distribution(least, most)(random);
    }
};

}
