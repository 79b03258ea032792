/*
 * Finds a skin by name in a short table of sizes and seams, and turns its row into a four-cornered
 * mask with one straight and one slanted side.
 */
#include "game/gui/util/slantedOutline.h"

#include "game/catalogue/VXAssetsManager.h"

namespace {

/// The seam runs from one point to the other, between the pictures' edges.
constexpr struct {
    std::string_view skin;
    double width, height, seamAbove, seamBelow;
    bool isLeft;
} SKINS[] = {
    {VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_LEFT, 343, 86, 341, 255, true},
    {VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_RIGHT, 343, 86, 84, -2, false},
    {VXAssetsManager::BTN_CHARACTER, 230, 48, 173, 218, true},
    {VXAssetsManager::BTN_WEAPONS, 250, 48, -2, 43, false},
};

}

lattice::ShapePtr slantedOutline(std::string_view skin) {
    for (const auto& [name, width, height, above, below, isLeft] : SKINS) {
        // The straight side is x = 0 for a left button and x = width for a right one: BTN_WEAPONS
        // gives (250, 0), (-2, 0), (43, 48), (250, 48).
        const double end = isLeft ? 0 : width;
        if (name == skin) return lattice::polygonMask({{end, 0}, {above, 0}, {below, height}, {end, height}});
    }
    return nullptr;
}
