#pragma once

#include "Player.h"
#include "backend/Api.h"
#include "tests/Folders.h"

#include <filesystem>
#include <gmock/gmock.h>

// Gone with everything in it at the end of the test.
class TemporaryFolder {
public:
    TemporaryFolder() { std::filesystem::create_directories(path); }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }

    const std::filesystem::path path =
        std::filesystem::temp_directory_path() / ("backend-" + backend::randomId());
};

inline const std::filesystem::path SOURCE = folders::source();

// A back end on the sample data, whose clock the test sets.
class BackendTest : public testing::Test {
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

    TemporaryFolder folder;
    backend::Time now = backend::fromIsoTime("2024-05-01T10:00:00Z");
    backend::Settings settings{SOURCE / "backend" / "vesparon-backend.json"};
    backend::DataFiles files{SOURCE / "content" / "data"};
    backend::Catalogue catalogue{files};
    backend::Database database{folder.path / "backend.sqlite"};
    backend::World world{settings, database, catalogue, [this] { return now; }};
    backend::Api api{world};
};
