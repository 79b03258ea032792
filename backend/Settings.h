#pragma once

#include "backend/Json.h"

#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <string>

namespace backend {

Json readJsonFile(const std::filesystem::path& file);
// Its "basedOn" names another one, of which it tells the differences.
Json readShowGame(const std::filesystem::path& file);

// Of an option or a setting, from 0 on. Throws what names it when the text is anything else.
int wholeNumber(const std::string& name, const std::string& text, int most);
inline constexpr int LAST_PORT = 65535;

// Makes the game's requests fail or wait, to try its spinner and its popups.
struct Trial {
    std::string code;       // the error answered; none: the request is carried out
    std::int64_t delay = 0; // milliseconds
};

// The settings file. All but the trials are read once.
class Settings {
public:
    explicit Settings(std::filesystem::path file, const std::filesystem::path& showGameFile = {});

    const int port;
    const std::string signingKey;
    const Json start;    // what a new save game holds: "coins", "premium" and "rewards"
    const Json players;  // made-up players, so that versus events are never empty
    const Json showGame; // a finished save game that every new account gets, or null

    // The next trial for this action. The file may be changed while the program runs.
    std::optional<Trial> trial(const std::string& controller, const std::string& action);

private:
    Settings(std::filesystem::path file, const std::filesystem::path& showGameFile, const Json& values);
    void readTrials();

    const std::filesystem::path _file;
    std::mutex _mutex;
    std::filesystem::file_time_type _trialsChanged;
    Json _trials;
    std::map<std::size_t, std::int64_t> _uses;
};

}
