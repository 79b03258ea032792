/*
 * Draws a text into an off-screen bitmap and turns that into a new texture on each call, which the
 * caller has to dispose when it is replaced.
 */
#include "game/battle/character/CardNumber.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/TextField.h"

lattice::TexturePtr CardNumber::draw(const std::string& text, const lattice::TextFormat& format, int width,
                                     int height, const Rectangle& area) {
    // Works on a copy, so the alignment in the caller's format is overridden here and stays
    // unchanged there.
    lattice::TextFormat centred = format;
    centred.align = centred.verticalAlign = "center";
    const auto field = make<lattice::TextField>(area.width, area.height, text, centred);
    const auto picture = make<lattice::Bitmap>(width, height);
    picture->draw(*field, int(area.x), int(area.y));
    return lattice::Texture::fromBitmap(*picture);
}
