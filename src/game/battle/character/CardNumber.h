#pragma once

#include "platform/lattice/Texture.h"

/// Words and numbers on the 3D cards.
namespace CardNumber {

/// The text in the middle of a transparent picture, so far below its upper edge.
lattice::TexturePtr draw(const std::string& text, const std::string& font, double size, lattice::Color color,
                         int width, int height, int top);

}
