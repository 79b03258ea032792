#include "game/main/Main.h"
#include "demos/Demo.h"
#include "demos/Menu.h"
#include "development/LocalBackend.h"
#include "development/Script.h"

#include <SDL2/SDL.h>

#include <cstdio>
#include <filesystem>
#include <optional>

namespace {

using Display = runtime::StartOptions::Display;

void printHelp() {
    std::printf("Vesparon: The Gloamshard\n\n%s\nDemonstrations for --open:\n",
                development::Options::help().c_str());
    for (const auto& [id, demo] : demos::Demo::all())
        std::printf("  %-24s %s\n", id.c_str(), demo->description().c_str());
}

/// The player's own folder of a kind, as desktops have it.
std::string userFolder(const char* variable, const char* usual) {
    const char* folder = std::getenv(variable);
    const char* home = std::getenv("HOME");
    return (folder && *folder ? std::string(folder) : std::string(home ? home : ".") + usual) + "/vesparon";
}

runtime::StartOptions startOptions(const development::Options& options) {
    runtime::StartOptions start;
    start.width = options.width;
    start.height = options.height;
    start.isDebugger = options.isDebugger;
    start.storageFolder = options.storageFolder;
    if (options.isOffscreen) {
        start.display = Display::OFFSCREEN;
        return start;
    }
    if (start.storageFolder.empty()) start.storageFolder = userFolder("XDG_DATA_HOME", "/.local/share");
    const std::string settings = userFolder("XDG_CONFIG_HOME", "/.config") + "/settings.json";
    if (std::filesystem::exists(settings)) start.settingsFile = settings;
    return start;
}

void open(const std::string& id, const Table& parameters) {
    const auto demo = demos::Demo::all().find(id);
    if (demo == demos::Demo::all().end())
        throw Error("There is no screen \"" + id + "\": --help lists them all");
    demo->second->show(parameters);
}

/// Until the game has screens of its own it ends in the menu of demonstrations.
std::shared_ptr<Main> startGame(runtime::Application& application) {
    return make<Main>([&application](const lattice::SpritePtr& root) {
        demos::showMenu(root, [&application](const std::string& id) {
            application.post([id] {
                Main::instance()->dispose();
                open(id, {});
            });
        });
    });
}

int play(const development::Options& options) {
    const auto application = make<runtime::Application>(startOptions(options));
    const auto script = make<development::Script>(options, *application);
    std::optional<development::LocalBackend> backend;
    std::shared_ptr<Main> game;
    if (!options.open.empty()) {
        open(options.open, options.parameters);
    } else {
        if (development::LocalBackend::isWanted()) backend.emplace(*application);
        game = startGame(*application);
    }
    if (!options.runSeconds) return application->run();

    for (double time = 0; time < *options.runSeconds && !application->isExiting();) {
        const double frame = 1 / application->stage()->frameRate();
        application->step(frame * 1000);
        time += frame;
    }
    application->exit();
    return script->hasFailed();
}

}

int main(int count, char** arguments) {
    bool hasPlayer = false;
    try {
        const development::Options options({arguments + 1, arguments + count});
        hasPlayer = !options.isOffscreen && !options.runSeconds;
        if (!options.wantsHelp) return play(options);
        printHelp();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        if (hasPlayer) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Vesparon", error.what(), nullptr);
        return 1;
    }
    return 0;
}
