/*
 * Unpacks PNG and JPEG bytes into premultiplied pixels and blends pictures and letters onto them.
 * decode() reads the size from the file's header first, so a picture that is too large is refused
 * before it is unpacked. Drawing a bitmap and stamping a letter both go through lay(), which clips
 * to this bitmap and asks a callback for each source pixel. Blending relies on no channel being
 * larger than its pixel's alpha.
 */
#include "platform/lattice/Bitmap.h"

#include "platform/lattice/FontFace.h"
#include "platform/lattice/Graphics.h"
#include "platform/lattice/TextField.h"

#include <SDL2/SDL_image.h>

namespace lattice {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

constexpr int LARGEST_SIDE = 8192; // of a picture; a small file may unpack to anything

// Big-endian, as both formats store their numbers. Four bytes with the top bit set come out
// negative, which longerSide() turns into INT_MAX so that decode() refuses the picture.
int readNumber(std::string_view bytes, std::size_t start, int length) {
    int number = 0;
    for (int i = 0; i < length; ++i)
        number = number << 8 | static_cast<std::uint8_t>(bytes[start + static_cast<std::size_t>(i)]);
    return number;
}

/// The longer side as a PNG or JPEG file tells it, or 0.
int longerSide(std::string_view bytes) {
    constexpr std::size_t PNG_SIZE = 16, JPEG_MARKERS = 2, FRAME_HEADER = 9;
    if (bytes.starts_with("\x89PNG") && bytes.size() >= PNG_SIZE + 8) {
        const int width = readNumber(bytes, PNG_SIZE, 4), height = readNumber(bytes, PNG_SIZE + 4, 4);
        return width < 0 || height < 0 ? INT_MAX : std::max(width, height);
    }
    if (!bytes.starts_with("\xFF\xD8")) return 0;
    for (std::size_t i = JPEG_MARKERS; i + FRAME_HEADER <= bytes.size();) {
        const int marker = readNumber(bytes, i, 2);
        // Frame headers share their range with three other markers, C4, C8 and CC, which hold no
        // size.
        const bool isFrame =
            marker >= 0xFFC0 && marker <= 0xFFCF && marker != 0xFFC4 && marker != 0xFFC8 && marker != 0xFFCC;
        if (isFrame) return std::max(readNumber(bytes, i + 5, 2), readNumber(bytes, i + 7, 2));
        // A segment's length counts its own two bytes but not the marker's. 0xFFFF is padding
        // before a marker, so only one byte is skipped. Even a length of 0 moves on by 2, so the
        // loop ends on broken files too.
        i += marker == 0xFFFF ? 1 : 2 + static_cast<std::size_t>(readNumber(bytes, i + 2, 2));
    }
    return 0;
}

// Multiplies as if 255 were 1, rounded to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
std::uint8_t share(unsigned value, unsigned alpha) {
    return static_cast<std::uint8_t>((value * alpha + 127) / 255);
}

}

Bitmap::Bitmap(int width, int height)
    : _width(width), _height(height), _pixels(static_cast<std::size_t>(width) * height * 4) {}

BitmapPtr Bitmap::decode(std::string_view bytes) {
    const int side = longerSide(bytes);
    if (side == 0) throw Error("A picture can't be read: it is neither PNG nor JPEG");
    if (side > LARGEST_SIDE) throw Error("A picture is too large: " + std::to_string(side) + " pixels");
    // Else the first pictures of several threads would do it at the same time.
    [[maybe_unused]] static const int isReady = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    const Surface decoded(file ? IMG_Load_RW(file, 1) : nullptr, SDL_FreeSurface);
    if (!decoded) throw Error(std::string("A picture can't be read: ") + IMG_GetError());
    const Surface picture(SDL_ConvertSurfaceFormat(decoded.get(), SDL_PIXELFORMAT_ARGB8888, 0),
                          SDL_FreeSurface);
    if (!picture) throw Error(std::string("A picture can't be read: ") + SDL_GetError());

    auto bitmap = make<Bitmap>(picture->w, picture->h);
    const std::size_t row = static_cast<std::size_t>(picture->w) * 4;
    // Copied row by row because SDL may pad the rows of a surface: pitch can be larger than width
    // * 4.
    for (int y = 0; y < picture->h; ++y)
        std::memcpy(bitmap->pixels() + y * row,
                    static_cast<const char*>(picture->pixels) + y * picture->pitch, row);
    const std::uint8_t* end = bitmap->pixels() + bitmap->_pixels.size();
    for (std::uint8_t* pixel = bitmap->pixels(); pixel < end; pixel += 4) {
        if (pixel[3] == 255) continue; // most pixels hold their colour as it is
        for (int channel = 0; channel < 3; ++channel)
            pixel[channel] = share(pixel[channel], pixel[3]);
    }
    return bitmap;
}

BitmapPtr Bitmap::copy() const {
    auto bitmap = make<Bitmap>(_width, _height);
    bitmap->_pixels = _pixels;
    return bitmap;
}

template <class Read>
void Bitmap::lay(int x, int y, int width, int height, Read read) {
    if (disposed()) return;
    // Limits are in the source's coordinates. A source 10 wide at x = -3 on a bitmap 5 wide gives
    // columns 3 to 7, which land on 0 to 4. Without overlap the loops don't run.
    const int right = std::min(width, _width - x), bottom = std::min(height, _height - y);
    for (int row = std::max(0, -y); row < bottom; ++row)
        for (int column = std::max(0, -x); column < right; ++column) {
            const std::array<std::uint8_t, 4> from = read(column, row);
            std::uint8_t* to = pixels() + (static_cast<std::size_t>(row + y) * _width + column + x) * 4;
            // The sum can't pass 255: the source channel is at most its alpha, and the share of
            // what lies below is at most 255 - alpha.
            for (int channel = 0; channel < 4; ++channel)
                to[channel] = static_cast<std::uint8_t>(from[channel] + share(to[channel], 255 - from[3]));
        }
}

void Bitmap::draw(const Bitmap& source, int x, int y) {
    // A disposed bitmap still tells its old width and height but has no pixels to read.
    if (source.disposed()) return;
    lay(x, y, source._width, source._height, [&](int column, int row) {
        std::array<std::uint8_t, 4> pixel;
        std::memcpy(pixel.data(),
                    source.pixels() + (static_cast<std::size_t>(row) * source._width + column) * 4, 4);
        return pixel;
    });
}

void Bitmap::stamp(const GlyphPicture& letter, Color color, double alpha) {
    const std::uint32_t tone = premultipliedPixel(color, alpha);
    lay(letter.left, letter.top, letter.width, letter.height, [&](int column, int row) {
        const unsigned coverage = letter.coverage[static_cast<std::size_t>(row) * letter.width + column];
        std::array<std::uint8_t, 4> pixel;
        // Alpha is scaled by the coverage like the colours, so the pixel stays premultiplied. The
        // lowest byte of the tone goes to channel 0.
        for (int channel = 0; channel < 4; ++channel)
            pixel[channel] = share(tone >> (8 * channel) & 0xFF, coverage);
        return pixel;
    });
}

void Bitmap::draw(TextField& text, int x, int y) {
    text.drawInto(*this, x, y);
}

void Bitmap::onDispose() {
    _pixels = {};
}

}
