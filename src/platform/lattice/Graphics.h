#pragma once

#include "platform/lattice/Types.h"

#include <array>
#include <set>

namespace lattice {

/// What the shaders read: device pixels, a place in the texture, and a premultiplied colour.
struct Vertex {
    float x, y, u, v;
    std::uint32_t color;
    bool operator==(const Vertex&) const = default;
};
using VertexQuad = std::array<Vertex, 4>;

/// A colour of 0xRRGGBB as the vertices hold it.
std::uint32_t premultiplied(Color color, double alpha);
/// The same as textures and bitmaps hold it.
std::uint32_t premultipliedPixel(Color color, double alpha);

/// The way of a texture to the pixels. Each bit adds its lines to the fragment shader.
constexpr unsigned PLAIN = 0, MASKED = 1, FILTERED = 2, DISPLACED = 4;

struct Program {
    std::uint32_t name = 0;
    int projection, maskPlace, colorRows, light, mapPlace, strength;
};

class GlyphSheet;
class Renderer;

/// The drawing tools that all share. They live as long as the graphics context.
class Graphics {
public:
    ~Graphics();

    /// True while there is an OpenGL ES context. Notices when it is another one than before.
    static bool isAvailable();
    static Graphics& get();
    /// Forgets what the lost context held.
    static void forget();
    /// While nobody sees the frames they needn't be drawn. Everything else goes on.
    static void setWatched(bool isWatched) { _isWatched = isWatched; }
    static bool isWatched() { return _isWatched; }
    /// How many textures have gone so far. Quads that were taken down before may name one of them.
    static std::uint64_t goneTextures();
    static void countGoneTexture();

    /// For the bound texture. Blue comes first, as on the screen: only then the software renderer works with
    /// bytes, which is three times as fast.
    static void allocatePixels(int width, int height, const void* pixels = nullptr);

    const Program& program(unsigned bits);
    std::uint32_t sampler(bool smoothing, bool repeats, bool mipmaps) const {
        return _samplers[smoothing + 2 * repeats + 4 * mipmaps];
    }
    std::uint32_t whiteTexture() const { return _white; }
    /// Without a graphics card.
    bool isSoftware() const { return _isSoftware; }
    /// Whether no pixel of a texture lets anything through.
    void setOpaque(std::uint32_t texture, bool isOpaque);
    bool isOpaque(std::uint32_t texture) const { return _opaque.contains(texture); }
    GlyphSheet& glyphs() { return *_glyphs; }
    /// For drawings beside the frames.
    Renderer& renderer() { return *_renderer; }

    /// Binds the buffers and uploads quads to draw. They are drawn by their numbers, in any order.
    void load(std::uint32_t& buffer, const std::vector<VertexQuad>& quads);
    void bind(std::uint32_t buffer);
    void drawQuads(std::size_t first, std::size_t count) const;

private:
    Graphics();
    void provideIndices(std::size_t quads);

    static inline bool _isWatched = true;

    std::array<Program, 8> _programs;
    std::array<std::uint32_t, 8> _samplers{};
    std::uint32_t _white = 0, _array = 0, _indices = 0, _mark = 0;
    std::set<std::uint32_t> _opaque;
    bool _isSoftware;
    std::unique_ptr<GlyphSheet> _glyphs;
    std::unique_ptr<Renderer> _renderer;
    std::size_t _indexedQuads = 0;
};

/// A picture to draw into, with its frame buffer.
class Target {
public:
    Target() = default;
    ~Target() { release(); }
    Target(const Target&) = delete;
    Target& operator=(const Target&) = delete;

    /// Makes it anew unless it has the size already. Gives true when it did.
    bool provide(int width, int height, bool isGrey = false);
    /// Draws into somebody else's texture.
    void attach(std::uint32_t texture, int width, int height);
    void bind() const;
    void release();

    std::uint32_t texture() const { return _texture; }
    int width() const { return _width; }
    int height() const { return _height; }

private:
    std::uint32_t _frameBuffer = 0, _texture = 0;
    int _width = 0, _height = 0;
    bool _ownsTexture = false;
};

}
