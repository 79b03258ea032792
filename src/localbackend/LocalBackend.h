#pragma once

#include "platform/runtime/Application.h"
#include "platform/runtime/ChildProcess.h"
#include "platform/runtime/Timer.h"

#include <fstream>

/// The server's side of the game, on this machine and for this player alone. Should it end before the game,
/// it is started again.
class LocalBackend {
public:
    static constexpr auto NEW_PLAYER = "new";

    /// Starts it and writes its address into the settings. New accounts get the game of a prepared player
    /// when one is named. With a seed its chance repeats itself.
    explicit LocalBackend(const runtime::Application& application, const std::string& player = "",
                          const std::string& seed = "");
    ~LocalBackend();
    LocalBackend(const LocalBackend&) = delete;
    /// True while the settings name no server.
    static bool isWanted();

    void kill() { _process->kill(); }

private:
    /// On a free port for 0.
    void start(const std::string& port);
    /// So that its days pass with the game's, also when those are moved or stepped.
    void shareTime();

    std::ofstream _clock; // it reads this file
    std::vector<std::string> _command;
    std::unique_ptr<runtime::ChildProcess> _process;
    std::shared_ptr<runtime::Timer> _watch;
};
