/*
 * Gives the senders and listeners of events one shared spelling for loading, battle, screen, save
 * game and tutorial messages. Each constant's text equals its name, so a logged event can be
 * searched for directly.
 */
#pragma once

/// What battles, models and the tutorial's overlay tell each other.
namespace KXGEEventType {

// These are plain character pointers: == between two of them compares addresses, so turn one into
// a std::string to compare the text.
inline constexpr auto DATA_LOADED = "DATA_LOADED";
inline constexpr auto DATA_LOADING = "DATA_LOADING";
inline constexpr auto DATA_LOAD_ERROR = "DATA_LOAD_ERROR";
inline constexpr auto MATCH_RESOLVED = "MATCH_RESOLVED";
inline constexpr auto HERO_KILLED = "HERO_KILLED";
inline constexpr auto NO_ACTIVE_HEROES = "NO_ACTIVE_HEROES";
inline constexpr auto SCREEN_INIT = "SCREEN_INIT";
inline constexpr auto SCREEN_END = "SCREEN_END";
inline constexpr auto OPERATION_OK = "OPERATION_OK";
inline constexpr auto OPERATION_KO = "OPERATION_KO";
inline constexpr auto SHOW_POWERS_REQUEST = "SHOW_POWERS_REQUEST";
inline constexpr auto DATA_UPDATED = "DATA_UPDATED";
inline constexpr auto DATA_UPDATED_ERROR = "DATA_UPDATED_ERROR";
inline constexpr auto SAVEGAME_LOADED = "SAVEGAME_LOADED";
inline constexpr auto SAVEGAME_LOAD_ERROR = "SAVEGAME_LOAD_ERROR";
inline constexpr auto SAVEGAME_UPDATED = "SAVEGAME_UPDATED";
inline constexpr auto SAVEGAME_UPDATED_ERROR = "SAVEGAME_UPDATED_ERROR";
inline constexpr auto TUTORIAL_STARTED = "TUTORIAL_STARTED";
inline constexpr auto TUTORIAL_ACTIVE = "TUTORIAL_ACTIVE";
inline constexpr auto TUTORIAL_FINISHED = "TUTORIAL_FINISHED";
inline constexpr auto TUTORIAL_CLOSED = "TUTORIAL_CLOSED";

}
