/*
 * Looks up everything that depends on a button's colour in one table: texture name, glow and the
 * ground under an amount. The static functions need no button, so other widgets can borrow a skin
 * or glow.
 */
#include "game/gui/buttons/ScaleButton.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/TextFormat.h"
#include "platform/lattice/Scale9Image.h"

namespace {

// Indexed by ScaleButton::Color, so the rows must keep the order of that enum. A row that names no
// ground, such as yellow, takes the blue one.
const struct {
    const char* name; // in the textures
    std::optional<lattice::Glow> glow;
    const char* badgeGround = VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_SHADOW;
} COLORS[] = {
    {"blue", TextFormat::FITER_GLOW_BLUE},
    {"yellow", TextFormat::FITER_GLOW_YELLOW},
    {"red", TextFormat::FITER_GLOW_RED, VXAssetsManager::TEXTURE_NAME_BUTTON_RED_SHADOW},
    {"purple", TextFormat::FITER_GLOW_PINK},
    {"green", TextFormat::FITER_GLOW_GREEN, VXAssetsManager::TEXTURE_NAME_BUTTON_GREEN_SHADOW},
    {"achievment", {}},
};

}

void ScaleButton::init() {
    SkinButton::init();
    _btnText = createCaption("", glowOf(_color));
    addChild(_btnText, {.horizontalCenter = 0, .verticalCenter = FACE_MIDDLE});
    setText(_text);
}

void ScaleButton::setText(const std::string& text) {
    _btnText->setText(upperCase(text));
    // Fitted after each change, since the capitals and the new length decide the width.
    fit(_btnText);
}

std::string ScaleButton::getTextureName(Color color, bool front) {
    // BLUE gives "btn_blue" in front; the pressed one adds the suffix.
    return std::string("btn_") + COLORS[color].name + (front ? "" : VXAssetsManager::BUTTON_ON_SUFFIX);
}

lattice::DisplayObjectPtr ScaleButton::createSkin(Color color, bool front, double width, double height) {
    // Only the middle, 34 by 16 from (93, 35), stretches both ways.
    const auto skin = make<lattice::Scale9Image>(
        VXAssetsManager::getTextureFromGui(getTextureName(color, front)), Rectangle{93, 35, 34, 16});
    skin->setSize(width, height);
    return skin;
}

std::optional<lattice::Glow> ScaleButton::glowOf(Color color) {
    return COLORS[color].glow;
}

lattice::TexturePtr ScaleButton::badgeGroundOf(Color color) {
    return VXAssetsManager::getTextureFromGui(COLORS[color].badgeGround);
}
