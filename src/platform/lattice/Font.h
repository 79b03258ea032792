#pragma once

#include "platform/lattice/TextFormat.h"

namespace lattice {

/// Measures letters. Lengths are logical pixels for a size, y points down.
class Font {
public:
    virtual ~Font() = default;

    struct Glyph {
        std::uint32_t index;
        std::size_t character; // of the text that was asked for
        Point offset;
        double advance;
    };
    virtual std::vector<Glyph> shape(std::u32string_view text, double size) const = 0;
    virtual bool has(char32_t character) const = 0;
    virtual double ascent(double size) const = 0;
    virtual double lineHeight(double size) const = 0;
};

using FontPtr = std::shared_ptr<const Font>;

/// Fonts by name. A bitmap font comes before a font file; an unknown name gives the device's sans-serif.
FontPtr findFont(std::string_view name);
/// Whether its letters are, for what stands in for those that it lacks.
bool isBold(std::string_view name);
/// The device's font, which has the letters of nearly every language.
FontPtr deviceFont();
/// Those to look for a letter in, best first: many have another shape in Japan than in China.
std::vector<FontPtr> deviceFonts();

}
