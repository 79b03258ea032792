/*
 * Holds one constant row for each display type, so that a card's look is data and not code.
 * CardType::of() turns a type's number into its row, and HeroView and its subclasses ask that row
 * what to draw: sizes, ground, level and name by their enums, the rest by bits in parts. A row's
 * place in the table is its number, so a row that is put in between shifts those after it, and the
 * order has to match the constants in HeroView.
 */
#include "game/gui/cards/CardType.h"

#include "platform/core/Core.h"

namespace {

using enum CardType::Size;
using enum CardType::Ground;
using enum CardType::Level;
using enum CardType::Name;
using enum CardType::Part;

// Sets of bits that recur in the rows. They are joined with |, so has() still finds each part on
// its own: SHIP is 1 + 2 + 4 + 32768 = 32775, and has(CORNERS) tests 32775 & 2, which isn't 0. A
// bit that is added to UNIT reaches SHIP too, and with it the rows that name either. TAKEN joins
// the two parts that HeroCompartmentView adds to what HeroView draws.
constexpr unsigned UNIT = PORTRAIT | CORNERS, SHIP = UNIT | POWERS | COUNTERS, TAKEN = TOUCH_AREA | DELETE;

/// By their numbers in HeroView.
// clang-format off
constexpr CardType TYPES[] = {
    // card, frame, ground, level, name, parts, left, isInset
    {FULL,  FULL,  BLUE,    LONG_LEVEL,  FULL_NAME,  SHIP | LEVEL_UP | GENERATION},                  // DEFAULT
    {SMALL, FULL,  BLUE,    NO_LEVEL,    NO_NAME,    CORNERS | BUY | BLINKING, 20},                  // BUY_SLOT
    {SMALL, SMALL, WAITING, SHORT_LEVEL, SHORT_NAME, UNIT | GENERATION | COUNTDOWN | BLINKING},      // PENDING
    {FULL,  FULL,  BLUE,    NO_LEVEL,    NO_NAME,    SHIP},                                          // DETAIL
    {SMALL, SMALL, RED,     SHORT_LEVEL, SHORT_NAME, UNIT | POWERS},                                 // RIVAL
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | GEMS_ABOARD | TAKEN},                    // HERO_COMPARTMENT
    {SMALL, SMALL, BLUE,    NO_LEVEL,    NO_NAME,    CORNERS | FREE_PLACE},                          // HERO_COMPARTMENT_AVAILABLE
    {SMALL, SMALL, BLUE,    NO_LEVEL,    NO_NAME,    CORNERS | CLOSED_PLACE},                        // HERO_COMPARTMENT_LOCK
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | GEMS_ABOARD},                            // HERO_PENDING_COMPARTMENT
    {FULL,  FULL,  RED,     LONG_LEVEL,  FULL_NAME,  SHIP | BLINKING},                               // STARSHIP_RIVAL
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT},                                          // STARSHIP_SELECTABLE
    {FULL,  FULL,  BLUE,    NO_LEVEL,    TITLE,      SHIP | MIRRORED},                               // STARSHIP_SELECTED
    {FULL,  FULL,  BLUE,    NO_LEVEL,    NO_NAME,    UNIT | POWERS | TAKEN},                         // HERO_SELECTED_FOCUSABLE
    {FULL,  SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, PORTRAIT | TOUCH_AREA, 0, true},                // HERO_SELECTED_NO_FOCUSABLE
    {FULL,  SMALL, BLUE,    NO_LEVEL,    NO_NAME,    0, 0, true},                                    // SELECTED_MORE
    {SMALL, SMALL, BLUE,    NO_LEVEL,    NO_NAME,    UNIT},                                          // POPUP_DAMAGE_GEM
    {FULL,  FULL,  BLUE,    LONG_LEVEL,  NO_NAME,    UNIT | COUNTERS},                               // STARSHIP_POPUP
    {SMALL, FULL,  BLUE,    NO_LEVEL,    NO_NAME,    FREE},                                          // SLOT_EMPTY
    {FULL,  FULL,  BLUE,    LONG_LEVEL,  FULL_NAME,  SHIP},                                          // STARSHIP_LOSE
    {FULL,  FULL,  BLUE,    LONG_LEVEL,  FULL_NAME,  SHIP | DAMAGED},                                // STARSHIP_LOSE_DAMAGED
    {FULL,  FULL,  LOST,    SHORT_LEVEL, FULL_NAME,  UNIT | POWERS},                                 // CHARACTER_LOSE
    {FULL,  FULL,  LOST,    SHORT_LEVEL, FULL_NAME,  PORTRAIT | POWERS | DAMAGED},                   // CHARACTER_LOSE_DAMAGED
    {FULL,  FULL,  BLUE,    NO_LEVEL,    NO_NAME,    UNIT | POWERS},                                 // HERO_SELECTED_FOCUSABLE_WITHOUT_DELETE
    {SMALL, SMALL, BLUE,    NO_LEVEL,    NO_NAME,    UNIT},                                          // POPUP_GEM_INFO_DIPLOMACY
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | LOCKED},                                 // HERO_PENDING_COMPARTMENT_LOCKED
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | LOCKED},                                 // STARSHIP_SELECTABLE_LOCKED
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | POWERFUL | PARTICLES},                   // HERO_PENDING_COMPARTMENT_POWERFUL
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT | POWERFUL},                               // STARSHIP_SELECTABLE_POWERFUL
    {FULL,  FULL,  BLUE,    NO_LEVEL,    NO_NAME,    UNIT | POWERS | POWERFUL | PARTICLES},          // HERO_SELECTED_FOCUSABLE_WITHOUT_DELETE_POWERFUL
    {FULL,  FULL,  BLUE,    NO_LEVEL,    TITLE,      SHIP | MIRRORED | POWERFUL},                    // STARSHIP_SELECTED_POWERFUL
    {FULL,  FULL,  BLUE,    NO_LEVEL,    NO_NAME,    UNIT | POWERS | TAKEN | POWERFUL | PARTICLES},  // HERO_SELECTED_FOCUSABLE_POWERFUL
    {FULL,  SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, PORTRAIT | TAKEN | POWERFUL | PARTICLES, 0, true}, // HERO_SELECTED_NO_FOCUSABLE_POWERFUL
    {SMALL, SMALL, RED,     SHORT_LEVEL, SHORT_NAME, UNIT | POWERS | POWERFUL | PARTICLES},          // RIVAL_POWERFUL
    {FULL,  FULL,  RED,     LONG_LEVEL,  FULL_NAME,  SHIP | POWERFUL},                               // STARSHIP_RIVAL_POWERFUL
    {SMALL, SMALL, BLUE,    NO_LEVEL,    NO_NAME,    CORNERS},                                       // SELL_ALL_HEROES
    {SMALL, SMALL, BLUE,    SHORT_LEVEL, SHORT_NAME, UNIT},                                          // HERO_PENDING
};
// clang-format on

}

// The reference points into the constant table, so it stays valid and the caller owns nothing. A
// row that ends early takes the defaults of CardType for the rest: row 1 sets left to 20 and
// leaves isInset at false.
const CardType& CardType::of(int type) {
    // The table has 36 rows, so 0 to 35 pass, while -1 and 36 throw. The size is cast to int since
    // a comparison with the unsigned std::size() would turn a negative number into a huge one.
    if (type < 0 || type >= static_cast<int>(std::size(TYPES)))
        throw Error("There is no card type " + std::to_string(type));
    return TYPES[type];
}
