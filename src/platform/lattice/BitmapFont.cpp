/*
 * Builds a font from a texture and an XML description, and keeps fonts by name for the whole
 * program. The constructor cuts one sub-texture for each described character and turns all lengths
 * into logical units. shape() then scales the advances to the size asked for. The registry shares
 * ownership, so a font that is replaced or removed lives on while something still holds it.
 */
#include "platform/lattice/BitmapFont.h"

namespace lattice {

namespace {

using BitmapFonts = std::map<std::string, std::shared_ptr<const BitmapFont>, std::less<>>;
/// Never freed: an asset manager may take its fonts away at the program's end.
BitmapFonts& bitmapFonts() {
    static auto* fonts = new BitmapFonts;
    return *fonts;
}

}

BitmapFont::BitmapFont(TexturePtr texture, const runtime::XmlPtr& description) {
    const pugi::xml_node font = description->child("font");
    if (!font) throw Error("This is no description of a font");
    // With a texture scale of 2, a size of 50 is stored as 25 and an advance of 30 as 15; at text
    // size 50, scaleFor() gives 2 and the advance is 30 again. A missing attribute counts as 0.
    const auto pixels = [&](pugi::xml_node node, const char* name) {
        return node.attribute(name).as_double() / texture->scale();
    };
    // At least 1, because scaleFor() divides by it.
    _size = std::max(1.0, pixels(font, "size"));
    _lineHeight = pixels(font, "lineHeight");
    _ascent = pixels(font, "ascent");
    for (const pugi::xml_node node : font.children("character")) {
        const Rectangle region{pixels(node, "x"), pixels(node, "y"), pixels(node, "width"),
                               pixels(node, "height")};
        // When a code occurs twice, the later entry wins.
        _characters[node.attribute("code").as_uint()] = {make<Texture>(texture, region),
                                                         {pixels(node, "offsetX"), pixels(node, "offsetY")},
                                                         pixels(node, "advance")};
    }
}

const BitmapFont::Character* BitmapFont::find(std::uint32_t character) const {
    const auto found = _characters.find(character);
    return found == _characters.end() ? nullptr : &found->second;
}

std::vector<Font::Glyph> BitmapFont::shape(std::u32string_view text, double size) const {
    std::vector<Glyph> glyphs;
    // Characters that the font lacks are skipped, but i still counts them, so each glyph keeps its
    // place in the text.
    for (std::size_t i = 0; i < text.size(); ++i)
        if (const Character* character = find(text[i]))
            glyphs.push_back({text[i], i, {}, character->advance * scaleFor(size)});
    return glyphs;
}

void BitmapFont::add(const std::string& name, std::shared_ptr<const BitmapFont> font) {
    bitmapFonts()[name] = std::move(font);
}

void BitmapFont::remove(std::string_view name) {
    const auto found = bitmapFonts().find(name);
    if (found != bitmapFonts().end()) bitmapFonts().erase(found);
}

std::shared_ptr<const BitmapFont> BitmapFont::get(std::string_view name) {
    const auto found = bitmapFonts().find(name);
    return found == bitmapFonts().end() ? nullptr : found->second;
}

}
