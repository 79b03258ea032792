#pragma once

#include "platform/lattice/TextFormat.h"
#include "platform/lattice/Texture.h"

/// Words and numbers on the 3D cards.
namespace CardNumber {

/// The text in the middle of an area of a transparent picture.
lattice::TexturePtr draw(const std::string& text, const lattice::TextFormat& format, int width, int height,
                         const Rectangle& area);

}
