#pragma once

#include "platform/lattice/Font.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace lattice {

/// How much of each pixel a letter covers.
struct GlyphPicture {
    int left = 0, top = 0; // of the first pixel, from the pen; y points down
    int width = 0, height = 0;
    std::vector<std::uint8_t> coverage;
};

/// One look of one letter.
struct GlyphLook {
    std::uint32_t glyph = 0;
    std::uint32_t size = 0; // in 64ths of a device pixel
    std::uint8_t shift = 0; // of the pen, in quarters of a device pixel
    bool bold = false, italic = false;
    std::uint16_t glowWidth = 0, glowStrength = 0; // in 16ths; 0 for the letter itself
    bool operator==(const GlyphLook&) const = default;
};

/// A font file.
class FontFace : public Font {
public:
    static constexpr int SHIFTS = 4;

    /// Throws an Error when the bytes, which have to stay, are no font.
    explicit FontFace(std::string_view file);
    ~FontFace() override;
    FontFace(const FontFace&) = delete;

    std::vector<Glyph> shape(std::u32string_view text, double size) const override;
    bool has(char32_t character) const override;
    double ascent(double size) const override;
    double lineHeight(double size) const override;

    GlyphPicture draw(const GlyphLook& look) const;

private:
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _font = nullptr;
    double _unitsPerSize;
};

}
