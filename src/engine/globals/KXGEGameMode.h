/*
 * Text ids of the game modes; EVENT and EVENT_PVP hold "EVENTS" and "EVENTSPVP", unlike their
 * names.
 */
#pragma once

struct KXGEGameMode {
    static constexpr const char* CAMPAIGN = "CAMPAIGN";
    static constexpr const char* EVENT = "EVENTS";
    static constexpr const char* EVENT_PVP = "EVENTSPVP";
    static constexpr const char* VERSUS = "VERSUS";
    static constexpr const char* DIVISIONS = "DIVISIONS";
};
