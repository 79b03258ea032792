#pragma once

#include <span>
#include <string>
#include <string_view>

/// The names of the tutorial's steps and hints, and of the groups that steps form. Both stand in the player's
/// data once they are finished. A step's texts are found under its key, followed by "title" and by 1, 2 and
/// so on.
class TutorialKeys {
public:
    static constexpr const char* GROUP_01_FIRST_MISSION = "tutorial_01";
    static constexpr const char* TUTORIAL_01_01_FIRST_MATCH_3 = "tutorial_01_01_first_match3_";
    static constexpr const char* TUTORIAL_01_02_FIRST_RIVAL_TURN = "tutorial_01_02_first_rival_turn_";
    static constexpr const char* TUTORIAL_01_03_FIRST_MATCH_4 = "tutorial_01_03_first_match4_";
    static constexpr const char* TUTORIAL_01_04_FIRST_JOIN_SPECIAL_4 = "tutorial_01_04_first_join_special4_";
    static constexpr const char* TUTORIAL_01_05_FIRST_MATCH_5 = "tutorial_01_05_first_match5_";
    static constexpr const char* TUTORIAL_01_06_FIRST_JOIN_SPECIAL_5 = "tutorial_01_06_first_join_special5_";
    static constexpr const char* TUTORIAL_STARSHIP_POWER_FILL = "tutorial_starship_power_fill";

    static constexpr const char* GROUP_02_FIRST_REWARDS = "tutorial_02_first_rewards";
    static constexpr const char* TUTORIAL_02_01_FIRST_REWARDS = "tutorial_02_01_first_rewards";

    static constexpr const char* GROUP_03_STARDOCK = "tutorial_03_stardock";
    static constexpr const char* TUTORIAL_03_01_STARDOCK = "tutorial_03_01_stardock";

    static constexpr const char* GROUP_04_DETAIL_SHIP = "tutorial_04_detail_ship";
    static constexpr const char* TUTORIAL_04_01_DETAIL_SHIP_FEATURES = "tutorial_04_01_detail_ship_features";
    static constexpr const char* TUTORIAL_04_02_DETAIL_SHIP_STATS = "tutorial_04_02_detail_ship_stats";

    static constexpr const char* GROUP_FIRST_CHARACTER_GAME = "tutorial_character_game";
    static constexpr const char* TUTORIAL_CHARACTER_GAME_INIT = "tutorial_character_game_init";

    static constexpr const char* GROUP_05_MAIN_MENU = "tutorial_05_main_menu";
    static constexpr const char* TUTORIAL_05_01_MAIN_MENU = "tutorial_05_01_main_menu";

    static constexpr const char* GROUP_06_STORYLINES = "tutorial_06_storylines";
    static constexpr const char* TUTORIAL_06_01_STORYLINES = "tutorial_06_01_storylines";

    static constexpr const char* GROUP_07_ACT = "tutorial_07_act";
    static constexpr const char* TUTORIAL_07_01_ACT = "tutorial_07_01_act";

    static constexpr const char* GROUP_08_MISSION = "tutorial_08_mission";
    static constexpr const char* TUTORIAL_08_01_MISSION = "tutorial_08_01_mission";

    static constexpr const char* GROUP_REPAIR_STARSHIP = "tutorial_repair_s";
    static constexpr const char* TUTORIAL_REPAIR_STARSHIP = "tutorial_repair_starship";

    static constexpr const char* GROUP_HEAL_CHARACTER = "tutorial_heal_c";
    static constexpr const char* TUTORIAL_HEAL_CHARACTER = "tutorial_heal_character";

    static constexpr const char* GROUP_10_FIGHT_DIPLOMACY = "tutorial_10_fight_diplomacy";
    static constexpr const char* TUTORIAL_10_01_FIGHT_DIPLOMACY = "tutorial_10_01_fight_diplomacy";

    static constexpr const char* GROUP_GAME_03_DIPLOMACY = "tutorial_game_03_diplomacy";
    static constexpr const char* TUTORIAL_GAME_DIPLOMACY_03_01 = "tutorial_game_diplomacy_03_01";
    static constexpr const char* TUTORIAL_GAME_DIPLOMACY_03_02 = "tutorial_game_diplomacy_03_02";
    static constexpr const char* TUTORIAL_GAME_DIPLOMACY_03_03 = "tutorial_game_diplomacy_03_03";
    static constexpr const char* TUTORIAL_GAME_DIPLOMACY_03_04 = "tutorial_game_diplomacy_03_04";
    static constexpr const char* TUTORIAL_GAME_DIPLOMACY_03_05 = "tutorial_game_diplomacy_03_05";

    // Hints of no group
    static constexpr const char* TUTORIAL_SHIP_COMPARTMENTS = "tutorial_ship_compartments";
    static constexpr const char* TUTORIAL_CHARACTER_POWER_FILL = "tutorial_character_power_fill";
    static constexpr const char* TUTORIAL_CHARACTER_POWER_LAUNCH = "tutorial_character_power_launch";
    static constexpr const char* TUTORIAL_CHARACTER_RIVAL_SELECT = "tutorial_character_rival_select";
    static constexpr const char* TUTORIAL_COUNTER_GEM = "tutorial_counter_gem";
    static constexpr const char* TUTORIAL_ATTACK_GEM = "tutorial_attack_gem";
    static constexpr const char* TUTORIAL_DEFENSE_GEM = "tutorial_defense_gem";
    static constexpr const char* TUTORIAL_LIFE_MODIFIER_GEM = "tutorial_life_modifier_gem";
    static constexpr const char* TUTORIAL_OPEN_A_PACK = "tutorial_open_a_pack";
    static constexpr const char* TUTORIAL_PACK_STORE = "tutorial_pack_store";

    /// The groups in the order in which the first session leads through them. The ship's pages lead on to
    /// two: to the first battle of heroes, whenever it is fought, and to the main menu.
    static constexpr const char* DIRTY_ARRAY_OF_GROUP_KEYS[] = {
        GROUP_01_FIRST_MISSION,   GROUP_02_FIRST_REWARDS,     GROUP_03_STARDOCK,
        GROUP_04_DETAIL_SHIP,     GROUP_FIRST_CHARACTER_GAME, GROUP_04_DETAIL_SHIP,
        GROUP_05_MAIN_MENU,       GROUP_06_STORYLINES,        GROUP_07_ACT,
        GROUP_08_MISSION,         GROUP_REPAIR_STARSHIP,      GROUP_HEAL_CHARACTER,
        GROUP_10_FIGHT_DIPLOMACY, GROUP_GAME_03_DIPLOMACY};

    /// The group of a step; empty for hints of no group, and for groups.
    static std::string_view groupKey(std::string_view key);
    /// All steps of the group that the step belongs to.
    static std::span<const char* const> groupOfAKey(std::string_view key) {
        return keysOfGruop(groupKey(key));
    }
    static std::span<const char* const> keysOfGruop(std::string_view groupKey);
    /// The group that is over once a step of this one shows; empty for the first.
    static std::string_view previousGroup(std::string_view groupKey);
};
