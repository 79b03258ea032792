#pragma once

#include "platform/lattice/Font.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/Xml.h"

#include <map>

namespace lattice {

/// Letters that are pictures and keep their colours:
///
///     <font size="50" lineHeight="60" ascent="48">
///         <character code="48" x="2" y="2" width="28" height="44" offsetX="1" offsetY="4" advance="30"/>
///     </font>
///
/// Lengths are the texture's pixels; the offset is that of the picture from the pen and the line's top.
class BitmapFont : public Font {
public:
    struct Character {
        TexturePtr texture;
        Point offset;
        double advance;
    };

    /// Throws an Error when the document is no font.
    BitmapFont(TexturePtr texture, const runtime::XmlPtr& description);

    const Character* find(std::uint32_t character) const;
    double scaleFor(double size) const { return size / _size; }

    std::vector<Glyph> shape(std::u32string_view text, double size) const override;
    bool has(char32_t character) const override { return find(character) != nullptr; }
    double ascent(double size) const override { return _ascent * scaleFor(size); }
    double lineHeight(double size) const override { return _lineHeight * scaleFor(size); }

    /// Replaces one of the same name. Texts keep the font that they were laid out with.
    static void add(const std::string& name, std::shared_ptr<const BitmapFont> font);
    static void remove(std::string_view name);
    static std::shared_ptr<const BitmapFont> get(std::string_view name);

private:
    double _size, _lineHeight, _ascent;
    std::map<std::uint32_t, Character> _characters;
};

}
