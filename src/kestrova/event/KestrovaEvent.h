#pragma once

/// What the client of the back end tells.
struct KestrovaEvent {
    static constexpr auto AUTHENTICATED = "KestrovaEvent.AUTHENTICATED"; // data: the new session's token
};
