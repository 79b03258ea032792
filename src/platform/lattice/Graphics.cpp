/*
 * Builds the OpenGL ES tools that drawing shares and makes them anew when the context changes.
 * get() creates the single instance at first need, and its constructor needs a current context.
 * isAvailable() is the gate: it looks for the mark object and drops the instance when that is
 * gone. Quads go through load(), which binds the buffers, provides indices and uploads the
 * corners, and then through drawQuads(). Programs are linked at the first use of their combination
 * of bits, and Target joins a texture with a frame buffer to draw into.
 */
#include "platform/lattice/Graphics.h"

#include "platform/lattice/GlyphSheet.h"
#include "platform/lattice/Renderer.h"
#include "platform/lattice/Shader.h"
#include "platform/lattice/Texture.h"

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>
#include <SDL2/SDL_video.h>

#include <cmath>
#include <cstddef>

namespace lattice {

namespace {

// The colour stands before the texel: the software renderer confuses the channels of a colour that shares its
// place with another value.
constexpr char VERTEX_SHADER[] = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 part;
layout(location = 2) in vec4 tone;
uniform vec4 projection;
out vec4 color;
out vec2 texel;
void main() {
    texel = part;
    color = tone;
    gl_Position = vec4(place * projection.xy + projection.zw, 0.0, 1.0);
})";

// It has no version line, because link() puts that and the defines in front. When displaced, a red
// value of 0.5 in the map leaves the texel in place and 1.0 moves it by half the strength; places
// that fall outside the picture become transparent.
constexpr char FRAGMENT_SHADER[] = R"(
precision highp float;
in vec4 color;
in highp vec2 texel;
uniform highp sampler2D picture;
uniform sampler2D mask;
uniform sampler2D map;
uniform highp vec4 maskPlace;
uniform vec4 colorRows[3];
uniform float light;
uniform highp vec4 mapPlace;
uniform highp vec2 strength;
out vec4 result;
void main() {
#ifdef DISPLACED
    highp vec2 from = texel + (texture(map, texel * mapPlace.xy + mapPlace.zw).r - 0.5) * strength;
    result = from == clamp(from, 0.0, 1.0) ? texture(picture, from) * color : vec4(0.0);
#else
    result = texture(picture, texel) * color;
#endif
#ifdef FILTERED
    vec3 changed = vec3(dot(colorRows[0], result), dot(colorRows[1], result), dot(colorRows[2], result));
    result.rgb = clamp(changed, 0.0, result.a) * light;
#endif
#ifdef MASKED
    result *= texture(mask, gl_FragCoord.xy * maskPlace.xy + maskPlace.zw).r;
#endif
})";

Program link(unsigned bits) {
    std::string head = "#version 300 es\n";
    if (bits & MASKED) head += "#define MASKED\n";
    if (bits & FILTERED) head += "#define FILTERED\n";
    if (bits & DISPLACED) head += "#define DISPLACED\n";
    const std::uint32_t vertex = compileShader(GL_VERTEX_SHADER, VERTEX_SHADER);
    const std::uint32_t fragment = compileShader(GL_FRAGMENT_SHADER, head + FRAGMENT_SHADER);

    Program program;
    program.name = glCreateProgram();
    glAttachShader(program.name, vertex);
    glAttachShader(program.name, fragment);
    glLinkProgram(program.name);
    // The shaders are still attached, so this merely marks them: they go together with the
    // program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);

    const auto uniform = [&](const char* name) { return glGetUniformLocation(program.name, name); };
    program.projection = uniform("projection");
    program.maskPlace = uniform("maskPlace");
    program.colorRows = uniform("colorRows");
    program.light = uniform("light");
    program.mapPlace = uniform("mapPlace");
    program.strength = uniform("strength");
    // glUniform1i writes to the program in use, so this must come first. The samplers then stay on
    // units 0, 1 and 2, where the drawing code has to bind picture, mask and map.
    glUseProgram(program.name);
    glUniform1i(uniform("picture"), 0);
    glUniform1i(uniform("mask"), 1);
    glUniform1i(uniform("map"), 2);
    return program;
}

std::unique_ptr<Graphics> graphics;
// Kept outside the instance, so that the count goes on when forget() drops it.
std::uint64_t numGoneTextures = 0;
// Makes isAvailable() false while forget() runs, so destructors that ask it delete nothing.
bool isForgetting = false;

}

// Red ends up in the lowest byte and alpha in the highest. For 0xFF8000 at alpha 0.5 the channels
// round to 0x80, 0x40, 0 and 0x80, which gives 0x80004080.
std::uint32_t premultiplied(Color color, double alpha) {
    const double strength = std::clamp(alpha, 0.0, 1.0);
    const auto channel = [&](int shift) {
        return static_cast<std::uint32_t>(((color >> shift) & 0xFF) * strength + 0.5);
    };
    return channel(16) | channel(8) << 8 | channel(0) << 16 |
           static_cast<std::uint32_t>(255 * strength + 0.5) << 24;
}

// Swaps red and blue beforehand, so blue ends up lowest: 0xFF8000 at full alpha becomes
// 0xFFFF8000.
std::uint32_t premultipliedPixel(Color color, double alpha) {
    return premultiplied(color >> 16 | (color & 0xFF00) | (color & 0xFF) << 16, alpha);
}

void Graphics::allocatePixels(int width, int height, const void* pixels) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_BGRA_EXT, width, height, 0, GL_BGRA_EXT, GL_UNSIGNED_BYTE, pixels);
}

bool Graphics::isAvailable() {
    if (isForgetting || !SDL_GL_GetCurrentContext()) return false;
    // A new context doesn't know the mark. The answer is still true then, and the next get()
    // builds the tools again.
    if (graphics && !glIsTransformFeedback(graphics->_mark)) forget();
    return true;
}

Graphics& Graphics::get() {
    if (!graphics) graphics.reset(new Graphics);
    return *graphics;
}

void Graphics::forget() {
    isForgetting = true; // the names may belong to others by now, so nothing is deleted
    graphics.reset();
    Texture::forgetAll();
    isForgetting = false;
}

std::uint64_t Graphics::goneTextures() {
    return numGoneTextures;
}

void Graphics::countGoneTexture() {
    ++numGoneTextures;
}

Graphics::Graphics() {
    glGenSamplers(static_cast<GLsizei>(_samplers.size()), _samplers.data());
    // The bits of i must match the sum in sampler(). Number 5, for example, is smoothing with
    // mipmaps and without repeating, so it shrinks with GL_LINEAR_MIPMAP_LINEAR.
    for (unsigned i = 0; i < _samplers.size(); ++i) {
        const bool smoothing = i & 1, repeats = i & 2, mipmaps = i & 4;
        const GLint wrap = repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        const GLint filter = smoothing ? GL_LINEAR : GL_NEAREST;
        const GLint shrinking = smoothing ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST_MIPMAP_NEAREST;
        glSamplerParameteri(_samplers[i], GL_TEXTURE_WRAP_S, wrap);
        glSamplerParameteri(_samplers[i], GL_TEXTURE_WRAP_T, wrap);
        glSamplerParameteri(_samplers[i], GL_TEXTURE_MAG_FILTER, filter);
        glSamplerParameteri(_samplers[i], GL_TEXTURE_MIN_FILTER, mipmaps ? shrinking : filter);
    }

    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    _isSoftware = name && std::string_view(name).starts_with("llvmpipe");

    constexpr std::uint32_t WHITE = 0xFFFFFFFF;
    glGenTextures(1, &_white);
    glBindTexture(GL_TEXTURE_2D, _white);
    allocatePixels(1, 1, &WHITE);
    setOpaque(_white, true);

    // Nobody else uses these, so one that is there tells that the context is still the same.
    glGenTransformFeedbacks(1, &_mark);
    // A generated name becomes an object when it is first bound. Without this,
    // glIsTransformFeedback() would deny it and isAvailable() would forget the tools at every
    // call.
    glBindTransformFeedback(GL_TRANSFORM_FEEDBACK, _mark);
    glBindTransformFeedback(GL_TRANSFORM_FEEDBACK, 0);

    // The instance is not stored yet while this constructor runs, so a constructor called from
    // here must not use get(): it would start another Graphics.
    _glyphs = std::make_unique<GlyphSheet>();
    _renderer = std::make_unique<Renderer>();
    glGenVertexArrays(1, &_array);
    glGenBuffers(1, &_indices);
}

// Defined here because the unique pointers need the complete GlyphSheet and Renderer to delete
// them.
Graphics::~Graphics() = default;

// The bits are the index, so they must stay below 8, the sum of the three flags plus one.
const Program& Graphics::program(unsigned bits) {
    Program& program = _programs[bits];
    if (!program.name) program = link(bits);
    return program;
}

void Graphics::setOpaque(std::uint32_t texture, bool isOpaque) {
    if (isOpaque)
        _opaque.insert(texture);
    else
        _opaque.erase(texture);
}

// Fills the element buffer that is bound, so bind() has to come first. Each quad becomes two
// triangles: the second one has corners 4 to 7 and gets 4, 5, 6 and 4, 6, 7. The buffer grows by
// half more than needed, 5000 quads making room for 7500, so that slowly growing scenes don't
// upload it every time.
void Graphics::provideIndices(std::size_t quads) {
    if (quads <= _indexedQuads) return;
    _indexedQuads = std::max<std::size_t>(quads * 3 / 2, 4096);
    std::vector<std::uint32_t> indices;
    indices.reserve(_indexedQuads * 6);
    for (std::uint32_t corner = 0; corner < _indexedQuads * 4; corner += 4)
        for (const std::uint32_t i : {0, 1, 2, 0, 2, 3})
            indices.push_back(corner + i);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]),
                 indices.data(), GL_STATIC_DRAW);
}

void Graphics::bind(std::uint32_t buffer) {
    const auto offset = [](std::size_t bytes) { return reinterpret_cast<const void*>(bytes); };
    glBindVertexArray(_array);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    // glVertexAttribPointer takes the array buffer bound at that moment, so this must precede the
    // pointers. One vertex array serves every buffer and is pointed anew at each bind.
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    for (GLuint i = 0; i < 3; ++i)
        glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), offset(offsetof(Vertex, u)));
    // Normalised, so a byte of 255 reaches the shader as 1.0.
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), offset(offsetof(Vertex, color)));
}

// Zero stands for no buffer yet; the new name is written back to the caller, who keeps it for
// later loads.
void Graphics::load(std::uint32_t& buffer, const std::vector<VertexQuad>& quads) {
    if (!buffer) glGenBuffers(1, &buffer);
    bind(buffer);
    provideIndices(quads.size());
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quads.size() * sizeof(VertexQuad)), quads.data(),
                 GL_STREAM_DRAW);
}

// Needs the buffers bound. The start is an offset in bytes: quad 3 begins at 3 * 6 * 4 = 72.
void Graphics::drawQuads(std::size_t first, std::size_t count) const {
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count * 6), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(first * 6 * sizeof(std::uint32_t)));
}

bool Target::provide(int width, int height, bool isGrey) {
    if (_texture && width == _width && height == _height) return false;
    release();
    std::uint32_t texture = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    if (isGrey)
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_R8, width, height);
    else
        Graphics::allocatePixels(width, height);
    attach(texture, width, height);
    // attach() leaves this flag alone and release() cleared it above, so it has to be set here for
    // the texture to be deleted later.
    _ownsTexture = true;
    return true;
}

// Leaves the frame buffer bound, so drawing can follow without bind().
void Target::attach(std::uint32_t texture, int width, int height) {
    _texture = texture;
    _width = width;
    _height = height;
    if (!_frameBuffer) glGenFramebuffers(1, &_frameBuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
}

void Target::bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, _frameBuffer);
}

void Target::release() {
    if (Graphics::isAvailable()) {
        if (_frameBuffer) glDeleteFramebuffers(1, &_frameBuffer);
        if (_texture && _ownsTexture) glDeleteTextures(1, &_texture);
    }
    // The size stays, but provide() looks at the texture first and so makes a new one even for the
    // same size.
    _frameBuffer = _texture = 0;
    _ownsTexture = false;
}

}
