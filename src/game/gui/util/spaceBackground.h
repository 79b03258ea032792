#pragma once

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/Image.h"
#include "utils/LatticeUtils.h"

/// The space behind all screens. It covers the stage whatever its shape.
inline lattice::ImagePtr spaceBackground() {
    const auto space =
        make<lattice::Image>(lattice::Texture::fromPicture(VXAssetsManager::LoadingBackgroundImage));
    cover(space, *LatticeUtils::stageSize());
    return space;
}
