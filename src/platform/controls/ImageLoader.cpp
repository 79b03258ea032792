/*
 * Shows a texture from the caller or one loaded from a path. A load reads and decodes in the
 * background, then its finish step makes the texture and hands it to show(), which swaps the image
 * and asks for a draw(). _loading marks the load still wanted, _own the texture that has to be
 * disposed here.
 */
#include "platform/controls/ImageLoader.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"

namespace controls {

// Shared by the background job and the finish step. It holds no pointer to the loader, so run()
// doesn't depend on the loader still being there.
struct ImageLoader::Loading {
    runtime::File file;
    lattice::BitmapPtr picture;
    std::string error;

    void run() {
        try {
            if (const auto content = file.read()) picture = lattice::Bitmap::decode(*content);
        } catch (const std::exception& failure) {
            error = failure.what();
        }
    }
};

void ImageLoader::onDispose() {
    freeOwn();
    Component::onDispose();
}

void ImageLoader::freeOwn() {
    // A load still running finds itself no longer current when it finishes, and its picture isn't
    // shown.
    _loading.reset();
    if (_own) std::exchange(_own, nullptr)->dispose();
}

void ImageLoader::setKeepAspect(bool keep) {
    _keepAspect = keep;
    invalidate();
}

void ImageLoader::setSource(const lattice::TexturePtr& texture) {
    freeOwn();
    show(texture);
}

void ImageLoader::setSource(const std::string& path) {
    setSource(nullptr);
    if (path.empty()) return;
    const auto loading = std::make_shared<Loading>();
    loading->file = runtime::File(path);
    _loading = loading;
    const auto finish = guard(this, [this, loading] {
        if (loading != _loading) return; // another source was set meanwhile
        _loading.reset();
        if (!loading->picture) return trace("No picture " + loading->file.url() + ' ' + loading->error);
        _own = lattice::Texture::fromBitmap(*loading->picture);
        loading->picture->dispose();
        show(_own);
    });
    runtime::Application::current().inBackground([loading] { loading->run(); }, finish);
}

void ImageLoader::show(const lattice::TexturePtr& texture) {
    if (_image) std::exchange(_image, nullptr)->dispose();
    _isNew = texture != nullptr;
    if (texture) {
        _image = make<lattice::Image>(texture);
        addChildAt(_image, 0);
    }
    invalidate();
}

void ImageLoader::draw() {
    if (!_image) return setMeasuredSize(0, 0);
    const Rectangle picture = _image->contentBounds();
    const auto& width = explicitWidth();
    const auto& height = explicitHeight();
    // One set side scales the other: a 200 x 100 picture with a width of 50 gets 0.25 and becomes
    // 50 x 25. The lower bound of 1 avoids dividing by zero.
    const double scale = width    ? *width / std::max(picture.width, 1.0)
                         : height ? *height / std::max(picture.height, 1.0)
                                  : 1;
    setMeasuredSize(picture.width * scale, picture.height * scale);

    double scaleX = this->width() / std::max(picture.width, 1.0);
    double scaleY = this->height() / std::max(picture.height, 1.0);
    // In a 100 x 100 box a 200 x 100 picture has scales 0.5 and 1; the smaller fits it as 100 x
    // 50, placed at y 25.
    if (_keepAspect) scaleX = scaleY = std::min(scaleX, scaleY);
    _image->setScaleX(scaleX);
    _image->setScaleY(scaleY);
    _image->setPosition((this->width() - picture.width * scaleX) / 2,
                        (this->height() - picture.height * scaleY) / 2);
    // The exchange keeps later redraws of the same picture from sending the event again.
    if (std::exchange(_isNew, false)) dispatchEvent("complete");
}

}
