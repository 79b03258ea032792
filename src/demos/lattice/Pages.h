#pragma once

#include "platform/lattice/Sprite.h"

namespace demos {

// Each fills an empty stage with one field of the 2D layer.
void showObjects(lattice::Sprite& page);

}
