/*
 * Compiles the start-up and interface pictures into the program and defines the views that
 * BuiltinFiles declares. Each BUILTIN entry does both steps for one file, so a new picture needs
 * an entry here and a member of the same name in the header.
 */
#include "game/catalogue/BuiltinFiles.h"

#include "platform/core/Embed.h"

// FILE has to be a string literal, because it is joined to the directory by literal concatenation.
// The macro ends in its own semicolon, so the entries have none.
#define BUILTIN(NAME, FILE)                                                                                  \
    EMBED(NAME, VESPARON_BUILTIN_DIR "/" FILE)                                                               \
    const std::string_view BuiltinFiles::NAME = EMBEDDED(NAME);

BUILTIN(SPLASH_WQB, "splash_wqb.png")
BUILTIN(LATERIAL_IPAD_LEFT, "lateral_ipad_left.png")
BUILTIN(LATERIAL_IPAD_RIGHT, "lateral_ipad_right.png")
BUILTIN(LoadingBackgroundImage, "bg.jpg")
BUILTIN(LoadingBarBackgroundImage, "bar_empty_loading.png")
BUILTIN(LoadingBarFillImage, "bar_full_loading.png")
BUILTIN(LoadingBarDecorationImage, "bar_move.png")
BUILTIN(LoadingChargeImage, "circle_charge.png")
BUILTIN(LoadingSpinImage, "circle_charge_spin.png")
BUILTIN(LoadingHelpBackgroundImage, "loading_help.jpg")
BUILTIN(LoadingTitleImage, "title.png")
BUILTIN(LoadingTitleShine1Image, "shine1.png")
BUILTIN(LoadingTitleShine2Image, "shine2.png")
BUILTIN(PopupError, "popupError.png")
BUILTIN(PopupErrorAtlas, "popupError.xml")
BUILTIN(TransitionDoorLeft, "left_door.jpg")
BUILTIN(TransitionDoorRight, "right_door.jpg")
BUILTIN(NumbersAsset, "numbers.png")
BUILTIN(NumbersWhiteAsset, "numbers_white.png")
BUILTIN(laserTrail, "laserTrail.png")
BUILTIN(laserTrailB, "laserTrailRed.png")
BUILTIN(CharacterUserBackground, "circle_character_blue.png")
BUILTIN(CharacterRivalBackground, "circle_character_red.png")
