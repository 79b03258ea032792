/*
 * Reads the options, then prints the help or plays the game or a demonstration to its end. The
 * order in play matters: language and stepped clock come before the application, then time,
 * chance, store and back end, and the script and first screen last. With a run time given, the
 * loop here moves the application step by step; otherwise the application runs itself. Exceptions
 * from all of this end in main, which reports them and returns 1.
 */
#include "game/main/Main.h"
#include "demos/Demo.h"
#include "development/Parameters.h"
#include "development/ScreenOpener.h"
#include "development/Script.h"
#include "development/ScriptedStore.h"
#include "game/main/ScreenTable.h"
#include "localbackend/LocalBackend.h"
#include "platform/core/Chance.h"
#include "platform/runtime/Clock.h"
#include "platform/runtime/Network.h"

#include <SDL2/SDL.h>

#include <cstdio>
#include <filesystem>
#include <optional>

namespace {

using Display = runtime::StartOptions::Display;

constexpr double LONGEST_ANSWER = 10'000; // milliseconds, on a busy machine

void printHelp() {
    std::printf("Vesparon: The Gloamshard\n\n%s\nScreens for --open: %s\n\n"
                "Screens read from --param (tests/photographs/*.txt hold an example for each screen):\n%s\n",
                development::Options::help().c_str(), join(ScreenTable::ids(), ", ").c_str(),
                development::parametersHelp().c_str());
    // Without demonstrations the loop below prints nothing, so a hint takes the place of the
    // heading.
    std::puts(demos::Demo::all().empty()
                  ? "vesparon-demos opens parts of the game alone, too, and lists them."
                  : "Demonstrations for --open:");
    for (const auto& [id, demo] : demos::Demo::all())
        std::printf("  %-24s %s\n", id.c_str(), demo->description().c_str());
}

/// The player's own folder of a kind, as desktops have it.
std::string userFolder(const char* variable, const char* usual) {
    const char* folder = std::getenv(variable);
    const char* home = std::getenv("HOME");
    // An empty variable counts as unset. With HOME at /home/me and no XDG_DATA_HOME, the data
    // folder is /home/me/.local/share/vesparon; without HOME it starts from the current folder.
    return (folder && *folder ? std::string(folder) : std::string(home ? home : ".") + usual) + "/vesparon";
}

runtime::StartOptions startOptions(const development::Options& options) {
    runtime::StartOptions start;
    start.width = options.width;
    start.height = options.height;
    start.isDebugger = options.isDebugger;
    start.storageFolder = options.storageFolder;
    // Returning early keeps the player's settings file and usual storage folder out of offscreen
    // runs.
    if (options.isOffscreen) {
        start.display = Display::OFFSCREEN;
        return start;
    }
    // When a player is named, the folder stays empty instead of pointing to the user's own data.
    if (start.storageFolder.empty() && options.player.empty())
        start.storageFolder = userFolder("XDG_DATA_HOME", "/.local/share");
    const std::string settings = userFolder("XDG_CONFIG_HOME", "/.config") + "/settings.json";
    if (std::filesystem::exists(settings)) start.settingsFile = settings;
    return start;
}

bool isDemo(const std::string& id) {
    return demos::Demo::all().contains(id);
}

std::shared_ptr<Main> startGame(const development::Options& options, development::Script& script) {
    // A plain start needs no opener, so the script begins at once. Otherwise the opener is handed
    // the script's beginning as a callback.
    if (options.open.empty() && (options.player.empty() || options.player == LocalBackend::NEW_PLAYER)) {
        script.begin();
        return make<Main>();
    }
    // Checked before the game is made, so that a mistyped name ends the program with a message at
    // once.
    if (!options.open.empty() && !core::contains(ScreenTable::ids(), options.open))
        throw Error("There is no screen \"" + options.open + "\": --help lists them all");
    development::checkParameters(options.parameters);
    // The callbacks hold references, so the options and the script must outlive the game.
    return make<Main>([&options, &script] {
        return make<development::ScreenOpener>(options.open, options.parameters,
                                               [&script] { script.begin(); });
    });
}

int play(const development::Options& options) {
    // The language "de" becomes LANG=de.UTF-8, set before the application is made so that it is
    // there for whatever reads it at the start.
    if (const std::string& language = options.parameters["language"].text(); !language.empty())
        setenv("LANG", (language + ".UTF-8").c_str(), true);
    const bool isStepped = options.runSeconds.has_value(); // then each run is alike, however busy the machine
    if (isStepped) runtime::Clock::beginSteps();
    const auto application = make<runtime::Application>(startOptions(options));
    if (isStepped) application->network().setPatience(LONGEST_ANSWER);
    if (options.time) runtime::Clock::setNow(*options.time);
    const std::string& chosen = options.parameters["seed"].text();
    // A chosen seed wins, and a stepped run without one takes "1". In other runs it stays empty,
    // and chance is left unseeded here and in the back end.
    const std::string seed = chosen.empty() && isStepped ? "1" : chosen;
    if (!seed.empty()) seedChance(std::uint64_t(leadingInteger(seed)));
    if (!options.store.empty()) development::ScriptedStore::install(options.store);
    std::optional<LocalBackend> backend;
    if (!isDemo(options.open) && LocalBackend::isWanted())
        backend.emplace(*application, options.player, seed);
    // The back end, the script and the game are declared in this order because locals are
    // destroyed in reverse: the game goes before the script it refers to, and the script before
    // the back end it points to.
    const auto script = make<development::Script>(options, *application, backend ? &*backend : nullptr);
    std::shared_ptr<Main> game;
    if (isDemo(options.open)) {
        script->begin();
        demos::Demo::all().at(options.open)->show(options.parameters);
    } else {
        game = startGame(options, *script);
    }
    if (!isStepped) return application->run();

    while (!script->hasEnded() && !application->isExiting())
        application->step(1000 / application->stage()->frameRate());
    application->exit();
    // A failed script gives exit code 1, any other 0.
    return script->hasFailed();
}

}

int main(int count, char** arguments) {
    bool hasPlayer = false;
    try {
        const development::Options options({arguments + 1, arguments + count});
        // Set only once the options are read, so a bad option is reported on stderr alone. The
        // message box waits for a click, which would hold up an offscreen or timed run.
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
