/*
 * Lets a texture be drawn into through a framebuffer, with display objects or with plain OpenGL
 * calls, and finds which of its parts are filled. Each operation attaches the texture to a Target
 * of its own and ends by binding framebuffer 0. The two ways of drawing lay out the rows in
 * opposite order, so drawWith() and clear() set the flag that tells which one holds.
 */
#include "platform/lattice/RenderTexture.h"

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Renderer.h"

#include <GLES3/gl3.h>

#include <cmath>

namespace lattice {

namespace {

// At least 1, so that the loops in filledParts() move on even for a tiny cell. A length of 10.4 at
// scale 1.5 gives 16.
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
    // Takes off the object's own position so that it lands at the given point: from x = 30 to 5 is
    // a move by −25. The scale is applied after that and turns units into pixels.
    const Matrix place =
        Matrix::scaled(scale(), scale()) * Matrix::moved(at.x - object.x(), at.y - object.y());
    Graphics::get().renderer().drawInto(target, object, place);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void RenderTexture::drawWith(const std::function<void()>& drawing, const std::optional<Rectangle>& part) {
    if (!handle()) return;
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());

    setUpsideDown(true); // as OpenGL counts rows
    const Rectangle drawn = part.value_or(Rectangle{0, 0, double(pixelWidth()), double(pixelHeight())});
    glViewport(0, 0, pixelWidth(), pixelHeight());
    glEnable(GL_SCISSOR_TEST);
    // The scissor limits glClear() too, which is how the rest of the texture survives when a part
    // is given.
    glScissor(GLint(drawn.x), GLint(drawn.y), GLsizei(drawn.width), GLsizei(drawn.height));
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    runContained(drawing);
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

std::vector<Rectangle> RenderTexture::filledParts(double cellSize) const {
    // Without pixels to look at, the whole area counts as filled, so nothing is left out.
    if (!handle()) return {{0, 0, width(), height()}};
    std::vector<std::uint32_t> pixels(std::size_t(pixelWidth()) * std::size_t(pixelHeight()));
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());
    glReadPixels(0, 0, pixelWidth(), pixelHeight(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);

    const int cell = toPixels(cellSize, scale());
    const auto isFilled = [&](int left, int top) {
        const int right = std::min(left + cell, pixelWidth()), bottom = std::min(top + cell, pixelHeight());
        for (int y = top; y < bottom; ++y) {
            const auto row = pixels.begin() + std::ptrdiff_t(y) * pixelWidth();
            if (std::any_of(row + left, row + right, [](std::uint32_t pixel) { return pixel != 0; }))
                return true;
        }
        return false;
    };
    std::vector<Rectangle> parts;
    for (int top = 0; top < pixelHeight(); top += cell) {
        bool continues = false;
        for (int left = 0; left < pixelWidth(); left += cell) {
            const bool filled = isFilled(left, top);
            // Each row starts with continues false, so cells join within a row: three filled ones
            // of 16 units become one part 48 wide.
            if (filled && continues)
                parts.back().width += cell / scale();
            else if (filled)
                parts.push_back({left / scale(), top / scale(), cell / scale(), cell / scale()});
            continues = filled;
        }
    }
    return parts;
}

void RenderTexture::clear() {
    if (!handle()) return;
    setUpsideDown(false);
    Target target;
    target.attach(handle(), pixelWidth(), pixelHeight());
    // With a scissor left on, glClear() would reach no more than its rectangle.
    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

}
