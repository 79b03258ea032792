#pragma once

/// Ids and tags of the screens that the engine itself opens.
namespace KXGEScreensTags {

inline constexpr auto REGISTER = "REGISTER";
inline constexpr auto LOGIN = "LOGIN";
inline constexpr auto SPLASH = "SPLASH";
inline constexpr auto MAIN_MENU = "MAIN_MENU";
inline constexpr auto IAPS = "IAPS";
inline constexpr auto PACKS = "PACKS";
inline constexpr auto TEAM = "TEAM";

}
