#pragma once

#include "platform/lattice/FontFace.h"

#include <unordered_map>

namespace lattice {

/// All letters that were drawn lately, side by side on a few textures, so that neighbouring texts need one
/// draw call.
class GlyphSheet {
public:
    struct Place {
        std::uint32_t texture = 0; // 0 for a letter without a picture, such as a blank
        int left, top, width, height;
        float u, v, right, bottom;
    };

    const Place& find(const FontFace& font, const GlyphLook& look);
    /// Makes room when old letters fill too much of it. Not while a frame is taken down.
    void tidy();
    void clear();

private:
    static constexpr int SIZE = 1024;
    struct Key {
        const FontFace* font;
        GlyphLook look;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    void addSheet();
    Place add(const GlyphPicture& picture);

    std::unordered_map<Key, Place, Hash> _places;
    std::vector<std::uint32_t> _sheets;
    int _x = 0, _y = 0, _rowHeight = 0;
};

}
