/*
 * Ties moments of the game to recordings, so that callers name the occasion and not the file. The
 * members are static constants, so no object is needed and there is no state to set up or share.
 * An id is plain text that a caller hands to whatever loads or plays audio; exchanging a recording
 * means changing the text here while callers keep the constant. Several constants may lead to one
 * file, so an id can't be turned back into the occasion it was played for.
 */
#pragma once

/// Ids of music and sounds: the names of their files. A sound can be played while the queue that loaded it
/// lives.
struct SoundNames {
    // Music
    static constexpr auto MUSIC_TRACK_MENU_GENERAL = "mus_vxkx_menu";
    // The two menu tracks of VEY and ZOR come from the same numbered series as the battle music:
    // they take 5 and 2, the battles below take 3, 4 and 1. Renaming that series therefore touches
    // menus as well as battles.
    static constexpr auto MUSIC_TRACK_MENU_VEY = "mus_vxkx_battle_music_5";
    static constexpr auto MUSIC_TRACK_MENU_ZOR = "mus_vxkx_battle_music_2";
    static constexpr auto MUSIC_TRACK_BATTLE_CHARACTERS = "mus_vxkx_battle_music_3";
    static constexpr auto MUSIC_TRACK_BATTLE_STARSHIP = "mus_vxkx_battle_music_4";
    static constexpr auto MUSIC_TRACK_BATTLE_DIPLOMACY = "mus_vxkx_battle_music_1";
    static constexpr auto MUSIC_REWARDS = "mus_vxkx_rewards";
    static constexpr auto MUSIC_DEFEAT = "mus_vxkx_defeat";

    // Cut-scenes: one of the two
    static constexpr auto MUSIC_TRACK_SCENE_AMBIANCE_01 = "SFX_scene_ambience_01";
    static constexpr auto MUSIC_TRACK_SCENE_AMBIANCE_02 = "SFX_scene_ambience_02";

    // Jingles, played as sounds
    static constexpr auto MUSIC_TRACK_BATTLE_JINGLE_WIN_VEY = "mus_vxkx_battle_jingle_4";
    // The numbers follow neither side nor outcome: winning has 4 for VEY and 3 for ZOR, losing has
    // 1 and 2. Pick the constant by both instead of calculating the number.
    static constexpr auto MUSIC_TRACK_BATTLE_JINGLE_WIN_ZOR = "mus_vxkx_battle_jingle_3";
    static constexpr auto MUSIC_TRACK_BATTLE_JINGLE_LOSE_VEY = "mus_vxkx_battle_jingle_1";
    static constexpr auto MUSIC_TRACK_BATTLE_JINGLE_LOSE_ZOR = "mus_vxkx_battle_jingle_2";

    // Interface
    static constexpr auto SFX_POPUP_OPEN = "PoPup_in";
    static constexpr auto SFX_POPUP_CLOSE = "PoPup_out";
    static constexpr auto SFX_BUTTON_FORWARD = "sfx_vxkx_ui_button_fwd";
    static constexpr auto SFX_BUTTON_BACK = "sfx_vxkx_ui_button_back";
    static constexpr auto SFX_BUTTON_LOW = "SFX_button_setting";
    static constexpr auto SFX_BUTTON_LEVEL_UP = "sfx_vxkx_btn_level_up";
    static constexpr auto SFX_BUTTON_STARSHIP_REPAIR = "sfx_vxkx_btn_repair_starship";
    static constexpr auto SFX_HEALTH_UP = "sfx_vxkx_ui_healthup";
    static constexpr auto SFX_UPGRADE_HERO = "sfx_vxkx_upgrade_hero";
    static constexpr auto SFX_INCREASSE_SKILLS = "sfx_vxkx_increasse_skill";
    static constexpr auto SFX_BUY_PACKET = "sfx_vxkx_buy_packet";
    static constexpr auto SFX_COLLECT_REWARDS = "sfx_vxkx_ui_collect_rewards";
    static constexpr auto SFX_REWARDS_COUNTER_LOOP = "counter_loop";
    static constexpr auto SFX_REWARDS_ITEM_SLIDE = "Slide_windows";
    // Ids don't share one style of capitals or prefix: this one begins with a capital, its
    // counterpart "close_door" doesn't. Copy them exactly, because a file system that respects
    // case finds no file under another spelling.
    static constexpr auto SFX_OPEN_DOOR = "Opem_door";
    static constexpr auto SFX_CLOSE_DOOR = "close_door";
    static constexpr auto SFX_OPEN_QUICK_SETTINGS = "Open_setting";
    static constexpr auto SFX_CLOSE_QUICK_SETTINGS = "close_setting";
    static constexpr auto SFX_CREW_CHARACTER_SHOW = "sfx_vxkx_select_unassigned_character";
    static constexpr auto SFX_CREW_CHARACTER_HIDE = "sfx_vxkx_select_assigned_starship";

    // Battles of heroes
    static constexpr auto SFX_CHARACTER_INTRO_1 = "characters_intro_1";
    // The intros count from 1 without a leading zero, unlike the ambience tracks with "_01" and
    // "_02", so one number format doesn't serve both.
    static constexpr auto SFX_CHARACTER_INTRO_2 = "characters_intro_2";
    static constexpr auto SFX_CHARACTER_INTRO_3 = "characters_intro_3";
    static constexpr auto SFX_CHARACTER_HIT_SIMPLE = "hit_simple";
    static constexpr auto SFX_CHARACTER_HIT_FLIP = "hit_flip";
    static constexpr auto SFX_CHARACTER_HIT_LASER = "hit_laser";
    static constexpr auto SFX_SELECT_CHARACTER = "sfx_vxkx_select_character";
    static constexpr auto SFX_DAMAGE_CHARACTER = "sfx_vxkx_damage_character";
    static constexpr auto SFX_CHARACTER_DEATH = "sfx_vxkx_character_death";
    static constexpr auto SFX_CHARACTER_POWER_DAMAGE = "sfx_vxkx_character_power_damage";
    static constexpr auto SFX_POWER_LAUNCH_CHARACTER = "sfx_vxkx_character_power_launch";
    static constexpr auto SFX_POPUP_INFO_CHARACTER = "sfx_vxkx_character_popup_info";

    // Board and bars
    static constexpr auto SFX_BOARD_GAME_SCANNER = "sfx_vxkx_panel_scanner";
    static constexpr auto SFX_BOARD_GAME_SCANNER_GEM_HIGHTLIGHT = "sfx_vxkx_panel_gem_counter_activate";
    static constexpr auto SFX_BOARD_GEM_COUNTER_DOWN = "sfx_vxkx_panel_gem_counter_down";
    static constexpr auto SFX_BOARD_GEM_COUNTER_ACTIVATE = "sfx_vxkx_panel_gem_counter_down";
    static constexpr auto SFX_BOARD_GEM_COUNTER_EXPLODE = "sfx_vxkx_panel_gem_counter_explodes";
    static constexpr auto SFX_FILL_BAR = "sfx_vxkx_ui_bar_fill_01";
    // Filling and emptying differ just in the last digit, 01 against 02.
    static constexpr auto SFX_UNFILL_BAR = "sfx_vxkx_ui_bar_fill_02";
};
