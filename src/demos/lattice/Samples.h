#pragma once

#include "platform/lattice/TextField.h"

namespace demos {

/// Pictures that the demonstrations of the 2D layer draw for themselves.
lattice::TexturePtr gemTexture(lattice::Color color);
/// A frame with cut corners, 120 × 90, whose ornaments show what is stretched.
lattice::TexturePtr frameTexture();
/// Seamless, 64 × 64.
lattice::TexturePtr tileTexture();

lattice::TextFieldPtr caption(const std::string& text, double x, double y, double width = 600);

}
