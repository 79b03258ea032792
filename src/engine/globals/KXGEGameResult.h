/*
 * Names the three states of a game's result as text.
 */
#pragma once

struct KXGEGameResult {
    static constexpr const char* UNFINISHED = "UNFINISHED";
    static constexpr const char* WIN = "WIN";
    static constexpr const char* LOSE = "LOSE";
};
