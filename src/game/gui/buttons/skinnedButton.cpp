/*
 * Makes a bare button from two pictures, one found by the skin's name alone and one by that name
 * with the suffix, which serves the DOWN state.
 */
#include "game/gui/buttons/skinnedButton.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"

controls::ButtonPtr skinnedButton(const std::string& skin,
                                  const std::shared_ptr<lattice::AssetManager>& assets) {
    const auto picture = [&](const std::string& name) {
        return make<lattice::Image>(VXAssetsManager::getFallbackTexture(assets, name));
    };
    const auto button = make<controls::Button>();
    button->setSkin(picture(skin));
    button->setSkin(picture(skin + VXAssetsManager::BUTTON_ON_SUFFIX), controls::states::DOWN);
    return button;
}
