#include "game/battle/character/CardNumber.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/TextField.h"

lattice::TexturePtr CardNumber::draw(const std::string& text, const std::string& font, double size,
                                     lattice::Color color, int width, int height, int top) {
    const auto field = make<lattice::TextField>(
        width, height, text,
        lattice::TextFormat{.font = font, .size = size, .color = color, .align = "center"});
    const auto picture = make<lattice::Bitmap>(width, height);
    picture->draw(*field, 0, top);
    return lattice::Texture::fromBitmap(*picture);
}
