#include "platform/lattice/RenderTexture.h"

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Renderer.h"

#include <GLES3/gl3.h>

#include <cmath>

namespace lattice {

namespace {

int toPixels(double length, double scale) {
    return std::max(1, static_cast<int>(std::lround(length * scale)));
}

}

RenderTexture::RenderTexture(double width, double height, double scale)
    : Texture(toPixels(width, scale), toPixels(height, scale), {scale, false}) {}

void RenderTexture::init() {
    Texture::init();
    clear();
}

void RenderTexture::draw(DisplayObject& object, Point at) {
    if (!handle()) return;
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());
    const Matrix place =
        Matrix::scaled(scale(), scale()) * Matrix::moved(at.x - object.x(), at.y - object.y());
    Graphics::get().renderer().drawInto(target, object, place);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void RenderTexture::drawWith(const std::function<void()>& drawing) {
    if (!handle()) return;
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());

    setUpsideDown(true); // as OpenGL counts rows
    glViewport(0, 0, pixelWidth(), pixelHeight());
    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    runContained(drawing);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void RenderTexture::clear() {
    if (!handle()) return;
    setUpsideDown(false);
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());
    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}
