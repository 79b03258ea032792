/*
 * Builds a ScaleButton 480 wide, lays a badge over its left side and calls the given callback when
 * it is triggered.
 */
#pragma once

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/ScaleButton.h"
#include "platform/lattice/Image.h"

/// A wide button that carries a social network's badge on its corner.
namespace SocialButton {

inline std::shared_ptr<ScaleButton> create(const std::string& text, Callback<> onTriggered,
                                           ScaleButton::Color color = ScaleButton::BLUE,
                                           const char* badge = "icon_btn_fb") {
    constexpr int WIDTH = 480;
    const auto button = make<ScaleButton>(color, text, WIDTH);
    const auto icon = make<lattice::Image>(VXAssetsManager::getTextureFromGui(badge));
    // The badge lies on top of the button, so it must let touches through for a tap on it to
    // count.
    icon->setTouchable(false);
    button->addChild(icon, {.left = 22, .verticalCenter = -3});
    button->addEventListener("triggered", button.get(), [onTriggered] { onTriggered(); });
    return button;
}

}
