/*
 * Packs glyph pictures in rows onto square textures and remembers where each one lies. find()
 * looks a letter up by font and look, and on a miss has it drawn and placed by add(), which starts
 * a new row or sheet when the current one is full. Sheets are filled one after another, and single
 * letters are not taken out: clear() drops everything together.
 */
#include "platform/lattice/GlyphSheet.h"

#include "platform/lattice/Graphics.h"

#include <GLES3/gl3.h>

namespace lattice {

std::size_t GlyphSheet::Hash::operator()(const Key& key) const {
    const GlyphLook& look = key.look;
    // Fields may overlap in these bits. A clash costs time but gives no wrong letter, since Key
    // compares font and look in full.
    std::uint64_t hash =
        reinterpret_cast<std::uintptr_t>(key.font) ^ (std::uint64_t(look.glyph) << 32 | look.size);
    hash ^= std::uint64_t(look.glowWidth) << 48 | std::uint64_t(look.glowStrength) << 20 | look.shift << 16 |
            look.bold << 18 | look.italic << 19;
    return hash * 0x9E3779B97F4A7C15 >> 20;
}

const GlyphSheet::Place& GlyphSheet::find(const FontFace& font, const GlyphLook& look) {
    const Key key{&font, look};
    const auto found = _places.find(key);
    if (found != _places.end()) return found->second;
    // Empty places are remembered too, so a blank isn't drawn again. The reference outlives growth
    // of the map, but not clear().
    return _places.emplace(key, add(font.draw(look))).first->second;
}

GlyphSheet::Place GlyphSheet::add(const GlyphPicture& picture) {
    constexpr int GAP = 1; // neighbours must not shine through when letters are turned or scaled
    if (picture.coverage.empty() || picture.width + 2 * GAP > SIZE || picture.height + 2 * GAP > SIZE)
        return {};
    // With _x at 1000 a picture 30 wide needs 32 pixels and would end at 1032, so it opens a new
    // row below the tallest of this one.
    if (_x + picture.width + 2 * GAP > SIZE) {
        _x = 0;
        _y += _rowHeight;
        _rowHeight = 0;
    }
    if (_sheets.empty() || _y + picture.height + 2 * GAP > SIZE) addSheet();

    const int x = _x + GAP, y = _y + GAP;
    glBindTexture(GL_TEXTURE_2D, _sheets.back());
    // The coverage has one byte per pixel and no padding. At the default alignment of 4, a row of
    // 5 bytes would be read as 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, picture.width, picture.height, GL_RED, GL_UNSIGNED_BYTE,
                    picture.coverage.data());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    _x += picture.width + 2 * GAP;
    _rowHeight = std::max(_rowHeight, picture.height + 2 * GAP);

    const auto share = [](int pixels) { return static_cast<float>(pixels) / SIZE; };
    return {_sheets.back(),           picture.left, picture.top, picture.width,
            picture.height,           share(x),     share(y),    share(x + picture.width),
            share(y + picture.height)};
}

void GlyphSheet::addSheet() {
    std::uint32_t& sheet = _sheets.emplace_back(0);
    glGenTextures(1, &sheet);
    glBindTexture(GL_TEXTURE_2D, sheet);
    // Zeros keep the gaps between letters transparent, as glTexImage2D without data leaves the
    // contents undefined.
    const std::vector<std::uint8_t> empty(SIZE * SIZE);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, SIZE, SIZE, 0, GL_RED, GL_UNSIGNED_BYTE, empty.data());
    // The coverage serves as every channel, as premultiplied colours want it.
    for (const GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
        glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    _x = _y = _rowHeight = 0;
}

void GlyphSheet::tidy() {
    constexpr std::size_t MOST_SHEETS = 8;
    if (_sheets.size() > MOST_SHEETS) clear();
}

void GlyphSheet::clear() {
    // Without a context the names are just dropped.
    if (Graphics::isAvailable() && !_sheets.empty())
        glDeleteTextures(static_cast<GLsizei>(_sheets.size()), _sheets.data());
    _sheets.clear();
    _places.clear();
    _x = _y = _rowHeight = 0;
    Graphics::countGoneTexture();
}

}
