/*
 * Starts the back end as a child process and points the game's settings at it. The constructor
 * builds the command, starts it with a log file and waits until the log names the port; only then
 * can the addresses be written, so whatever needs them has to read the settings later.
 */
#include "development/LocalBackend.h"

#include "platform/runtime/Settings.h"

#include <SDL2/SDL.h>

#include <filesystem>
#include <fstream>

#include <unistd.h>

namespace development {

namespace fs = std::filesystem;

bool LocalBackend::isWanted() {
    return !isTrue(runtime::Settings::get("KESTROVA_URL"));
}

LocalBackend::LocalBackend(const runtime::Application& application, const std::string& player) {
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
    const fs::path storage = fs::path(application.options().storageFolder) / "backend";
    fs::create_directories(storage);
    const std::string log = storage / "log.txt";
    // Resolved first, since parent_path() merely cuts off the last name: /games/app gives
    // /games/server.
    const std::string data =
        fs::weakly_canonical(application.options().applicationFolder).parent_path() / "server";
    std::vector<std::string> command{folder.get() + std::string("vesparon-backend"),
                                     "--port",
                                     "0",
                                     "--parent-pid",
                                     std::to_string(getpid()),
                                     "--data",
                                     data,
                                     "--storage",
                                     storage};
    // An empty name and "new" both leave out the prepared game.
    if (!player.empty() && player != NEW_PLAYER)
        command.insert(command.end(), {"--show-game", folder.get() + ("players/" + player + ".json")});
    _process = std::make_unique<runtime::ChildProcess>(command, log);

    const std::string address = "http://127.0.0.1:" + waitForPort(log);
    runtime::Settings::set("KESTROVA_URL", address);
    runtime::Settings::set("APP_CONFIG_PROD_URL", address + "/config_1_3_2.json");
    runtime::Settings::set("FALLBACK_ASSETS_URL", address + "/fallback/");
}

std::string LocalBackend::waitForPort(const std::string& log) {
    constexpr std::string_view SIGN = "listening on ";
    constexpr int LONGEST_WAIT = 10'000, PAUSE = 5; // milliseconds

    std::string line;
    for (int waited = 0; waited < LONGEST_WAIT; waited += PAUSE) {
        // Asked before the log is read, so that what the process wrote just before its end is
        // still seen.
        const bool isRunning = _process->isRunning();
        std::ifstream file(log);
        // Only a whole line counts: the last digits may still be missing.
        if (std::getline(file, line) && !file.eof() && line.starts_with(SIGN))
            return line.substr(SIGN.size());
        if (!isRunning) break;
        usleep(PAUSE * 1000);
    }
    // Reached after 2000 pauses of 5 milliseconds, or sooner if the process has ended. The log's
    // first line may tell why.
    throw Error("The local back end did not start. " + line);
}

}
