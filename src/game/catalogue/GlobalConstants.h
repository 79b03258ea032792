#pragma once

#include "platform/core/Core.h"

#include <map>

/// The words and numbers that cross the whole game. They stand in data files and stored records too, so their
/// values never change.
namespace GlobalConstants {

using Texts = std::vector<std::string>;

// Battles
inline constexpr int GAME_MODE_CAMPAIGN = 0;
inline constexpr int GAME_MODE_VS = 1;
inline constexpr int GAME_MODE_EVENT = 2;

inline constexpr int GAME_TYPE_CHARACTERS = 0;
inline constexpr int GAME_TYPE_STARSHIP = 1;
inline constexpr int GAME_TYPE_DIPLOMACY = 2;
extern const Texts GAMES_TYPES_STRINGS; // by the numbers above

inline constexpr int REWARDS_CAMPAING = 0;
inline constexpr int REWARDS_EVENT = 1;

inline constexpr int TYPE_PLAYER_USER = 0;
inline constexpr int TYPE_PLAYER_RIVAL = 1;

// Generations; a campaign has the id of its generation.
inline constexpr auto CAMPAING_TYPE_VEY = "vey";
inline constexpr auto CAMPAING_TYPE_ZOR = "zor";
extern const Texts GENERATION_TYPES;
/// The units that the players of a generation can't use until the other one is open to them too.
extern const Dictionary<Texts> HEROES_LOCKED_BY_GENERATION;

// Units and their pictures
inline constexpr int HERO_TYPE = 0;
inline constexpr int SHIP_TYPE = 1;
inline constexpr int TYPE_ANIMATION_POWERS_IN = 0;
inline constexpr int TYPE_ANIMATION_POWERS_OUT = 1;
inline constexpr int TEXTURE_TYPE_HERO_BASE = 0;
inline constexpr int TEXTURE_TYPE_HERO_ATTACK = 1;
inline constexpr int TEXTURE_TYPE_HERO_FACE = 2;

// What screens hand on to each other in the global model
inline constexpr auto GP_ID_GAME_MODE = "id_game_mode";
inline constexpr auto GP_ID_CAMPAIGN_SELECTED = "idCampaignSelected";
inline constexpr auto GP_ID_GENERATION_SELECTED = "idGenerationSelected";
inline constexpr auto GP_ID_ACT_SELECTED = "idActSelected";
inline constexpr auto GP_ID_CHAPTER_SELECTED = "idChapterSelected";
inline constexpr auto GP_ID_RIVALS = "rivals";
inline constexpr auto GP_MISSION_TYPE = "mission_type";
inline constexpr auto GP_ID_EVENT_SELECTED = "idEventSelected";
inline constexpr auto GP_SELECTED_PACK_ID = "selectedPackID";
inline constexpr auto GP_STARSHIP_SELECTED = "starshipSelected";
inline constexpr auto GP_HEROES_SELECTED = "herosSelected";

// Parameters of a single request for a screen
inline constexpr auto EXPAR_STARSHIP_SELECTED = "starshipSelected";
inline constexpr auto EXPAR_TYPE_REWARDS_SELECTED = "typeRewards"; // REWARDS_CAMPAING or REWARDS_EVENT
inline constexpr auto EXTRA_PARAM_SCENE_RESULT_TYPE = "EXTRA_PARAM_SCENE_RESULT_TYPE"; // of KXGESceneTemplate
inline constexpr auto EXTRA_PARAM_NEXT_SCREEN_ID = "EXTRA_PARAM_NEXT_SCREEN";          // after the cut-scenes
inline constexpr auto EXTRA_PARAM_RIVAL_NAME = "RIVAL_NAME";     // of the battle that has ended
inline constexpr auto EXTRA_PARAM_GAME_MODEL = "GAME_MODEL";     // the same battle's
inline constexpr auto EXTRA_PARAM_PLAYER_POSITION = "playerPos"; // in the event's ranking
inline constexpr auto VERSUS_ID = "versus_id";                   // the event's
inline constexpr auto EVENT_ROUND = "eventRound";                // the event's template as it was then
inline constexpr auto PACK_ID_PARAM_KEY = "packID";              // one of PACK_KEYS
inline constexpr auto PACK_TEMPLATE_PARAM_KEY = "packTemplate";
inline constexpr auto SECTION_PACK_ID_PARAM_KEY = "sectionPackID";

// Gems
inline constexpr auto GEM_ID_ORANGE = "orange";
inline constexpr auto GEM_ID_PURPLE = "purple";
inline constexpr auto GEM_ID_BLUE = "blue";
inline constexpr auto GEM_ID_YELLOW = "yellow";
inline constexpr auto GEM_ID_WHITE = "white";
inline constexpr auto GEM_ID_RED = "red";
inline constexpr auto GEM_ID_GREEN = "green";
inline constexpr auto GEM_ID_ESCUDO = "escudo";                 // shield
inline constexpr auto GEM_ID_DISPARO_DEBIL = "disparo_debil";   // weak shot
inline constexpr auto GEM_ID_DISPARO_FUERTE = "disparo_fuerte"; // strong shot
inline constexpr auto GEM_ID_SPECIAL = "special";

extern const Texts GEMS_LABELS;
extern const Texts CHARACTER_GAME_MODE_GEMS_LABELS;
extern const Texts GEMS_DAMAGE_OR_SHIELD;
extern const Texts STARSHIP_GAME_MODE_GEMS_LABELS;
/// Gems that no modifier and no counter is put on.
extern const Texts IGNORE_GEMS_FOR_MODIFIER;
inline constexpr auto ATLAS_GEMS_NAME_GENERIC = "gems_characters";
inline constexpr auto ATLAS_GEMS_NAME_STARSHIP = "gems_starship";

// The board. Battles of heroes and diplomacy take one row off.
inline constexpr Point GRID_NUM_GEMS{8, 7};
inline constexpr Point GRID_SIZE{640, 560};
inline constexpr int GRID_GEM_PADDING = 0;
inline constexpr double GEMS_TRANSITIONS_TIME = 0.15; // seconds

// What the interface's components report
inline constexpr auto EVENT_BUY_SLOT = "event_buy_slot";
inline constexpr auto EVENT_TOUCH_LEVEL_POWER = "event_touch_level_power";
inline constexpr auto EVENT_INCREASE_LEVEL_POWER = "event_increase_level_power";
inline constexpr auto EVENT_LEVEL_UP = "event_level_up";
inline constexpr auto EVENT_UPGRADE_HERO = "upgrade_hero";
inline constexpr auto EVENT_RECOVER_HEALTH = "event_recover_heal";
inline constexpr auto EVENT_BUY_HEAL = "event_buy_heal";
inline constexpr auto EVENT_ADD_HERO_TO_SHIP = "event_add_hero_to_ship";
inline constexpr auto EVENT_REMOVE_HERO_FROM_SHIP = "event_remove_hero_from_ship";
inline constexpr auto EVENT_ADD_ITEM_TO_SHIP = "event_add_item_to_ship";
inline constexpr auto EVENT_CONFIRM_REMOVE_ITEM_FROM_SHIP = "event_confirm_remove_item_from_ship";
inline constexpr auto EVENT_REMOVE_ITEM_FROM_SHIP = "event_remove_item_from_ship";
inline constexpr auto EVENT_MORE_CHARACTER_COMPARTMENT = "event_more_character_compartment";
inline constexpr auto EVENT_SELECT_CHARACTER_COMPARTMENT = "event_select_character_compartment";
inline constexpr auto EVENT_MORE_ITEM_COMPARTMENT = "event_more_item_compartment";
inline constexpr auto EVENT_SELECT_ITEM_COMPARTMENT = "event_select_item_compartment";

inline constexpr auto EVENT_SHOW_PACK_STORE = "show_pack_store";

// The data of these events
inline constexpr auto CPAR_OFFER = "cpar_offer";
inline constexpr auto CPAR_TEMPLATE_POWER_ID = "templatePowerId";
inline constexpr auto CPAR_INDEX_LEVEL_POWER = "indexLevelPower";
inline constexpr auto CPAR_LEVEL_POWER_EVOLVABLE = "levelPowerEvolvable";
inline constexpr auto CPAR_IS_PENDING = "isPending";
inline constexpr auto CPAR_HERO = "cpar_hero";
inline constexpr auto CPAR_SHIP = "cpar_ship";
inline constexpr auto CPAR_ITEM = "cpar_item";
inline constexpr auto CPAR_SOURCE_RENDERER = "cpar_source_renderer";
inline constexpr auto CPAR_TARGET_LIST = "cpar_target_list";

// Texts of empty cards and lists
inline constexpr auto SLOT_AVAILABLE = "slot_available";
inline constexpr auto PENDING_HEROES_EMPTY = "pending_heroes_empty";
inline constexpr auto PENDING_SHIPS_EMPTY = "pending_ships_empty";
inline constexpr auto NO_HERO_SELECTED = "no_hero_selected";

// Cut-scenes: an animation, or pictures that share the width as the names tell in percent
inline constexpr auto SCENE_TYPE_ANIMATED = "0";
inline constexpr auto SCENE_TYPE_x100 = "1";
inline constexpr auto SCENE_TYPE_50X50 = "2";
inline constexpr auto SCENE_TYPE_33X33X33 = "3";
inline constexpr auto SCENE_TYPE_66X33 = "4";
inline constexpr auto SCENE_TYPE_33X66 = "5";
inline constexpr auto ACTOR_NARRATOR = "Narrador";

// Items, slots and packs
inline constexpr auto ITEM_HEAL_HERO_KEY = "item_heal_hero";
inline constexpr auto ITEM_HEAL_SHIP_KEY = "item_heal_ship";
inline constexpr auto ITEM_HERO_SLOT_KEY = "hero-slot";
inline constexpr auto ITEM_SHIP_SLOT_KEY = "ship-slot";

inline constexpr int TYPE_ITEM_BUY_SLOT_HERO = 0;
inline constexpr int TYPE_ITEM_BUY_SLOT_SHIP = 1;
inline constexpr int TYPE_ITEM_BUY_HERO_HEAL = 2;
inline constexpr int TYPE_ITEM_BUY_SHIP_REPAIR = 3;

// Entries of the crew's and the stardock's lists
inline constexpr int TYPE_SLOT_EMPTY = 1;
inline constexpr int TYPE_SLOT_PURCHASE = 2;
inline constexpr int TYPE_SLOT_HERO_ADDED = 3;
inline constexpr int TYPE_SLOT_EMPTY_TEMP = 10; // while a unit is being added
inline constexpr int TYPE_BTN_SELL_ALL = 11;

inline constexpr auto PACK_1_KEY = "pack1";
inline constexpr auto PACK_2_KEY = "pack2";
inline constexpr auto PACK_3_KEY = "pack3";
extern const Texts PACK_KEYS;
inline constexpr auto PACK_BASIC = "basic";
inline constexpr auto PACK_NORMAL = "normal";
inline constexpr auto PACK_DELUXE = "deluxe";

// Ids of the notifications that the device shows
inline constexpr int NOTIFICATION_ALL_HEROES_HEALTH_RECOVERED = 1;
inline constexpr int NOTIFICATION_PENDING_HERO_EXPIRE_WARN = 2;
inline constexpr int NOTIFICATION_PENDING_HERO_EXPIRED = 3;
inline constexpr int NOTIFICATION_EVENT_ALMOST_FINISHED = 4;
inline constexpr int NOTIFICATION_DAILY_REWARD = 5;
inline constexpr int NOTIFICATION_EVENT_FINISHED = 6;
inline constexpr int NOTIFICATION_REFILL_HEAL_HERO_ITEMS = 7;
inline constexpr int NOTIFICATION_REFILL_HEAL_SHIP_ITEMS = 8;

// Rules
/// Chapters played in a first act that open the versus events.
inline constexpr int MINIMUN_CHAPTERS_TO_UNLOCK_PVP_EVENTS = 4;
/// The computer player's level in a versus battle, from so many rivals on.
extern const std::map<int, int> AI_VERSUS_BY_RIVALS;
/// The share of its health that a unit keeps when the game was closed during its battle.
inline constexpr double LOSS_OF_LIFE_BY_CLOSE = 0.5;
/// The hint for the energy panels is offered until a kind of battle has seen so many uses.
inline constexpr int ENERGYPANEL_MIN_USES = 5;
inline constexpr int RIBBON_SEGMENTS = 25;

}
