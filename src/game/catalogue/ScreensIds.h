/*
 * Fixes the text ids that navigation works with, and adds a table that leads from a kind of battle
 * to its two screens. A caller indexes BY_GAME_TYPE with the battle's type and reads from the
 * entry which screen to open before the fight and which one during it. The ids are inline
 * constants, so each is one variable across the program however many sources include the header.
 * The table is built from the ids above it and therefore has to follow them.
 */
#pragma once

/// The game's screens by name. A child is a page of a navigator.
namespace ScreensIds {

// LOGIN and MAIN_MENU are upper case while the other ids are lower case, so a comparison must keep
// the case. The constants are const char* pointers: == between two of them compares addresses, and
// comparing text needs a std::string_view or std::string on one side.
inline constexpr auto LOGIN = "LOGIN";
inline constexpr auto MAIN_MENU = "MAIN_MENU";
inline constexpr auto SETTINGS = "settings";

// Campaign
inline constexpr auto STORYLINES = "storylines";
inline constexpr auto ACT = "act";
inline constexpr auto MISSION = "mission";
inline constexpr auto SCENES = "scenes";

// Versus events
inline constexpr auto EVENT_LIST = "event_list";
inline constexpr auto EVENT = "event";
inline constexpr auto VERSUS = "versus";
inline constexpr auto VERSUS_LIST = "versus_list";
inline constexpr auto REWARDS = "rewards";
inline constexpr auto REWARDS_POINTS = "rewards_points";     // child
inline constexpr auto REWARDS_POSITION = "rewards_position"; // child
inline constexpr auto RANKING = "ranking";
inline constexpr auto RANKING_USER = "ranking_user"; // child
inline constexpr auto RANKING_TOP = "ranking_top";   // child

// Crew and stardock
inline constexpr auto CREW = "crew";
inline constexpr auto CHARACTER_DETAIL = "character_detail";
inline constexpr auto CHARACTER_STATS = "character_stats";   // child
inline constexpr auto CHARACTER_SKILLS = "character_skills"; // child
inline constexpr auto CHARACTER_FEATS = "character_feats";   // child
inline constexpr auto STARDOCK = "stardock";
inline constexpr auto STARSHIP_DETAIL = "starship_detail";
inline constexpr auto STARSHIP_STATS = "starship_stats";              // child
inline constexpr auto STARSHIP_FEATURES = "starship_features";        // child
// The text is plural although the constant is singular, so the id can't be rebuilt from the
// constant's name.
inline constexpr auto STARSHIP_COMPARTMENT = "starship_compartments"; // child
inline constexpr auto STARSHIP_ITEMS = "starship_items";              // child

// Stores
inline constexpr auto STORE = "store";
inline constexpr auto PACK_STORE = "pack_store"; // child
inline constexpr auto PACK_STORE_NAVIGATOR = "pack_store_navigator";
inline constexpr auto OPEN_BOOSTER = "open_booster";

// Battles, with what comes before and after
inline constexpr auto FIGHT_CHARACTER = "fight_character";
inline constexpr auto FIGHT_DIPLOMACY = "fight_diplomacy";
inline constexpr auto FIGHT_STARSHIP = "fight_starship";
inline constexpr auto FIGHT_STARSHIPS_COMPARTMENT = "fight_starships_compartment";
inline constexpr auto GAME_CHARACTER = "game_character";
inline constexpr auto GAME_DIPLOMACY = "game_diplomacy";
inline constexpr auto GAME_STARSHIP = "game_starship";
inline constexpr auto REWARDS_GAME = "rewards_game";
inline constexpr auto LOSE_CHARACTERS = "lose_characters";
inline constexpr auto LOSE_STARSHIP = "lose_starship";

/// Where the team for a kind of battle is chosen, and where it fights. By GlobalConstants::GAME_TYPE_….
struct BattleScreens {
    const char *selection, *battle;
};
// The position is the key: index 1 gives "fight_starship" and "game_starship". A new kind of
// battle goes at the end, since an entry put in between would shift those behind it. Nothing
// checks the index, which must lie between 0 and 2.
inline constexpr BattleScreens BY_GAME_TYPE[] = {
    {FIGHT_CHARACTER, GAME_CHARACTER},
    {FIGHT_STARSHIP, GAME_STARSHIP},
    {FIGHT_DIPLOMACY, GAME_DIPLOMACY},
};

// For developers
inline constexpr auto GAME = "game";
inline constexpr auto GAME_TESTING = "game_testing";
inline constexpr auto GAME_MOCKUPS = "game_mockups";
inline constexpr auto MOCKUP_GAME_CHARACTER = "mockup_game_character";
inline constexpr auto MOCKUP_GAME_DIPLOMACY = "mockup_game_diplomacy";
inline constexpr auto MOCKUP_GAME_STARSHIP = "mockup_game_starship";

}
