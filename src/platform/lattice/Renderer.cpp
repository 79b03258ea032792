/*
 * Turns display objects into OpenGL calls, for the window or for a texture. A Painter fills a draw
 * list, prepare() draws the masks and displaced objects into their own targets, the quads are
 * loaded into a buffer, and execute() goes through the commands while use() switches the state
 * between them. _frame stamps the masks and filters in use, so that prepare() can sweep by it.
 * When nothing has changed, draw() shows the last list again without painting.
 */
#include "platform/lattice/Renderer.h"

#include "platform/lattice/Painter.h"
#include "platform/lattice/Pieces.h"
#include "platform/lattice/Texture.h"

#include <GLES3/gl3.h>

namespace lattice {

namespace {

/// Told apart also between renderers, since an object may move from one to another.
std::uint64_t nextFrame() {
    // The first number is 1, as draw() takes a _frame of 0 to mean that there is no list to reuse.
    static std::uint64_t last = 0;
    return ++last;
}

void setBlending(BlendMode mode) {
    // The factors expect colours already multiplied by their alpha: half transparent white comes
    // in as 0.5, and over black NORMAL leaves it at 0.5.
    switch (mode) {
    case BlendMode::NORMAL:
        return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case BlendMode::ADD:
        return glBlendFunc(GL_ONE, GL_ONE);
    case BlendMode::MULTIPLY:
        return glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
    case BlendMode::SCREEN:
        return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
    case BlendMode::NONE:
        return glBlendFunc(GL_ONE, GL_ZERO);
    }
}

void bindTexture(int unit, std::uint32_t texture, std::uint32_t sampler) {
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    glBindTexture(GL_TEXTURE_2D, texture);
    glBindSampler(static_cast<GLuint>(unit), sampler);
}

unsigned programBits(const DrawKey& key) {
    return (key.mask ? MASKED : 0U) | (key.colors ? FILTERED : 0U) | (key.displacement ? DISPLACED : 0U);
}

/// The software renderer is three times as fast where it finds nothing but upright rectangles. So these are
/// drawn by themselves where they fill much: gives the commands that wait for those before them.
std::vector<std::size_t> findPauses(const DrawList& list, float leastArea) {
    std::vector<std::size_t> pauses;
    std::size_t first = 0; // of the upright ones
    float area = 0;
    // Closes a run of upright commands; a large one gets a pause before it and one after. If 0 to
    // 2 are upright and large and 3 is not, this adds 0 and 3, and the next run starts at 4. The
    // indices ascend, as execute() needs.
    const auto end = [&](std::size_t next) {
        if (area >= leastArea) pauses.insert(pauses.end(), {first, next});
        first = next + 1;
        area = 0;
    };
    for (std::size_t i = 0; i < list.commands().size(); ++i) {
        const DrawList::Command& command = list.commands()[i];
        bool isUpright = programBits(command.key) == PLAIN;
        float own = 0;
        for (std::uint32_t quad = command.begin; isUpright && quad < command.end; ++quad) {
            isUpright = isPlain(list.quads()[quad]);
            own += areaOf(list.quads()[quad]);
        }
        if (isUpright)
            area += own;
        else
            end(i);
    }
    // This may add the index past the last command, which execute() does not reach.
    end(list.commands().size());
    return pauses;
}

}

Renderer::~Renderer() {
    if (!Graphics::isAvailable()) return;
    for (const std::uint32_t buffer : {_buffer, _targetBuffer})
        if (buffer) glDeleteBuffers(1, &buffer);
}

void Renderer::draw(DisplayObject& root, const Matrix& place, const Box& clip, int windowWidth,
                    int windowHeight) {
    _statistics = {};
    // With another place or clip, or after textures have gone, the old quads no longer fit: they
    // may neither be shown again nor be copied by the painter.
    const bool isValid =
        _frame && place == _place && clip == _clip && _goneTextures == Graphics::goneTextures();
    if (!isValid || Painter::hasChanged(root)) {
        _place = place;
        _clip = clip;
        _goneTextures = Graphics::goneTextures();
        // The two lists change places, so that the painter can copy from the last one while it
        // fills the other.
        const std::uint64_t previous = std::exchange(_frame, nextFrame());
        const DrawList& last = _lists[_current];
        _current = 1 - _current;
        _lists[_current].clear();
        Painter painter(*this, _lists[_current], place, clip);
        if (isValid) painter.copyFrom(last, previous);
        painter.draw(root);
        // Follows the painting, whose masks and displaced objects it draws, and comes before
        // framebuffer 0 is bound, since it binds others.
        prepare();
        _shown = takeSeen(_lists[_current], clip, _seen) ? &_seen : &_lists[_current];
        Graphics::get().load(_buffer, _shown->quads());
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    execute(*_shown, _buffer, {windowWidth, windowHeight, true});
}

void Renderer::drawInto(const Target& target, DisplayObject& object, const Matrix& place) {
    _frame = nextFrame();
    DrawList& list = _lists[0];
    list.clear();
    Painter painter(*this, list, place, {0, 0, target.width(), target.height()});
    painter.leaveNoMarks();
    painter.draw(object);
    prepare();
    Graphics::get().load(_buffer, list.quads());
    // Bound this late because prepare() may leave another target bound.
    target.bind();
    execute(list, _buffer, {target.width(), target.height(), false});
}

void Renderer::keep(const DrawKey& key) {
    _masks.keep(key.mask, _frame);
    // Filters can lie within one another, so the whole chain up to the outermost is kept.
    for (SlotId colors = key.colors; colors; colors = _colors[colors].outer)
        _colors.keep(colors, _frame);
    if (key.displacement) _displaced.keep(key.displacement, _frame);
}

void Renderer::prepare() {
    // What displaced objects hold is drawn now and never again, but its masks and filters have to last so
    // long.
    _masks.prepare(_frame);
    // After the masks, since these lists may use them, and before the sweeps, as execute() still
    // looks up filters.
    for (const SlotId id : _newlyDisplaced) {
        Displaced& displaced = _displaced[id];
        Graphics::get().load(_targetBuffer, displaced.list.quads());
        displaced.target.bind();
        glDisable(GL_SCISSOR_TEST);
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        execute(displaced.list, _targetBuffer, {displaced.target.width(), displaced.target.height(), false});
    }
    _newlyDisplaced.clear();
    _colors.sweep(_frame);
    _displaced.sweep(_frame);
}

void Renderer::execute(const DrawList& list, std::uint32_t buffer, const Surface& surface) {
    // Other layers share the context: nothing that they may have left counts.
    glViewport(0, 0, surface.width, surface.height);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    glBlendEquation(GL_FUNC_ADD);
    glDisable(GL_DEPTH_TEST);
    glDepthMask(GL_FALSE);
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_CULL_FACE);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);

    Graphics& graphics = Graphics::get();
    graphics.bind(buffer);
    // A tenth of the surface is the least that earns a pause: 48000 pixels of 800 × 600.
    const std::vector<std::size_t> pauses =
        graphics.isSoftware() ? findPauses(list, static_cast<float>(surface.width * surface.height) / 10)
                              : std::vector<std::size_t>();
    auto pause = pauses.begin();
    const DrawKey* last = nullptr;
    for (std::size_t i = 0; i < list.commands().size(); ++i) {
        const DrawList::Command& command = list.commands()[i];
        if (pause != pauses.end() && *pause == i) {
            glFlush();
            ++pause;
        }
        use(command.key, last, surface);
        last = &command.key;
        graphics.drawQuads(command.begin, command.end - command.begin);
    }
    _statistics.drawCalls += static_cast<int>(list.commands().size());
    _statistics.quads += list.size();

    glBindVertexArray(0);
    glDisable(GL_SCISSOR_TEST);
    // A bound sampler overrides a texture's own settings, also for layers that are drawn later.
    for (GLuint unit = 0; unit < 3; ++unit)
        glBindSampler(unit, 0);
}

void Renderer::use(const DrawKey& key, const DrawKey* last, const Surface& surface) {
    Graphics& graphics = Graphics::get();
    const Program& program = graphics.program(programBits(key));
    if (!last || programBits(*last) != programBits(key)) {
        glUseProgram(program.name);
        // Takes pixels to the range from −1 to 1: with a width of 800, x = 400 becomes 0. In the
        // window row 0 is at the top, so y is turned over; in a target it stays the texture's
        // first row.
        const float across = 2 / static_cast<float>(surface.width),
                    down = 2 / static_cast<float>(surface.height);
        if (surface.isWindow)
            glUniform4f(program.projection, across, -down, -1, 1);
        else
            glUniform4f(program.projection, across, down, -1, -1);
        last = nullptr; // the program may have other filters and masks than the last key
    }
    if (!last || last->texture != key.texture || last->smoothing != key.smoothing ||
        last->repeats != key.repeats || last->mipmaps != key.mipmaps)
        bindTexture(0, key.texture, graphics.sampler(key.smoothing, key.repeats, key.mipmaps));
    if (!last || last->blendMode != key.blendMode) setBlending(key.blendMode);
    // OpenGL counts the window's rows from below: a clip whose bottom is 200 in a height of 600
    // starts at 400.
    if (!last || last->clip != key.clip)
        glScissor(key.clip.left, surface.isWindow ? surface.height - key.clip.bottom : key.clip.top,
                  key.clip.width(), key.clip.height());

    if (key.mask && (!last || last->mask != key.mask)) {
        bindTexture(1, _masks.texture(key.mask), graphics.sampler(false, false, false));
        glUniform4fv(program.maskPlace, 1,
                     _masks.place(key.mask, surface.isWindow ? surface.height : 0).data());
    }
    if (key.colors && (!last || last->colors != key.colors)) setColors(program, key.colors);
    if (key.colors && (!last || last->light != key.light)) glUniform1f(program.light, key.light);
    if (key.displacement) setDisplacement(program, key.displacement);
}

void Renderer::setColors(const Program& program, SlotId colors) {
    ColorFilter::Rows rows = _colors[colors].filter->rows();
    // Goes from the inside out, so that one set of rows stands for the whole chain, however deep
    // it is.
    for (SlotId outer = _colors[colors].outer; outer; outer = _colors[outer].outer)
        rows = ColorFilter::combined(_colors[outer].filter->rows(), rows);
    glUniform4fv(program.colorRows, 3, rows[0].data());
}

void Renderer::setDisplacement(const Program& program, SlotId displacement) {
    const Displaced& displaced = _displaced[displacement];
    const DisplacementFilter& filter = *displaced.filter;
    const Rectangle& area = displaced.area;
    const TexturePtr& map = filter.map();
    if (!map || !map->isUsable()) {
        // A strength of 0 shifts nothing, so the object still appears when there is no map to
        // read.
        glUniform2f(program.strength, 0, 0);
        return;
    }
    // A map that is part of a larger texture must not repeat, as that would bring in its
    // neighbours.
    bindTexture(2, map->handle(), Graphics::get().sampler(true, !map->isPart(), false));
    const Rectangle part = map->coordinates();
    // Texture for each unit of the map: one 100 wide that takes up half a texture gives 0.005, so
    // an area 200 wide spans 1. mapPlace holds this span first and then where it begins.
    const double across = part.width / map->width(), down = part.height / map->height();
    glUniform4f(program.mapPlace, static_cast<float>(area.width * across),
                static_cast<float>(area.height * down),
                static_cast<float>(part.x + (area.x - filter.mapOffset().x) * across),
                static_cast<float>(part.y + (area.y - filter.mapOffset().y) * down));
    // Given as a share of the area: 10 in a width of 200 is 0.05.
    glUniform2f(program.strength, static_cast<float>(filter.strengthX() / area.width),
                static_cast<float>(filter.strengthY() / area.height));
}

}
