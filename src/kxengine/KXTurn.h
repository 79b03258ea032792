#pragma once

/// Whose turn it is.
namespace KXTurn {
inline constexpr int PLAYER_TURN = 0, AI_TURN = 1;
}

/// The sides of a battle, wherever one is stored. The numbers are those of the turns.
namespace KXPlayer {
inline constexpr int USER = 0, RIVAL = 1;
}
