#pragma once

#include "platform/lattice/Texture.h"
#include "platform/runtime/Xml.h"

#include <map>

namespace lattice {

/// Parts of one texture by name:
///
///     <atlas>
///         <part name="gem_red" x="2" y="2" width="80" height="80"/>
///     </atlas>
class TextureAtlas : public Object {
public:
    /// Throws an Error when the document is no description of an atlas.
    TextureAtlas(TexturePtr texture, const runtime::XmlPtr& description);

    const TexturePtr& texture() const { return _texture; }
    /// Null when there is none.
    TexturePtr getTexture(std::string_view name) const;
    /// All whose names begin so, in name order.
    std::vector<TexturePtr> getTextures(std::string_view prefix) const;
    std::vector<std::string> getNames(std::string_view prefix) const;
    void addPart(const std::string& name, const Rectangle& region);

    static bool isDescribedBy(const runtime::XmlPtr& description);

protected:
    /// Ends the texture too.
    void onDispose() override;

private:
    TexturePtr _texture;
    std::map<std::string, TexturePtr, std::less<>> _parts;
};

}
