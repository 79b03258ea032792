#pragma once

#include "platform/runtime/Application.h"
#include "platform/runtime/ChildProcess.h"

namespace development {

/// The server's side of the game, on this machine and for this player alone.
class LocalBackend {
public:
    static constexpr auto NEW_PLAYER = "new";

    /// Starts it and writes its address into the settings. New accounts get the game of a prepared player
    /// when one is named.
    explicit LocalBackend(const runtime::Application& application, const std::string& player = "");
    /// True while the settings name no server.
    static bool isWanted();

private:
    std::string waitForPort(const std::string& log);

    std::unique_ptr<runtime::ChildProcess> _process;
};

}
