#pragma once

#include "platform/lattice/Types.h"

namespace lattice {

class TextField;
struct GlyphPicture;

/// A picture in memory: rows from the top, blue, green, red and alpha, premultiplied.
class Bitmap : public Object {
public:
    /// Transparent.
    Bitmap(int width, int height);
    /// PNG or JPEG; other threads may call it. Throws an Error when the picture is broken.
    static BitmapPtr decode(std::string_view bytes);

    int width() const { return _width; }
    int height() const { return _height; }
    const std::uint8_t* pixels() const { return _pixels.data(); }
    std::uint8_t* pixels() { return _pixels.data(); }

    BitmapPtr copy() const;
    void draw(const Bitmap& source, int x, int y);
    void draw(TextField& text, int x, int y);
    /// Lays a colour where a letter covers the pixels.
    void stamp(const GlyphPicture& letter, Color color, double alpha);

protected:
    /// Frees the pixels.
    void onDispose() override;

private:
    /// Reads a source pixel for each pixel that it meets here.
    template <class Read>
    void lay(int x, int y, int width, int height, Read read);

    int _width, _height;
    std::vector<std::uint8_t> _pixels;
};

}
