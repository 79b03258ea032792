/*
 * Gathers files and bitmaps under names, decodes the files on a worker, and makes the textures
 * back on the application's thread, where item() finds them.
 */
#include "platform/prism/TextureLibrary.h"

#include "platform/core/Trace.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"

namespace prism {

void TextureLibrary::addFile(const std::string& path, const std::string& name) {
    _waiting.push_back({name.empty() ? runtime::File(path).name() : name, path, nullptr});
}

void TextureLibrary::addBitmap(lattice::BitmapPtr bitmap, const std::string& name) {
    _waiting.push_back({name, {}, std::move(bitmap)});
}

void TextureLibrary::start(Callback<> onDone) {
    // Taking the list out means that whatever is added from now on waits for the next start(). It
    // is shared because the worker fills in the bitmaps that upload() reads afterwards.
    const auto items = std::make_shared<std::vector<Item>>(std::exchange(_waiting, {}));
    runtime::Application::current().inBackground(
        [items] {
            for (Item& item : *items)
                if (!item.bitmap) read(item);
        },
        guard(this, [this, items, onDone] {
            upload(*items);
            onDone();
        }));
}

void TextureLibrary::read(Item& item) {
    try {
        if (const auto bytes = runtime::File(item.path).read()) item.bitmap = lattice::Bitmap::decode(*bytes);
    } catch (const Error&) { // stays without a bitmap, as a missing file does
    }
}

void TextureLibrary::upload(const std::vector<Item>& items) {
    for (const Item& item : items) {
        if (!item.bitmap) {
            trace("no picture " + item.path);
            continue;
        }
        lattice::TexturePtr& texture = _textures[item.name];
        // A name that is in use already gets the new picture, and the old texture is disposed even
        // if someone still holds it. Within one batch the later item wins.
        if (texture) texture->dispose();
        texture = lattice::Texture::fromBitmap(*item.bitmap);
        item.bitmap->dispose();
    }
}

lattice::TexturePtr TextureLibrary::item(std::string_view name) const {
    const auto found = _textures.find(name);
    return found == _textures.end() ? nullptr : found->second;
}

void TextureLibrary::onDispose() {
    for (const auto& [name, texture] : _textures)
        texture->dispose();
    _textures.clear();
}

}
