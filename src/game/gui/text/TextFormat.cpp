/*
 * Holds the table of text styles and hands it to the text manager, under the ids by which screens
 * ask for them. On the way each size passes through localSize, which may reduce it for the current
 * language. registerFormats therefore has to run after the Locale is settled and before the first
 * text field is asked for. The two selector formats stand apart from the table and are used
 * directly as objects.
 */
#include "game/gui/text/TextFormat.h"

#include "engine/text/KXGETextManager.h"
#include "localization/Locale.h"

namespace {

// Taken off a size in one step, not as a share, so small styles would lose the most by it.
// SMALLEST_FOREIGN stops that.
constexpr double FOREIGN_REDUCTION = 6;
constexpr double SMALLEST_FOREIGN = 18; // a denser sign than a letter can't be read below it

// Sizes count, not the numbers in the names: some styles were changed after screens had come to use them.
constexpr struct {
    // Callers write this id as a literal, as coverWord does with "dosis_semibold_60". Renaming an
    // entry means changing each of its callers too.
    const char* id;
    const char* font;
    // The size before localSize, so a text may be drawn smaller than the table says.
    double size;
    lattice::Color color;
} FORMATS[] = {
    {"exo_semibold_20", "ExoSemiBold", 20, 0x0B2653},
    {"exo_semibold_20_white", "ExoSemiBold", 20, 0xFFFFFF},
    {"exo_semibold_24", "ExoSemiBold", 24, 0xFFFFFF},
    {"exo_semibold_28", "ExoSemiBold", 28, 0xFFFFFF},
    {"exo_semibold_28_blue", "ExoSemiBold", 28, 0x30C9FF},
    {"exo_semibold_28_white", "ExoSemiBold", 28, 0xFFFFFF},
    {"exo_semibold_30", "ExoSemiBold", 30, 0x30C9FF},
    {"exo_semibold_30_light_black", "ExoSemiBold", 30, 0x001E3A},
    {"exo_semibold_40_blue", "ExoSemiBold", 40, 0x3CCAFF},
    {"exo_semibold_50_white", "ExoSemiBold", 50, 0xFFFFFF},
    {"exo_semibold_30_white", "ExoSemiBold", 30, 0xFFFFFF},
    {"exo_extrabold_26", "ExoExtraBold", 26, 0x00447D},
    {"exo_extrabold_48", "ExoExtraBold", 48, 0x00447D},
    {"exo_extrabold_56_white", "ExoExtraBold", 56, 0xFFFFFF},
    {"exo_extrabold_56_dark_blue", "ExoExtraBold", 56, 0x0B2653},
    {"exo_extrabold_48_white", "ExoExtraBold", 48, 0xFFFFFF},
    {"exo_extrabold_58_white", "ExoExtraBold", 58, 0xFFFFFF},
    {"exo_light_30", "ExoLight", 30, 0x007DD0},
    {"exo_light_23_blue", "ExoLight", 23, 0x03A5EF},
    {"exo_medium_14_blue", "ExoMedium", 14, 0x03A5EF},
    {"exo_medium_18_white", "ExoMedium", 18, 0xFFFFFF},
    {"exo_medium_16_blue", "ExoMedium", 16, 0x03A5EF},
    {"exo_medium_16_light_black", "ExoMedium", 16, 0x001E3A},
    {"exo_medium_20_black", "ExoMedium", 20, 0x000000},
    {"exo_medium_20_red", "ExoMedium", 20, 0xFF0000},
    {"exo_medium_20_light_black", "ExoMedium", 20, 0x001E3A},
    {"exo_medium_20_white", "ExoMedium", 20, 0xFFFFFF},
    {"exo_medium_21_white", "ExoMedium", 21, 0xFFFFFF},
    {"exo_medium_23_blue", "ExoMedium", 23, 0x03A5EF},
    {"exo_medium_23_white", "ExoMedium", 23, 0xFFFFFF},
    {"exo_medium_23_light_black", "ExoMedium", 23, 0x001E3A},
    {"exo_medium_24_blue", "ExoMedium", 20, 0x30C9FF},
    {"exo_medium_24_yellow", "ExoMedium", 20, 0xF5E600},
    {"exo_medium_24_green", "ExoMedium", 20, 0x07CA00},
    {"exo_medium_24_white", "ExoMedium", 20, 0xFFFFFF},
    {"exo_medium_24_light_blue", "ExoMedium", 24, 0x30C9FF},
    {"exo_medium_26_white", "ExoMedium", 26, 0xFFFFFF},
    {"exo_medium_26_light_black", "ExoMedium", 26, 0x001E3A},
    {"exo_medium_26_light_blue", "ExoMedium", 26, 0x10BCFF},
    {"exo_medium_26_blue", "ExoMedium", 26, 0x03A5EF},
    {"exo_medium_26_dark_blue", "ExoMedium", 26, 0x00447D},
    {"exo_medium_30_white", "ExoMedium", 30, 0xFFFFFF},
    {"exo_medium_36_white", "ExoMedium", 36, 0xFFFFFF},
    {"exo_medium_50_white", "ExoMedium", 50, 0xFFFFFF},
    {"dosis_semibold_25", "DosisSemibold", 25, 0xFFFFFF},
    {"dosis_semibold_30", "DosisSemibold", 30, 0xFFFFFF},
    {"dosis_semibold_30_blue_dark", "DosisSemibold", 30, 0x001E3A},
    {"dosis_semibold_44", "DosisSemibold", 44, 0xFFFFFF},
    {"dosis_semibold_44_blue_dark", "DosisSemibold", 44, 0x001E3A},
    {"dosis_semibold_48_blue_dark", "DosisSemibold", 48, 0x001E3A},
    {"dosis_semibold_48_blue", "DosisSemibold", 48, 0x30C9FF},
    {"dosis_semibold_40_white", "DosisSemibold", 40, 0xFFFFFF},
    {"dosis_semibold_48_white", "DosisSemibold", 48, 0xFFFFFF},
    {"dosis_semibold_60", "DosisSemibold", 60, 0xFFFFFF},
    {"dosis_semibold_65", "DosisSemibold", 65, 0xFFFFFF},
    {"dosis_semibold_70", "DosisSemibold", 70, 0xFFFFFF},
    {"dosis_semibold_80", "DosisSemibold", 80, 0xFFFFFF},
    {"dosis_semibold_80_blue", "DosisSemibold", 80, 0x30C9FF},
    {"dosis_semibold_100", "DosisSemibold", 100, 0x30C9FF},
    {"universal_fruitcake_16_black", "UniversalFruitcake", 16, 0x000000},
    {"action_man_16_black", "ActionMan", 21, 0x000000},
    {"exoBoldNumbers", "exoBoldNumbers", 50, 0xFFFFFF},
    {"exoBoldNumbersBlue", "exoBoldNumbersBlue", 50, 0xFFFFFF},
    {"FORMAT_DOSIS_MEDIUM_16", "DosisMedium", 16, 0xFFFFFF},
    {"FORMAT_DOSIS_MEDIUM_20", "DosisMedium", 20, 0xFFFFFF},
    {"FORMAT_DOSIS_BOLD_24", "DosisBold", 24, 0xFFFFFF},
};

// Never enlarges a style and never takes one from above SMALLEST_FOREIGN to below it. Where the
// size is reduced, 30 becomes 24, and 20 becomes 18 instead of 14. A style of 14 is already below
// the limit and stays 14, because the inner min then yields the size itself.
double localSize(double size) {
    if (!Locale::instance().isOdd()) return size;
    return std::max(size - FOREIGN_REDUCTION, std::min(size, SMALLEST_FOREIGN));
}

}

// These two go through neither registerFormats nor localSize, which is why their size is the same
// in every language. They have no id, so the text manager can't be asked for them.
const lattice::TextFormat TextFormat::FORMAT_EXO_MEDIUM_26_SELECTOR_DARK_BLUE{
    .font = "ExoMedium", .size = 26, .color = 0x0B2653};
const lattice::TextFormat TextFormat::FORMAT_EXO_MEDIUM_26_SELECTOR_BLUE{
    .font = "ExoMedium", .size = 26, .color = 0xF0FAFF};

void TextFormat::registerFormats() {
    // The reduced size is computed here and stored with the style. Text fields asked for later get
    // it without consulting the Locale again.
    for (const auto& [id, font, size, color] : FORMATS)
        KXGETextManager::registerFormat(id, {.font = font, .size = localSize(size), .color = color});
}
