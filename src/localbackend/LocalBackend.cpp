/*
 * Runs the back end as a child process and points the game's settings at it. The constructor
 * builds the command, writes the clock file, starts the child and waits for the line that names
 * its port. From then on a timer restarts a child that has ended, and the game's clock calls back
 * to have the file rewritten.
 */
#include "localbackend/LocalBackend.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Settings.h"

#include <SDL2/SDL.h>

#include <cmath>
#include <filesystem>

#include <unistd.h>

namespace fs = std::filesystem;

namespace {

constexpr int LONGEST_START = 30'000, WATCH = 250; // milliseconds
constexpr std::string_view PORT_FOLLOWS = "listening on ";

}

bool LocalBackend::isWanted() {
    return !isTrue(runtime::Settings::get("KESTROVA_URL"));
}

LocalBackend::LocalBackend(const runtime::Application& application, const std::string& player,
                           const std::string& seed) {
    // SDL leaves this string to the caller, who must release it with SDL_free.
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
    const fs::path storage = fs::path(application.options().storageFolder) / "backend";
    const fs::path data =
        fs::weakly_canonical(application.options().applicationFolder).parent_path() / "server";
    _command = {folder.get() + std::string("vesparon-backend"),
                "--parent-pid",
                std::to_string(getpid()),
                "--data",
                data,
                "--storage",
                storage,
                "--clock",
                storage / "clock"};
    if (!player.empty() && player != NEW_PLAYER)
        _command.insert(_command.end(), {"--show-game", folder.get() + ("players/" + player + ".json")});
    if (!seed.empty()) _command.insert(_command.end(), {"--seed", seed});

    // The stream creates no folders, and the child's command names the clock file, so folder and
    // file come before the first start.
    fs::create_directories(storage);
    _clock.open(storage / "clock", std::ios::binary);
    shareTime();

    start("0");
    const std::string line = _process->readLine(LONGEST_START);
    if (!line.starts_with(PORT_FOLLOWS)) throw Error("The local back end did not start. " + line);
    const std::string port = line.substr(PORT_FOLLOWS.size()), address = "http://127.0.0.1:" + port;
    runtime::Settings::set("KESTROVA_URL", address);
    runtime::Settings::set("IS_BACKEND_LOCAL", true);
    runtime::Settings::set("APP_CONFIG_PROD_URL", address + "/config_1_3_2.json");
    runtime::Settings::set("FALLBACK_ASSETS_URL", address + "/fallback/");

    // The game keeps the address.
    const auto restart = [this, port] {
        // Unlike the first start, nothing waits for the child's line here, so the port may answer
        // only a little later.
        if (!_process->isRunning()) start(port);
    };
    _watch = make<runtime::Timer>(WATCH, restart, runtime::Timer::Mode::REPEATING);
    _watch->start();
    runtime::Clock::setFollower([this] { shareTime(); });
}

LocalBackend::~LocalBackend() {
    // The follower holds a pointer to this object, so an empty one takes its place.
    runtime::Clock::setFollower([] {});
}

void LocalBackend::shareTime() {
    using runtime::Clock;
    // Two 64-bit numbers: a stepped clock gives its time and 0, a running one its lead and 1. Each
    // write starts at the beginning, so the file stays 16 bytes long.
    const std::int64_t clock[] = {std::llround(Clock::isStepped() ? Clock::now() : Clock::lead()),
                                  !Clock::isStepped()};
    _clock.seekp(0).write(reinterpret_cast<const char*>(clock), sizeof clock).flush();
}

void LocalBackend::start(const std::string& port) {
    // A copy, so that restarts don't pile up port arguments in the stored command.
    std::vector<std::string> command = _command;
    command.insert(command.end(), {"--port", port});
    _process = std::make_unique<runtime::ChildProcess>(command);
}
