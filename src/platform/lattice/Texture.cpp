/*
 * Keeps pictures as OpenGL textures and brings them back after the context is lost. A whole
 * texture registers itself in init(), allocates its pixels in create() and gets them from
 * upload(); a part owns no pixels and passes its handle queries on to the whole. After a loss,
 * forgetAll() clears the dead handles, then restoreAll() allocates new ones and runs each stored
 * restore function. The factories set those functions up, except fromBitmap(), whose caller has to
 * do it.
 */
#include "platform/lattice/Texture.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/Graphics.h"

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>

#include <set>

namespace lattice {

namespace {

/// All that hold pixels of their own. Never freed: a texture may outlive everything else at the program's
/// end.
std::set<Texture*>& wholeTextures() {
    static auto* textures = new std::set<Texture*>;
    return *textures;
}

bool isOpaque(const Bitmap& bitmap) {
    const std::uint8_t* pixels = bitmap.pixels();
    const std::size_t end = std::size_t(bitmap.width()) * std::size_t(bitmap.height()) * 4;
    // Alpha is the fourth byte of each pixel: 2 by 2 pixels end at 16, so bytes 3, 7, 11 and 15
    // are looked at.
    for (std::size_t alpha = 3; alpha < end; alpha += 4)
        if (pixels[alpha] != 255) return false;
    return true;
}

}

Texture::Texture(int pixelWidth, int pixelHeight, TextureOptions options)
    : _region{0, 0, pixelWidth / options.scale, pixelHeight / options.scale}, _scale(options.scale),
      _pixelWidth(pixelWidth), _pixelHeight(pixelHeight), _hasMipmaps(options.mipmaps) {}

Texture::Texture(TexturePtr whole, const Rectangle& region)
    : _whole(std::move(whole)), _region(region), _scale(_whole->scale()) {
    const Rectangle& all = _whole->coordinates();
    // Scales by the whole's own coordinates, so parts of parts and upside-down wholes work. In a
    // whole 100 wide with coordinates 0 to 1, a region at 25 that is 50 wide gets 0.25 and 0.5.
    const double across = all.width / _whole->width(), down = all.height / _whole->height();
    _coordinates = {all.x + region.x * across, all.y + region.y * down, region.width * across,
                    region.height * down};
}

void Texture::init() {
    if (_whole) return;
    wholeTextures().insert(this);
    create();
}

Texture::~Texture() {
    release();
}

void Texture::onDispose() {
    release();
    _restore = nullptr;
}

void Texture::create() {
    if (!Graphics::isAvailable() || _pixelWidth <= 0 || _pixelHeight <= 0) return;
    glGenTextures(1, &_handle);
    glBindTexture(GL_TEXTURE_2D, _handle);
    Graphics::allocatePixels(_pixelWidth, _pixelHeight);
}

// Runs on disposal and again in the destructor; the cleared handle keeps the second run from
// deleting or counting twice.
void Texture::release() {
    if (_whole) return;
    wholeTextures().erase(this);
    if (!_handle) return;
    if (Graphics::isAvailable()) {
        Graphics::get().setOpaque(_handle, false);
        glDeleteTextures(1, &_handle);
    }
    _handle = 0;
    Graphics::countGoneTexture();
}

void Texture::upload(const Bitmap& bitmap) {
    if (bitmap.width() != _pixelWidth || bitmap.height() != _pixelHeight)
        throw Error("The picture doesn't have the texture's size");
    if (!_handle || bitmap.disposed()) return;
    glBindTexture(GL_TEXTURE_2D, _handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, _pixelWidth, _pixelHeight, GL_BGRA_EXT, GL_UNSIGNED_BYTE,
                    bitmap.pixels());
    if (_hasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    Graphics::get().setOpaque(_handle, isOpaque(bitmap));
}

void Texture::provideMipmaps() {
    if (_whole) return _whole->provideMipmaps();
    _hasMipmaps = true;
    if (!_handle) return;
    glBindTexture(GL_TEXTURE_2D, _handle);
    glGenerateMipmap(GL_TEXTURE_2D);
}

// Handles are zeroed without deleting, since their names mean nothing in a new context.
void Texture::forgetAll() {
    for (Texture* texture : wholeTextures())
        texture->_handle = 0;
    Graphics::countGoneTexture();
}

void Texture::restoreAll() {
    // Works on a copy because restore functions may add or remove textures; the check below skips
    // those that have gone meanwhile.
    const std::set<Texture*> all = wholeTextures();
    for (Texture* texture : all)
        texture->create();
    for (Texture* texture : all)
        if (wholeTextures().contains(texture) && texture->_restore) runContained(texture->_restore);
}

TexturePtr Texture::fromBitmap(const Bitmap& bitmap, TextureOptions options) {
    auto texture = make<Texture>(bitmap.width(), bitmap.height(), options);
    texture->upload(bitmap);
    return texture;
}

TexturePtr Texture::fromPicture(std::string_view bytes, TextureOptions options) {
    const auto texture = fromBitmap(*Bitmap::decode(bytes), options);
    // Captures a plain pointer, as a TexturePtr would make the texture keep itself alive. The
    // bytes are only viewed and must outlive the texture.
    texture->setRestore([whole = texture.get(), bytes] { whole->upload(*Bitmap::decode(bytes)); });
    return texture;
}

TexturePtr Texture::fromColor(double width, double height, Color color, double alpha) {
    // One pixel is enough for any size.
    const auto bitmap = make<Bitmap>(1, 1);
    const std::uint32_t tone = premultipliedPixel(color, alpha);
    std::memcpy(bitmap->pixels(), &tone, sizeof tone);
    const auto texture = fromBitmap(*bitmap);
    // Only the logical size changes; the coordinates still span the single pixel, which is
    // stretched over it.
    texture->_region = {0, 0, width, height};
    texture->setRestore([whole = texture.get(), bitmap] { whole->upload(*bitmap); });
    return texture;
}

}
