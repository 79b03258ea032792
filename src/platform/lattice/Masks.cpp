/*
 * Packs mask shapes into two square textures and hands out slot ids for them. take() finds an
 * equal outline or registers a new one; prepare() then frees what the frame did not keep, gives
 * each new mask a rectangle in its sheet and draws it; texture() and place() tell where to read
 * the result. Even levels share one sheet and odd levels the other, so a mask is not read from the
 * texture it is drawn into. A mask's place holds only after prepare(), which can move it.
 */
#include "platform/lattice/Masks.h"

#include <GLES3/gl3.h>

namespace lattice {

SlotId Masks::take(Outline outline, std::vector<std::vector<Point>> areas, std::uint64_t frame) {
    if (const SlotId same = _masks.find([&](const Mask& mask) { return outline == mask; })) {
        // The outer masks are renewed along with the found one. A new mask below does not renew
        // them, so its outer one must have been taken in the same frame, as Painter::cut() does.
        keep(same, frame);
        return same;
    }
    const SlotId id = _masks.take(frame);
    Mask& mask = _masks[id];
    static_cast<Outline&>(mask) = std::move(outline);
    mask.areas = std::move(areas);
    if (mask.outer) mask.level = _masks[mask.outer].level + 1;
    return id;
}

const std::vector<Clearing>& Masks::clearings(SlotId id) {
    Mask& mask = _masks[id];
    if (!mask.clearings) {
        mask.clearings = findClearings(mask.areas, mask.isInverted, mask.box);
        // Works its way out through the whole chain, since a nested mask shows only what every
        // outer one shows too.
        if (mask.outer) mask.clearings = inBoth(*mask.clearings, clearings(mask.outer));
    }
    return *mask.clearings;
}

void Masks::keep(SlotId id, std::uint64_t frame) {
    for (; id; id = _masks[id].outer)
        _masks.keep(id, frame);
}

// Gives a scale and an offset for each axis: a mask with box.left 100 at x 20 in a sheet of 1024
// gets the offset -80/1024, so pixel 100 reads column 20.
std::array<float, 4> Masks::place(SlotId id, int windowHeight) {
    Mask& mask = _masks[id];
    const float size = static_cast<float>(sheetOf(mask).size);
    const float right = static_cast<float>(mask.x - mask.box.left) / size;
    // A window counts its rows from below.
    if (windowHeight)
        return {1 / size, -1 / size, right, static_cast<float>(windowHeight + mask.y - mask.box.top) / size};
    return {1 / size, 1 / size, right, static_cast<float>(mask.y - mask.box.top) / size};
}

void Masks::prepare(std::uint64_t frame) {
    _masks.sweep(frame);
    bool isComplete = true;
    _masks.forEach([&](const Mask& mask) { isComplete &= mask.isDrawn; });
    if (isComplete) return;

    // Can reset isDrawn for a whole sheet, so the drawing has to come after it. Levels then go
    // upwards, because a mask reads its finished outer one.
    placeAll();
    int levels = 0;
    _masks.forEach([&](const Mask& mask) { levels = std::max(levels, mask.level + 1); });
    for (int level = 0; level < levels; ++level)
        _masks.forEach([&](Mask& mask) {
            if (!mask.isDrawn && mask.level == level) draw(mask);
        });
}

void Masks::placeAll() {
    for (Sheet& sheet : _sheets) {
        const auto tryAll = [&] {
            bool allFit = true;
            _masks.forEach([&](Mask& mask) {
                // A negative x marks a mask without a place. After the first failure allFit skips
                // the rest.
                if (allFit && mask.x < 0 && &sheetOf(mask) == &sheet) allFit = findPlace(sheet, mask);
            });
            return allFit;
        };
        if (tryAll()) continue;
        // The sheet is full of masks that are gone, or too small.
        startAnew(sheet, false);
        // Ends when all fit or when startAnew() throws at the texture limit.
        while (!tryAll())
            startAnew(sheet, true);
    }
}

// Fills rows from left to right, each as high as its tallest mask. After a false the sheet must be
// started anew, as the cursor may already stand in a new row.
bool Masks::findPlace(Sheet& sheet, Mask& mask) {
    if (sheet.x + mask.box.width() > sheet.size) {
        sheet.x = 0;
        sheet.y += sheet.rowHeight;
        sheet.rowHeight = 0;
    }
    if (mask.box.width() > sheet.size || sheet.y + mask.box.height() > sheet.size) return false;
    mask.x = sheet.x;
    mask.y = sheet.y;
    sheet.x += mask.box.width();
    sheet.rowHeight = std::max(sheet.rowHeight, mask.box.height());
    return true;
}

void Masks::startAnew(Sheet& sheet, bool larger) {
    constexpr int SMALLEST = 1024;
    // The size goes from 0 to 1024, then 2048 and so on.
    if (larger || !sheet.size) sheet.size = std::max(SMALLEST, sheet.size * 2);
    GLint limit = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &limit);
    if (sheet.size > limit) throw Error("There are too many masks at once");
    sheet.target.provide(sheet.size, sheet.size, true);
    sheet.x = sheet.y = sheet.rowHeight = 0;
    _masks.forEach([&](Mask& mask) {
        if (&sheetOf(mask) != &sheet) return;
        mask.x = mask.y = -1;
        mask.isDrawn = false;
    });
}

void Masks::draw(Mask& mask) {
    mask.isDrawn = true;
    Sheet& sheet = sheetOf(mask);
    sheet.target.bind();
    glViewport(0, 0, sheet.size, sheet.size);
    // glClear heeds the scissor but not the viewport. The scissor also keeps the shape from
    // painting over neighbours in the sheet.
    glEnable(GL_SCISSOR_TEST);
    glScissor(mask.x, mask.y, mask.box.width(), mask.box.height());
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    useProgram(mask);
    fill(mask);
}

void Masks::useProgram(const Mask& mask) {
    Graphics& graphics = Graphics::get();
    const Program& program = graphics.program(mask.outer ? MASKED : PLAIN);
    glUseProgram(program.name);
    const float size = static_cast<float>(sheetOf(mask).size);
    glUniform4f(program.projection, 2 / size, 2 / size,
                static_cast<float>(mask.x - mask.box.left) * 2 / size - 1,
                static_cast<float>(mask.y - mask.box.top) * 2 / size - 1);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, graphics.whiteTexture());
    glBindSampler(0, graphics.sampler(false, false, false));
    if (!mask.outer) return;
    // The outer mask stands in the other sheet, at another place than this one.
    auto place = this->place(mask.outer, 0);
    // Counts from this mask's sheet instead of the target: with box.left 100 and x 20 it adds 80
    // pixels, so that sheet column 20 stands for pixel 100.
    place[2] += static_cast<float>(mask.box.left - mask.x) * place[0];
    place[3] += static_cast<float>(mask.box.top - mask.y) * place[1];
    glUniform4fv(program.maskPlace, 1, place.data());
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, texture(mask.outer));
    glBindSampler(1, graphics.sampler(false, false, false));
}

void Masks::fill(const Mask& mask) {
    Graphics& graphics = Graphics::get();
    const std::size_t count = mask.shape.size();
    glEnable(GL_BLEND);
    if (!mask.isInverted) {
        graphics.load(_buffer, mask.shape);
        glBlendEquation(GL_MAX); // areas may overlap
        graphics.drawQuads(0, count);
        glBlendEquation(GL_FUNC_ADD);
        return;
    }
    const auto left = static_cast<float>(mask.box.left), right = static_cast<float>(mask.box.right);
    const auto top = static_cast<float>(mask.box.top), bottom = static_cast<float>(mask.box.bottom);
    constexpr std::uint32_t ALL = 0xFFFFFFFF;
    std::vector<VertexQuad> quads = mask.shape;
    quads.push_back({{{left, top, 0, 0, ALL},
                      {right, top, 0, 0, ALL},
                      {right, bottom, 0, 0, ALL},
                      {left, bottom, 0, 0, ALL}}});
    graphics.load(_buffer, quads);
    // The full box, last in the buffer, is drawn first and replaces what is there. Each shape then
    // multiplies it by one minus its coverage, so 0.25 leaves 0.75.
    glBlendFunc(GL_ONE, GL_ZERO);
    graphics.drawQuads(count, 1);
    glBlendFunc(GL_ZERO, GL_ONE_MINUS_SRC_COLOR);
    graphics.drawQuads(0, count);
}

}
