#pragma once

#include "Player.h"
#include "SampleBackEnd.h"

#include <gmock/gmock.h>

// A back end on the sample data, and players who ask it.
class BackendTest : public testing::Test, protected SampleBackEnd {
protected:
    using Json = backend::Json;

    Player newPlayer() {
        return Player([this](const auto&... fields) { return api.answer(fields...); });
    }

    Player startedPlayer() {
        Player player = newPlayer();
        player.start();
        return player;
    }

    // An event's ranking has another name in each week.
    std::string thisWeeks(const std::string& ranking) const {
        return backend::EventWeek::at(now).ranking(ranking);
    }

    static constexpr backend::Time HOUR = 3600;
    static constexpr backend::Time DAY = 24 * HOUR;
};
