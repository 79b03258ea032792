/*
 * Draws the items of a DrawOrder with OpenGL, using one shader program for each sequence of step
 * codes, built at first need and kept. show() compares the items with those of the frame before,
 * keeps what has stood still in a picture and draws the rest over it; renew() redraws the area of
 * a texture that has changed. Both compare by Look, a copy of what an item shows, and both draw
 * through draw(). Within show(), findStill() has to come first, because it stores the looks from
 * which boxAround() measures.
 */
#include "platform/prism/Renderer.h"

#include "platform/core/Text.h"
#include "platform/lattice/Shader.h"

#include <cmath>

namespace prism {

namespace {

// In both shaders "#" stands for a step's number.

constexpr const char* VERTEX_SHADER = R"(#version 300 es
layout(location = 0) in vec4 place;
layout(location = 1) in vec2 cornerPoint;
layout(location = 2) in vec4 cornerTone;
out vec4 tone;
%s
void main() {
    gl_Position = place;
    tone = cornerTone;
%s
})";

constexpr const char* FRAGMENT_SHADER = R"(#version 300 es
precision highp float;
in vec4 tone;
%s
out vec4 result;
void main() {
    vec4 color = vec4(%s);
%s
    result = color * tone;
})";

constexpr const char* POINT_VALUES = "out vec2 point#; uniform vec4 part#;\n";
constexpr const char* POINT_STEP = "    point# = cornerPoint * part#.xy + part#.zw;\n";
constexpr const char* COLOR_VALUES =
    "in vec2 point#; uniform highp sampler2D texture#; uniform vec4 numbers#;\n";

/// What each kind of step does with the colour so far, which is premultiplied. The software renderer is three
/// times as fast with a picture that is only multiplied.
const std::map<char, const char*> COLOR_STEPS = {
    {'p', R"(    {
        vec4 texel = texture(texture#, point#) * numbers#;
        color = texel + color * (1.0 - texel.a);
    })"},
    {'t', R"(    {
        vec4 texel = texture(texture#, point#);
        texel *= step(numbers#.y, texel.a) * numbers#.x;
        color = vec4(texel.rgb, min(texel.a, 1.0)) + color * (1.0 - min(texel.a, 1.0));
    })"},
    {'c', "    color *= numbers#;\n"},
    {'m', R"(    {
        float strength = min(color.a * numbers#.a, 1.0);
        color = vec4(min(color.rgb * numbers#.rgb * numbers#.a, strength), strength);
    })"},
};

// Steps with the same codes in the same order share a program; their numbers do not enter the
// code, since they are uniforms.
std::string codeOf(const Material::Steps& steps) {
    std::string code;
    for (const MaterialLayer::Values& step : steps)
        code += step.code;
    return code;
}

/// The line for each step.
std::string repeated(const std::string& line, std::size_t count) {
    std::string lines;
    for (std::size_t i = 0; i < count; ++i)
        lines += replaced(line, "#", toText(double(i)));
    return lines;
}

std::string vertexShader(const std::string& code) {
    return format(VERTEX_SHADER, repeated(POINT_VALUES, code.size()), repeated(POINT_STEP, code.size()));
}

std::string fragmentShader(const std::string& code) {
    std::string steps;
    for (std::size_t i = 0; i < code.size(); ++i)
        steps += replaced(COLOR_STEPS.at(code[i]), "#", toText(double(i)));
    // Texture steps lie over what is there, so they begin with nothing. Without one the start is
    // white, which the multiplying steps 'c' and 'm' turn into their own colour.
    const bool hasTexture = code.find_first_of("pt") != std::string::npos;
    return format(FRAGMENT_SHADER, repeated(COLOR_VALUES, code.size()), hasTexture ? "0" : "1", steps);
}

/// From -1 to 1 in an area of pixels; whole ones.
Rectangle pixelsBetween(glm::vec2 from, glm::vec2 to, const Rectangle& area) {
    const auto place = [&](glm::vec2 point) {
        point = (glm::clamp(point, -1.0F, 1.0F) + 1.0F) / 2.0F;
        return Point{area.x + point.x * area.width, area.y + point.y * area.height};
    };
    const Point first = place(from), last = place(to);
    // Rounded outwards, so that no touched pixel is lost: from 25 to 65.25 becomes left 25 and
    // width 41.
    const double left = std::floor(first.x), bottom = std::floor(first.y);
    return {left, bottom, std::ceil(last.x) - left, std::ceil(last.y) - bottom};
}

void setNumbers(GLint place, const std::array<double, 4>& numbers) {
    glUniform4f(place, float(numbers[0]), float(numbers[1]), float(numbers[2]), float(numbers[3]));
}

}

Renderer::Renderer() {
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_corners);
    glGenBuffers(1, &_indices);
    glGenSamplers(
        1, &_sampler); // whatever the textures' own settings: linear, and no bleeding from the other edge
    glSamplerParameteri(_sampler, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glSamplerParameteri(_sampler, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glSamplerParameteri(_sampler, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glSamplerParameteri(_sampler, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);

    using Corner = DrawOrder::Corner;
    const auto attribute = [](GLuint number, GLint parts, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(number);
        // Whatever is no float is normalised: the bytes of the tone, 0 to 255, reach the shader as
        // 0 to 1.
        glVertexAttribPointer(number, parts, type, type != GL_FLOAT, sizeof(Corner),
                              reinterpret_cast<void*>(offset));
    };
    glBindVertexArray(_array);
    glBindBuffer(GL_ARRAY_BUFFER, _corners);
    // The vertex array remembers this binding, so draw() has just to bind the array to reach the
    // index buffer.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    attribute(0, 4, GL_FLOAT, offsetof(Corner, place));
    attribute(1, 2, GL_FLOAT, offsetof(Corner, texturePoint));
    attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Corner, tone));
    glBindVertexArray(0);
}

Renderer::~Renderer() {
    for (const auto& [code, program] : _programs)
        glDeleteProgram(program.handle);
    glDeleteSamplers(1, &_sampler);
    glDeleteBuffers(1, &_indices);
    glDeleteBuffers(1, &_corners);
    glDeleteVertexArrays(1, &_array);
}

void Renderer::clear(std::uint32_t color) {
    const auto channel = [color](int shift) { return float(color >> shift & 0xFF) / 255; };
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // Scissor and colour mask limit glClear() too, so settings left from other drawing would keep
    // parts from being cleared.
    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(channel(16), channel(8), channel(0), 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::draw(const DrawOrder& order, const Rectangle& area) {
    draw(order, area, Choice(order.items().size(), true));
}

void Renderer::draw(const DrawOrder& order, const Rectangle& area, const Choice& chosen) {
    // The software renderer is three times as fast where it finds nothing but upright rectangles, so what is
    // there so far is drawn by itself.
    glFlush();
    glBindVertexArray(_array);
    glBindBuffer(GL_ARRAY_BUFFER, _corners);
    // All corners go up even when few items are chosen, since the indices count from the start of
    // the whole list.
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(order.corners().size() * sizeof(DrawOrder::Corner)),
                 order.corners().data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.indices().size() * sizeof(std::uint32_t)),
                 order.indices().data(), GL_STREAM_DRAW);

    glViewport(GLint(area.x), GLint(area.y), GLsizei(area.width), GLsizei(area.height));
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    glFrontFace(GL_CCW);
    glCullFace(GL_BACK);
    for (std::size_t i = 0; i < chosen.size(); ++i) {
        if (!chosen[i]) continue;
        const DrawOrder::Item& item = order.items()[i];
        const Material& material = *item.material;
        const std::optional<Material::Steps> steps = material.steps();
        if (!steps) continue;
        // Colours are premultiplied, so the source counts in full. The ground is kept under
        // additive items, dimmed by the alpha of transparent ones and replaced by the others.
        glBlendFunc(GL_ONE, item.additive ? GL_ONE : material.transparent ? GL_ONE_MINUS_SRC_ALPHA : GL_ZERO);
        material.doubleSided ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
        use(programFor(*steps), *steps);
        glDrawElements(GL_TRIANGLES, GLsizei(item.indices), GL_UNSIGNED_INT,
                       reinterpret_cast<void*>(item.firstIndex * sizeof(std::uint32_t)));
    }
    // A bound sampler overrides a texture's own settings, so the units are given back for whoever
    // draws next.
    for (GLuint unit = 0; unit < _usedSamplers; ++unit)
        glBindSampler(unit, 0);
    glBindVertexArray(0);
}

Renderer::Look::Look(const DrawOrder& order, const DrawOrder::Item& item)
    : steps(item.material->steps()), transparent(item.material->transparent),
      doubleSided(item.material->doubleSided) {
    // Corners are copied through the indices, so an item stays equal when items before it gain or
    // lose corners and its indices shift.
    for (std::uint32_t i = item.firstIndex; i < item.firstIndex + item.indices; ++i) {
        const DrawOrder::Corner& corner = corners.emplace_back(order.corners()[order.indices()[i]]);
        const bool isBehind = corner.place.w <= 0;
        const glm::vec2 place = glm::vec2(corner.place) / corner.place.w;
        // A corner that is not in front of the viewer has no place on the screen, so the item is
        // taken to cover everything; corners that follow cannot narrow it again.
        from = isBehind ? glm::vec2(-1e9F) : glm::min(from, place);
        to = isBehind ? glm::vec2(1e9F) : glm::max(to, place);
    }
}

// Numbers have to match exactly, so the slightest motion counts. Textures are equal when they are
// the same object, whatever their pixels.
bool Renderer::Look::operator==(const Look& other) const {
    const auto isSameCorner = [](const DrawOrder::Corner& a, const DrawOrder::Corner& b) {
        return a.place == b.place && a.texturePoint == b.texturePoint && a.tone == b.tone;
    };
    const auto isSameStep = [](const MaterialLayer::Values& a, const MaterialLayer::Values& b) {
        return a.code == b.code && a.numbers == b.numbers && a.part == b.part && a.texture == b.texture;
    };
    return transparent == other.transparent && doubleSided == other.doubleSided &&
           steps.has_value() == other.steps.has_value() &&
           (!steps || std::ranges::equal(*steps, *other.steps, isSameStep)) &&
           std::ranges::equal(corners, other.corners, isSameCorner);
}

// Tests the rectangles around the items, not their shapes, so it can say yes to items that do not
// meet. Touching edges do not count, nor do items that show nothing.
bool Renderer::Look::overlaps(const Look& other) const {
    return steps && other.steps && from.x < other.to.x && other.from.x < to.x && from.y < other.to.y &&
           other.from.y < to.y;
}

std::vector<Renderer::Look> Renderer::looksOf(const DrawOrder& order) {
    std::vector<Look> looks;
    for (const DrawOrder::Item& item : order.items())
        looks.emplace_back(order, item);
    return looks;
}

Renderer::Choice Renderer::findStill(const DrawOrder& order) {
    constexpr int SETTLED = 12; // frames: the picture is dear to make
    std::vector<Look> looks = looksOf(order);
    // With another number of items the places no longer match, so all begin anew. The -1 also
    // keeps the comparison below from reading beyond the older list.
    if (looks.size() != _looks.size()) _stillFrames.assign(looks.size(), -1);
    std::vector<std::size_t> moving;
    Choice still(looks.size(), true);
    for (std::size_t i = 0; i < looks.size(); ++i) {
        const bool isSame = _stillFrames[i] >= 0 && looks[i] == _looks[i];
        // Counts equal frames: an item first seen gets 0 and can enter the picture after 12 more
        // without change.
        _stillFrames[i] = isSame ? _stillFrames[i] + 1 : 0;
        // What brightens the ground needs to know it.
        still[i] = _stillFrames[i] >= SETTLED && !order.items()[i].additive;
        if (!still[i]) moving.push_back(i);
    }
    // The picture comes first, so what lies over something that moves is no part of it.
    for (std::size_t next = 0; next < moving.size(); ++next)
        for (std::size_t i = moving[next] + 1; i < looks.size(); ++i)
            if (still[i] && looks[i].overlaps(looks[moving[next]])) {
                still[i] = false;
                moving.push_back(i);
            }
    _looks = std::move(looks);
    return still;
}

lattice::Box Renderer::boxAround(const Choice& chosen) const {
    glm::vec2 from{1}, to{-1};
    for (std::size_t i = 0; i < chosen.size(); ++i) {
        if (!chosen[i] || !_looks[i].steps) continue;
        from = glm::min(from, _looks[i].from);
        to = glm::max(to, _looks[i].to);
    }
    const Rectangle pixels = pixelsBetween(from, to, {0, 0, _still->width(), _still->height()});
    // OpenGL counts rows from the bottom, the box from the top: in a picture 600 high at the top
    // of the window, rows 100 to 200 become 400 to 500.
    const double left = _still->x(), bottom = _still->y() + _still->height();
    return {int(left + pixels.x), int(bottom - pixels.bottom()), int(left + pixels.right()),
            int(bottom - pixels.y)};
}

void Renderer::show(const DrawOrder& order, const Rectangle& area, int windowWidth, int windowHeight) {
    Choice chosen = findStill(order);
    if (std::ranges::find(chosen, true) == chosen.end()) {
        // Otherwise items that come to rest in a new place could meet the same choice as before
        // and be shown from the old picture.
        _pictured.clear();
        return draw(order, area);
    }
    const int width = int(area.width), height = int(area.height);
    // An item that changes drops out of the choice for some frames, so an equal choice means that
    // the items in the picture still have the same looks.
    if (chosen != _pictured) {
        if (!_picture || _picture->pixelWidth() != width || _picture->pixelHeight() != height) {
            _picture = make<lattice::RenderTexture>(width, height);
            _still = make<lattice::Image>(_picture);
        }
        _picture->drawWith([&] { draw(order, {0, 0, double(width), double(height)}, chosen); });
        _still->setPosition(int(area.x), windowHeight - int(area.y) - height);
        _filled = boxAround(chosen);
        _pictured = chosen;
    }
    _stillRenderer.draw(*_still, {}, _filled, windowWidth, windowHeight);
    // Now what the picture lacks. It can go over the picture as a whole, since findStill() kept
    // out the still items that overlap something moving below them.
    chosen.flip();
    if (std::ranges::find(chosen, true) != chosen.end()) draw(order, area, chosen);
}

void Renderer::renew(const std::shared_ptr<lattice::RenderTexture>& picture, const DrawOrder& order,
                     const Rectangle& area) {
    std::vector<Look> looks = looksOf(order);
    std::optional<Rectangle> part; // all
    if (_renewed.lock() == picture && looks.size() == _renewedLooks.size()) {
        glm::vec2 from{1}, to{-1};
        for (std::size_t i = 0; i < looks.size(); ++i) {
            if (looks[i] == _renewedLooks[i]) continue;
            // Both the old place and the new one: the first has to lose the item, the second has
            // to show it.
            from = glm::min(from, glm::min(looks[i].from, _renewedLooks[i].from));
            to = glm::max(to, glm::max(looks[i].to, _renewedLooks[i].to));
        }
        if (from.x >= to.x || from.y >= to.y) return;
        part = pixelsBetween(from, to, area);
    }
    picture->drawWith([&] { draw(order, area); }, part);
    _renewed = picture;
    _renewedLooks = std::move(looks);
}

const Renderer::Program& Renderer::programFor(const Material::Steps& steps) {
    const std::string code = codeOf(steps);
    const auto found = _programs.find(code);
    if (found != _programs.end()) return found->second;

    Program program{glCreateProgram(), {}, {}};
    for (const GLuint shader : {lattice::compileShader(GL_VERTEX_SHADER, vertexShader(code)),
                                lattice::compileShader(GL_FRAGMENT_SHADER, fragmentShader(code))}) {
        glAttachShader(program.handle, shader);
        glDeleteShader(shader); // with the program
    }
    glLinkProgram(program.handle);
    glUseProgram(program.handle);
    for (std::size_t i = 0; i < code.size(); ++i) {
        const auto place = [&](const char* name) {
            return glGetUniformLocation(program.handle, format(name, i).c_str());
        };
        program.numbers.push_back(place("numbers%d"));
        program.parts.push_back(place("part%d"));
        // Step i reads texture unit i, where use() binds its texture. A name that the program does
        // not use has the place -1, which OpenGL ignores.
        glUniform1i(place("texture%d"), GLint(i));
    }
    return _programs.emplace(code, std::move(program)).first->second;
}

// The steps need the same codes as those the program was built for, since numbers, parts and
// texture units are matched by index.
void Renderer::use(const Program& program, const Material::Steps& steps) {
    glUseProgram(program.handle);
    for (std::size_t i = 0; i < steps.size(); ++i) {
        setNumbers(program.numbers[i], steps[i].numbers);
        setNumbers(program.parts[i], steps[i].part);
        if (!steps[i].texture) continue;
        glActiveTexture(GL_TEXTURE0 + GLenum(i));
        glBindTexture(GL_TEXTURE_2D, steps[i].texture->handle());
        glBindSampler(GLuint(i), _sampler);
        _usedSamplers = std::max(_usedSamplers, GLuint(i) + 1);
    }
}

}
