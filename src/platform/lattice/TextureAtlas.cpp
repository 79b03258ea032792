/*
 * Cuts one texture into named parts, read from an XML description or added by hand. The parts are
 * textures that share the atlas's pixels, and the sorted map that holds them makes searches by
 * prefix cheap and their results ordered.
 */
#include "platform/lattice/TextureAtlas.h"

namespace lattice {

TextureAtlas::TextureAtlas(TexturePtr texture, const runtime::XmlPtr& description)
    : _texture(std::move(texture)) {
    const pugi::xml_node atlas = description->child("atlas");
    if (!atlas) throw Error("This is no description of an atlas");
    for (const pugi::xml_node part : atlas.children("part")) {
        // The description counts in texture pixels, parts in logical ones: at scale 2, an x of 80
        // becomes 40.
        const auto pixels = [&](const char* name) {
            return part.attribute(name).as_double() / _texture->scale();
        };
        addPart(part.attribute("name").as_string(),
                {pixels("x"), pixels("y"), pixels("width"), pixels("height")});
    }
}

bool TextureAtlas::isDescribedBy(const runtime::XmlPtr& description) {
    return description && description->child("atlas");
}

void TextureAtlas::addPart(const std::string& name, const Rectangle& region) {
    // A name that exists already gets the new part in place of the old one.
    _parts[name] = make<Texture>(_texture, region);
}

TexturePtr TextureAtlas::getTexture(std::string_view name) const {
    const auto part = _parts.find(name);
    return part == _parts.end() ? nullptr : part->second;
}

std::vector<TexturePtr> TextureAtlas::getTextures(std::string_view prefix) const {
    std::vector<TexturePtr> textures;
    for (const std::string& name : getNames(prefix))
        textures.push_back(getTexture(name));
    return textures;
}

std::vector<std::string> TextureAtlas::getNames(std::string_view prefix) const {
    std::vector<std::string> names;
    // Names with the same prefix stand together in the map, so the walk can stop at the first that
    // differs.
    for (auto part = _parts.lower_bound(prefix); part != _parts.end() && part->first.starts_with(prefix);
         ++part)
        names.push_back(part->first);
    return names;
}

void TextureAtlas::onDispose() {
    _texture->dispose();
}

}
