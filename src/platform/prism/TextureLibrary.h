#pragma once

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/Texture.h"

#include <map>

namespace prism {

/// Textures of one screen's 3D objects by name.
class TextureLibrary : public Object {
public:
    /// Without a name the file's own counts, with its extension.
    void addFile(const std::string& path, const std::string& name = {});
    /// The bitmap is disposed once its texture is made.
    void addBitmap(lattice::BitmapPtr bitmap, const std::string& name);
    /// Answers later than the call, once every item has loaded or failed. A failed one is missing.
    void start(Callback<> onDone);

    /// Null when there is none.
    lattice::TexturePtr item(std::string_view name) const;

protected:
    void onDispose() override;

private:
    struct Item {
        std::string name, path;
        lattice::BitmapPtr bitmap;
    };
    static void read(Item& item);
    void upload(const std::vector<Item>& items);

    std::vector<Item> _waiting;
    std::map<std::string, lattice::TexturePtr, std::less<>> _textures;
};

}
