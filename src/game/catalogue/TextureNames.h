/*
 * Collects the names under which the interface asks for its pictures, grouped by where they
 * appear. Most are complete names without an extension, ready for a lookup. Two kinds need work by
 * the caller first: a button's name can be extended with BUTTON_ON_SUFFIX, and some names of the
 * 3D cards are printf patterns to be filled in before use. The names for the cards carry ".png"
 * and thus name files, so the two forms aren't interchangeable. As the members are static
 * constants, nothing has to be created or initialised.
 */
#pragma once

/// Names of textures, in the interface's queue or in a screen's own.
struct TextureNames {
    /// Behind a button's name: its pressed or selected look.
    static constexpr auto BUTTON_ON_SUFFIX = "_on";

    // Buttons
    static constexpr auto TEXTURE_NAME_BUTTON_RED_SHADOW = "shadow_btn_red";
    static constexpr auto TEXTURE_NAME_BUTTON_BLUE_SHADOW = "shadow_btn_blue";
    static constexpr auto TEXTURE_NAME_BUTTON_GREEN_SHADOW = "shadow_btn_green";
    static constexpr auto TEXTURE_NAME_BUTTON_BLUE_ARROW = "arrow_up_btn";
    static constexpr auto TEXTURE_NAME_BUTTON_SPLIT_LEFT = "btn_blue_left";
    static constexpr auto TEXTURE_NAME_BUTTON_SPLIT_RIGHT = "btn_blue_right";
    // With the suffix this becomes "btn_info_on". Both parts are const char*, which + can't join,
    // so one of them has to be made a std::string first.
    static constexpr auto TEXTURE_NAME_BUTTON_INFO = "btn_info";
    static constexpr auto TEXTURE_NAME_BUTTON_BLUE_GLOW = "effect_levelup_animation";
    static constexpr auto TEXTURE_NAME_BUTTON_YELLOW_GLOW = "effect_engage_animation";
    static constexpr auto TEXTURE_NAME_STROKE_SALE = "line_brush";
    static constexpr auto BUTTON_BUY = "btn_buy_slot";
    static constexpr auto BUTTON_ADD = "btn_add";
    static constexpr auto BTN_CHARACTER = "btn_character";
    static constexpr auto BTN_WEAPONS = "btn_weapons";
    static constexpr auto BTN_DELETE = "btn_delete";
    static constexpr auto BTN_RED_X = "btn_red_x";
    static constexpr auto POPUP_BUTTON_INFO = "btn_standar";

    // Settings
    static constexpr auto BUTTON_SETTINGS_SOUND_ON = "btn_sound_on";
    // In the settings "_on" and "_off" are part of the name and tell the state of the option, not
    // the look of a pressed button. Adding BUTTON_ON_SUFFIX here would give "btn_sound_off_on",
    // and cutting "_on" from "btn_sound_on" leaves "btn_sound"; neither is declared here.
    static constexpr auto BUTTON_SETTINGS_SOUND_OFF = "btn_sound_off";
    static constexpr auto BUTTON_SETTINGS_MUSIC_ON = "btn_music_on";
    static constexpr auto BUTTON_SETTINGS_MUSIC_OFF = "btn_music_off";
    static constexpr auto BUTTON_SETTINGS_NOTIFICATIONS_ON = "btn_notification_on";
    static constexpr auto BUTTON_SETTINGS_NOTIFICATIONS_OFF = "btn_notification_off";
    static constexpr auto PIXEL_SETTINGS = "pixel_pop_up";

    // Popups
    static constexpr auto POPUP_IMAGE_BG = "bg_popup_general";
    static constexpr auto POPUP_IMAGE_UP = "pop_up_up";
    static constexpr auto POPUP_IMAGE_DOWN = "pop_up_down";
    static constexpr auto POPUP_BG_INFO = "rec_info";
    static constexpr auto POPUP_BG_INFO_POWERS = "rec_interior_powers";
    static constexpr auto POPUP_BG_DAMAGE = "rec_damage";
    static constexpr auto POPUP_BG_DAMAGE_TOTAL = "rec_total_damage";
    static constexpr auto POPUP_LINE = "pixel_line";
    static constexpr auto POPUP_LINE_SMALL = "pixel_line_small";
    static constexpr auto POPUP_CORNER_CHARACTER = "corner_character";
    static constexpr auto TEXTURE_NAME_ICON_SKILL_EXAMPLE = "icon_powerup";
    static constexpr auto BUY_CHARACTER_SLOT = "image_buy_character_slot";
    static constexpr auto BUY_SHIP_SLOT = "image_buy_ship_slot";
    static constexpr auto BUY_HERO_HEAL = "image_buy_heal";
    static constexpr auto BUY_SHIP_REAPIR = "image_buy_repair";
    static constexpr auto CIRCLE_NUMBER = "circle_number";
    static constexpr auto TEXTURE_NAME_CORNER_SALE = "corner_sale";
    static constexpr auto TEXTURE_NAME_REC_PRIZE_SALE = "rec_prize_sale";

    // Details, cards and slots
    static constexpr auto TEXTURE_NAME_BOX_BG = "box_details";
    static constexpr auto TEXTURE_NAME_BOX_PIXEL_LINE = "pixel_skills";
    static constexpr auto TEXTURE_NAME_BOX_SHADOW_TOP = "shadow_box_superior";
    static constexpr auto TEXTURE_NAME_BOX_SHADOW_BOTTOM = "shadow_box_inferior";
    static constexpr auto TEXTURE_NAME_IMG_CORNER = "corner_detail";
    static constexpr auto TEXTURE_NAME_MISSION_CORNER_RED = "corner_detail_red";
    static constexpr auto TEXTURE_NAME_MISSION_REC_RIVAL_RED = "rec_red_rival_bg";
    // This is the red counterpart of REC_LEVEL, with the colour at the end of the text:
    // "rec_level_red" beside "rec_level" and "rec_level_small".
    static constexpr auto TEXTURE_NAME_MISSION_RIVAL_LEVEL = "rec_level_red";
    static constexpr auto REC_LEVEL = "rec_level";
    static constexpr auto REC_LEVEL_SMALL = "rec_level_small";
    static constexpr auto REC_LOCKED = "rec_locked";
    static constexpr auto REC_POTENTIAL_ANIMATION_SC3 = "potential_animation_sc3";
    static constexpr auto IMAGE_UNASSIGNED_CREW = "image_slot_character";
    static constexpr auto IMAGE_UNASSIGNED_STARSHIP = "image_slot_starship";
    static constexpr auto ARROW_RECRUIT = "arrow_recruit";
    static constexpr auto STAR = "star";
    static constexpr auto ICON_VEY = "icon_vey";
    static constexpr auto ICON_ZOR = "icon_zor";
    static constexpr auto ICON_ARROW_LEVEL_UP = "icon_arrow_levelup";
    static constexpr auto ICON_ARROW_LEVEL_UP_ANIMATION = "icon_arrow_levelup_animation";
    static constexpr auto DISTORSION_IMAGE_NAME = "distorsion_filter";
    static constexpr auto TEXTURE_NAME_DEFAULT_PACK_BG = "image_starships_pack";

    // Bars
    static constexpr auto BAR_HEAL_EMPTY = "bar_heal_empty";
    static constexpr auto BAR_HEAL_FULL = "bar_heal_full";
    static constexpr auto BAR_BLUE_EMPTY = "bar_blue_empty";
    static constexpr auto BAR_BLUE_FULL = "bar_blue_full";
    // The heal and blue bars come as an empty and a full picture, but for time there is just the
    // full one. Code that swaps "full" for "empty" in a name would ask for a "bar_time_empty" that
    // isn't declared here.
    static constexpr auto BAR_TIME_FULL = "bar_time_full";

    // Currencies, rewards, events and rankings
    static constexpr auto TEXTURE_NAME_ICON_COIN_SMALL = "icon_coin_small";
    // Constant and text are spelled differently, QUERZINE against "quarzine". The reward icon of
    // this currency is named differently again, "icon_gems_reward", so neither name can be derived
    // from the other.
    static constexpr auto TEXTURE_NAME_ICON_QUERZINE_SMALL = "icon_quarzine_small";
    static constexpr auto TEXTURE_NAME_MISSION_REWARD_COIN = "icon_coins_reward";
    static constexpr auto TEXTURE_NAME_MISSION_REWARD_QUARZINE = "icon_gems_reward";
    // The three packs are told apart by colour in the file names: BASIC is blue, NORMAL red and
    // DELUXE yellow. The grade appears in the constant alone, so a name can't be composed from it.
    static constexpr auto TEXTURE_NAME_MISSION_REWARD_PACK_BASIC = "icon_pack_blue";
    static constexpr auto TEXTURE_NAME_MISSION_REWARD_PACK_NORMAL = "icon_pack_red";
    static constexpr auto TEXTURE_NAME_MISSION_REWARD_PACK_DELUXE = "icon_pack_yellow";
    static constexpr auto TEXTURE_NAME_REWARD_SURPRISE = "image_reward_interrogation";
    static constexpr auto TEXTURE3_BOX_REWARD = "rec_reward";
    // The text has two underscores after "box"; with a single one the lookup would ask for another
    // name.
    static constexpr auto TEXTURE_NAME_MISSION_BOX_REWARD_ANIMATION_IMAGE_NAME =
        "box__character_reward_animation_sc3";
    static constexpr auto TEXTURE_NAME_MISSION_BOX_TICK = "tick_reward";
    // The "_9" at the end belongs to the name, here and in the small variant, and is not a counter
    // to be replaced.
    static constexpr auto TEXTURE_NAME_MISSION_BOX_SHADOW = "rec_info_reward_9";
    static constexpr auto TEXTURE_NAME_MISSION_BOX_SHADOW_SMALL = "rec_small_info_reward_9";
    static constexpr auto ICON_RANKING = "icon_ranking";
    static constexpr auto ICON_REWARDS = "icon_rewards";
    static constexpr auto ICON_POINTS = "icon_points";
    static constexpr auto ICON_CIRCLE_TICK = "icon_circle_tick";
    static constexpr auto RANKING_SELECTED_USER_BACKGROUND = "background_user_event_data";

    // The loading circle and the pictures that fade over it
    static constexpr auto LOADING_CIRCLE_BG = "circle_loading1_empty";
    // The four pictures count from 1, so an index that starts at 0 needs 1 added: index 3 is
    // "loading_full_4".
    static constexpr auto LOADING_CIRCLE_1 = "loading_full_1";
    static constexpr auto LOADING_CIRCLE_2 = "loading_full_2";
    static constexpr auto LOADING_CIRCLE_3 = "loading_full_3";
    static constexpr auto LOADING_CIRCLE_4 = "loading_full_4";

    // Lost battles
    static constexpr auto BG_LOSE = "bg_youlose";
    static constexpr auto BG_LOSE_TOP_BAR = "top_bar_youlose";
    static constexpr auto REC_LOSE_TOP_INFO = "rec_youlose";
    static constexpr auto IMG_LOSE_PIXEL = "pixel_separation_youlose";
    static constexpr auto REC_LOSE_INFO_HEAL = "rec_info_repair_heal";
    // The ".9" is part of the name and no extension. Code that cuts a name at its last dot would
    // look for "rec_character_youlose" instead.
    static constexpr auto BG_CHARACTER_LOSE = "rec_character_youlose.9";
    static constexpr auto EFFECT_LOSE_CHARACTER = "effect_damage_character";
    static constexpr auto EFFECT_LOSE_STARSHIP = "effect_damage_ships";
    static constexpr auto ICON_HEAL = "icon_heal";
    static constexpr auto ICON_REPAIR = "icon_repair";

    // Compartments
    static constexpr auto BOX_COMPARTMENT_SC3 = "box_compartment_sc3";
    static constexpr auto BOX_COMPARTMENT_DETAIL_SC3 = "box_compartment_detail_sc3";
    static constexpr auto SHADOW_LEFT_COMPARTMENT_DETAIL = "shadow_left_compartment_detail";
    static constexpr auto SHADOW_RIGHT_COMPARTMENT_DETAIL = "shadow_right_compartment_detail";
    static constexpr auto LOCKED_SMALL = "locked_small";
    static constexpr auto WEAPON_AVAILABLE_ICON = "icon_weapon_slot";
    static constexpr auto HERO_AVAILABLE_ICON = "icon_character_slot";
    static constexpr auto REC_INFO_WEAPONS = "box_info_weapons";
    // A second name for the same text, so a change to REC_INFO_WEAPONS reaches both. It must stay
    // below that constant, because an initialiser in a class sees just the members declared before
    // it.
    static constexpr auto BOX_INFO_WEAPONS = REC_INFO_WEAPONS;

    // Files on the 3D cards; "%s" is a gem's label or a behaviour, "%d" a number of gems.
    static constexpr auto BAR_POWER = "bar_power_%s.png";
    // From here on patterns and finished names are mixed, so check for a "%" before use. "%s"
    // takes a C string; a std::string has to be passed through c_str(), as printf-style functions
    // don't convert it.
    static constexpr auto INDICATOR_POWER = "indication_power_%s.png";
    // Shares the pattern of INDICATOR_POWER, so it needs the same single text argument.
    static constexpr auto BAR_INDICATOR_POWER = INDICATOR_POWER;
    static constexpr auto CARD_RIVAL = "card_red.png";
    // The selected look of a card is a file of its own. BUTTON_ON_SUFFIX doesn't work for names
    // with an extension: it would give "card_red.png_on".
    static constexpr auto CARD_RIVAL_SELECTED = "card_red_selected.png";
    static constexpr auto BEHAVIOR_ICON = "icon_%s.png";
    static constexpr auto BACKGROUND_USER_ICON = "circle_power_blue.png";
    static constexpr auto BACKGROUND_RIVAL_ICON = "circle_power_red.png";
    // Takes an int: 3 gives "fondo_info_gems_3.png".
    static constexpr auto BG_INFO_GEMS = "fondo_info_gems_%d.png";
    static constexpr auto POISON_COVER_LAYER = "poison.png";
};
