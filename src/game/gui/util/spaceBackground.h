#pragma once

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "utils/LatticeUtils.h"

/// The space behind all screens. It covers the stage whatever its shape.
inline lattice::ImagePtr spaceBackground() {
    const auto space =
        make<lattice::Image>(lattice::Texture::fromPicture(VXAssetsManager::LoadingBackgroundImage));
    const Point stage = *LatticeUtils::stageSize();
    space->setScale(std::max(stage.x / space->width(), stage.y / space->height()));
    space->setX((stage.x - space->width()) / 2);
    return space;
}
