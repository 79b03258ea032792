#pragma once

#include "platform/lattice/Sprite.h"

namespace demos {

// Each fills an empty stage with one field of the 2D layer.
void showObjects(lattice::Sprite& page);
void showSkins(lattice::Sprite& page);
void showTexts(lattice::Sprite& page);
void showMasks(lattice::Sprite& page);
void showFilters(lattice::Sprite& page);
void showMotion(lattice::Sprite& page);
void showParticles(lattice::Sprite& page);
void showTouches(lattice::Sprite& page);
void showOverlay(lattice::Sprite& page);
void showAssets(lattice::Sprite& page);

}
