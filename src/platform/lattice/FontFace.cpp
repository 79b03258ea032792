/*
 * Reads one font with two libraries: HarfBuzz turns text into placed glyphs, and FreeType gives
 * the measures and draws single glyphs as coverage. Lengths from shape, ascent and lineHeight are
 * font units scaled to a size, while draw works in 64ths of a device pixel. A glow is made from
 * the drawn letter by two passes of blurRows. Both libraries refer to the caller's bytes for as
 * long as the face lives.
 */
#include "platform/lattice/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ot.h>
#include <hb.h>

#include <cmath>

namespace lattice {

namespace {

FT_Library library() {
    // If the start fails, the exception leaves the static unset and the next call tries again.
    static FT_Library shared = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw Error("The font library can't start");
        return made;
    }();
    return shared;
}

/// Spreads the coverage softly in one direction and back again, since rows become columns.
std::vector<float> blurRows(const std::vector<float>& from, int width, int height,
                            const std::vector<float>& kernel) {
    const int reach = static_cast<int>(kernel.size() / 2);
    std::vector<float> to(from.size());
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            float sum = 0;
            // The kernel is cut off at the row's ends: with reach 2 and width 5, x = 0 takes i
            // from 0 to 2 and x = 4 from −2 to 0. What lies outside counts as uncovered.
            for (int i = std::max(-reach, -x); i <= std::min(reach, width - 1 - x); ++i)
                sum += from[y * width + x + i] * kernel[i + reach];
            to[x * height + y] = sum;
        }
    return to;
}

GlyphPicture glowAround(const GlyphPicture& letter, double width, double strength) {
    // A bell curve has nearly all its weight within three widths: 1.5 pixels reach 5, and the
    // picture grows by 10 in both directions. The width must not be 0, since the kernel divides by
    // it; draw sees to that.
    const int reach = static_cast<int>(std::ceil(width * 3));
    std::vector<float> kernel;
    float sum = 0;
    for (int i = -reach; i <= reach; ++i)
        sum += kernel.emplace_back(static_cast<float>(std::exp(-i * i / (2 * width * width))));
    for (float& share : kernel)
        share /= sum;

    GlyphPicture glow{
        letter.left - reach, letter.top - reach, letter.width + 2 * reach, letter.height + 2 * reach, {}};
    std::vector<float> soft(static_cast<std::size_t>(glow.width) * glow.height);
    for (int y = 0; y < letter.height; ++y)
        for (int x = 0; x < letter.width; ++x)
            soft[(y + reach) * glow.width + x + reach] = letter.coverage[y * letter.width + x];
    soft = blurRows(soft, glow.width, glow.height, kernel);
    soft = blurRows(soft, glow.height, glow.width, kernel);
    // Rounded, and capped because a value of 200 at strength 2 would give 400, more than a byte
    // holds.
    for (const float value : soft)
        glow.coverage.push_back(static_cast<std::uint8_t>(std::min(255.0, value * strength + 0.5)));
    return glow;
}

}

FontFace::FontFace(std::string_view file) {
    const auto* bytes = reinterpret_cast<const FT_Byte*>(file.data());
    if (file.empty() || FT_New_Memory_Face(library(), bytes, static_cast<FT_Long>(file.size()), 0, &_face))
        throw Error("A font can't be read");
    hb_blob_t* blob = hb_blob_create(file.data(), static_cast<unsigned>(file.size()), HB_MEMORY_MODE_READONLY,
                                     nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, 0);
    _font = hb_font_create(face);
    // Each HarfBuzz object holds a reference to the one it was made from, so _font alone keeps
    // both alive.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    _unitsPerSize = _face->units_per_EM;
}

FontFace::~FontFace() {
    hb_font_destroy(_font);
    FT_Done_Face(_face);
}

std::vector<Font::Glyph> FontFace::shape(std::u32string_view text, double size) const {
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()),
                        static_cast<int>(text.size()), 0, static_cast<int>(text.size()));
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    // Each character keeps a letter of its own, so that it can be touched and coloured.
    static constexpr hb_feature_t APART = {HB_TAG('l', 'i', 'g', 'a'), 0, 0, static_cast<unsigned>(-1)};
    hb_shape(_font, buffer, &APART, 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    // Positions come in font units, as _font was given no other scale: an advance of 600 of 1000
    // units is 12 at size 20. Their y points up, hence the minus below.
    const double scale = size / _unitsPerSize;
    std::vector<Glyph> glyphs;
    for (unsigned i = 0; i < count; ++i)
        glyphs.push_back({infos[i].codepoint,
                          infos[i].cluster,
                          {positions[i].x_offset * scale, -positions[i].y_offset * scale},
                          positions[i].x_advance * scale});
    hb_buffer_destroy(buffer);
    return glyphs;
}

bool FontFace::has(char32_t character) const {
    return FT_Get_Char_Index(_face, character) != 0;
}

double FontFace::ascent(double size) const {
    return _face->ascender * size / _unitsPerSize;
}

// A descender below the baseline is negative, so subtracting adds it: 800 and −200 of 1000 units
// give 20 at size 20.
double FontFace::lineHeight(double size) const {
    return (_face->ascender - _face->descender) * size / _unitsPerSize;
}

GlyphPicture FontFace::draw(const GlyphLook& look) const {
    // At 72 dots per inch a point is a pixel, so the size passes unchanged. Size and glyph are
    // state of _face, so two threads must not draw with one face at once.
    FT_Set_Char_Size(_face, 0, static_cast<FT_F26Dot6>(look.size), 72, 72);
    if (FT_Load_Glyph(_face, look.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return {};
    FT_Outline& outline = _face->glyph->outline;
    // At 48 pixels the size is 3072, and 3072 / 48 = 64 thickens the letter by one pixel.
    if (look.bold) FT_Outline_Embolden(&outline, static_cast<FT_Pos>(look.size) / 48);
    if (look.italic) {
        constexpr FT_Fixed ONE = 0x10000, SLANT = 0x3333;
        const FT_Matrix slanted{ONE, SLANT, 0, ONE};
        FT_Outline_Transform(&outline, &slanted);
    }
    // Shift 1 of 4 moves the outline by 16 / 64, a quarter of a pixel.
    FT_Outline_Translate(&outline, look.shift * 64 / SHIFTS, 0);
    if (FT_Render_Glyph(_face->glyph, FT_RENDER_MODE_NORMAL)) return {};

    const FT_Bitmap& bitmap = _face->glyph->bitmap;
    GlyphPicture picture{_face->glyph->bitmap_left,
                         -_face->glyph->bitmap_top,
                         static_cast<int>(bitmap.width),
                         static_cast<int>(bitmap.rows),
                         {}};
    // Rows may be padded, so pitch and not width leads to the next one.
    for (int y = 0; y < picture.height; ++y)
        picture.coverage.insert(picture.coverage.end(), bitmap.buffer + y * bitmap.pitch,
                                bitmap.buffer + y * bitmap.pitch + picture.width);
    if (!look.glowWidth || picture.coverage.empty()) return picture;
    return glowAround(picture, look.glowWidth / 16.0, look.glowStrength / 16.0);
}

}
