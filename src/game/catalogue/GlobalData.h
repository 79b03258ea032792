#pragma once

/// The store sections and items of slots and kits.
namespace GlobalData {

inline constexpr auto SECTION_PACK_SLOT_HERO_KEY = "slots";
inline constexpr auto SECTION_PACK_SLOT_SHIP_KEY = "slots-ship";
inline constexpr auto SECTION_PACK_HEAL_KEY = "heal";
inline constexpr auto SECTION_PACK_REPAIR_KEY = "repair";
inline constexpr auto CONFIG_SLOT_HERO_KEY = "hero-slot";
inline constexpr auto CONFIG_SLOT_SHIP_KEY = "ship-slot";

}
