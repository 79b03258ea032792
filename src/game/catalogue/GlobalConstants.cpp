/*
 * Defines the lists and tables that the header can only declare, built from its constants.
 */
#include "game/catalogue/GlobalConstants.h"

namespace GlobalConstants {

// The position is the GAME_TYPE_ number, so the order has to stay.
const Texts GAMES_TYPES_STRINGS{"character", "starship", "diplomacy"};
const Texts GENERATION_TYPES{CAMPAING_TYPE_VEY, CAMPAING_TYPE_ZOR};
const Dictionary<Texts> HEROES_LOCKED_BY_GENERATION{
    {CAMPAING_TYPE_VEY, {"grathok-1", "solvanteer-d-1"}},
    {CAMPAING_TYPE_ZOR, {"dovan-1", "solvanteer-1"}},
};
const Texts GEMS_LABELS{GEM_ID_ORANGE, GEM_ID_PURPLE, GEM_ID_BLUE, GEM_ID_YELLOW, GEM_ID_WHITE, GEM_ID_RED};
// A copy, so GEMS_LABELS has to be defined above it.
const Texts CHARACTER_GAME_MODE_GEMS_LABELS = GEMS_LABELS;
const Texts GEMS_DAMAGE_OR_SHIELD{GEM_ID_ESCUDO, GEM_ID_DISPARO_DEBIL, GEM_ID_DISPARO_FUERTE};
const Texts STARSHIP_GAME_MODE_GEMS_LABELS{
    GEM_ID_ORANGE, GEM_ID_PURPLE,        GEM_ID_BLUE,           GEM_ID_YELLOW,
    GEM_ID_ESCUDO, GEM_ID_DISPARO_DEBIL, GEM_ID_DISPARO_FUERTE,
};
const Texts IGNORE_GEMS_FOR_MODIFIER{GEM_ID_ESCUDO, GEM_ID_DISPARO_DEBIL, GEM_ID_DISPARO_FUERTE,
                                     GEM_ID_SPECIAL};
const Texts PACK_KEYS{PACK_1_KEY, PACK_2_KEY, PACK_3_KEY};
// Keys are lower bounds: 5 rivals fall under key 3 and give level 3.
const std::map<int, int> AI_VERSUS_BY_RIVALS{{0, 2}, {3, 3}, {7, 4}};

}
