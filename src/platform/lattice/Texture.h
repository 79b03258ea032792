#pragma once

#include "platform/lattice/Types.h"

namespace lattice {

struct TextureOptions {
    double scale = 1; // texture pixels for each logical pixel
    bool mipmaps = false;
};

/// A picture on the graphics card, with premultiplied alpha; without a graphics context only its size.
/// Whoever made it disposes it. What shows a disposed texture is empty.
class Texture : public Object {
public:
    /// Empty, to be filled by upload().
    Texture(int pixelWidth, int pixelHeight, TextureOptions options = {});
    /// A part of another texture, in its logical pixels. It ends with that one.
    Texture(TexturePtr whole, const Rectangle& region);
    ~Texture() override;

    static TexturePtr fromBitmap(const Bitmap& bitmap, TextureOptions options = {});
    /// PNG or JPEG as it stands in a file or in the program. Throws an Error for anything else.
    static TexturePtr fromPicture(std::string_view bytes, TextureOptions options = {});
    static TexturePtr fromColor(double width, double height, Color color, double alpha = 1);

    double width() const { return _region.width; }
    double height() const { return _region.height; }
    /// In pixels of the whole texture.
    int pixelWidth() const { return _whole ? _whole->pixelWidth() : _pixelWidth; }
    int pixelHeight() const { return _whole ? _whole->pixelHeight() : _pixelHeight; }
    double scale() const { return _scale; }
    /// The texture's place in the whole one, 0 to 1.
    const Rectangle& coordinates() const { return _coordinates; }
    bool isPart() const { return _whole != nullptr; }
    bool isUsable() const { return !disposed() && (!_whole || _whole->isUsable()); }

    void upload(const Bitmap& bitmap);
    /// Smaller copies, for pictures that are shrunk a lot.
    void provideMipmaps();
    /// Fills the texture again after the graphics context was lost.
    void setRestore(std::function<void()> restore) { _restore = std::move(restore); }
    static void restoreAll();
    /// The context is gone, and what it held with it.
    static void forgetAll();

    /// The OpenGL name; 0 without a graphics context.
    std::uint32_t handle() const { return _whole ? _whole->handle() : _handle; }
    bool hasMipmaps() const { return _whole ? _whole->hasMipmaps() : _hasMipmaps; }

protected:
    void init() override;
    void onDispose() override;
    /// For textures whose rows were drawn from below.
    void setUpsideDown(bool isUpsideDown) {
        _coordinates = isUpsideDown ? Rectangle{0, 1, 1, -1} : Rectangle{0, 0, 1, 1};
    }

private:
    void create();
    void release();

    TexturePtr _whole;
    Rectangle _region; // logical pixels
    Rectangle _coordinates{0, 0, 1, 1};
    double _scale;
    int _pixelWidth = 0, _pixelHeight = 0;
    bool _hasMipmaps = false;
    std::uint32_t _handle = 0;
    std::function<void()> _restore;
};

}
