#pragma once

#include "platform/lattice/Shape.h"

#include <string_view>

/// Of two buttons that are joined in a slant, where one takes touches: on its own side of the seam. Null for
/// a skin without a slant.
lattice::ShapePtr slantedOutline(std::string_view skin);
