#pragma once

#include "backend/Api.h"
#include "backend/Crypto.h"
#include "tests/Folders.h"

#include <filesystem>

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
struct SampleBackEnd {
    explicit SampleBackEnd(const std::filesystem::path& playersGame = {})
        : settings(SOURCE / "backend" / "vesparon-backend.json", playersGame) {}

    TemporaryFolder folder;
    backend::Time now = backend::fromIsoTime("2024-05-01T10:00:00Z");
    backend::Settings settings;
    backend::DataFiles files{SOURCE / "content" / "data"};
    backend::Catalogue catalogue{files};
    backend::Database database{folder.path / "backend.sqlite"};
    backend::World world{settings, database, catalogue, [this] { return now; }};
    backend::Api api{world};
};
