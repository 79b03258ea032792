#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Renderer.h"
#include "platform/prism/DrawOrder.h"

#include <GLES3/gl3.h>

namespace prism {

/// Draws with the graphics context that the 2D layer uses too: it sets every state that it needs, and counts
/// on none.
class Renderer {
public:
    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;

    /// The whole window.
    void clear(std::uint32_t color);
    /// Into an area of the picture that is bound, in pixels from its bottom left corner, as OpenGL counts.
    void draw(const DrawOrder& order, const Rectangle& area);
    /// Into such an area of the window. What stands still is drawn once and shown as a picture from then on.
    void show(const DrawOrder& order, const Rectangle& area, int windowWidth, int windowHeight);

private:
    /// All that makes one frame look different from another.
    struct Look {
        struct Item {
            std::optional<Material::Steps> steps;
            bool transparent, doubleSided;
        };
        explicit Look(const DrawOrder& order);
        bool operator==(const Look& other) const;

        std::vector<DrawOrder::Corner> corners;
        std::vector<std::uint32_t> indices;
        std::vector<Item> items;
    };

    /// Works through one sequence of steps, whatever their values.
    struct Program {
        GLuint handle;
        std::vector<GLint> numbers, parts; // of each step
    };

    const Program& programFor(const Material::Steps& steps);
    void use(const Program& program, const Material::Steps& steps);

    std::map<std::string, Program> _programs; // by the steps' codes
    GLuint _array = 0, _corners = 0, _indices = 0, _sampler = 0;
    GLuint _usedSamplers = 0;

    std::optional<Look> _last;
    int _stillFrames = 0;
    lattice::ImagePtr _still;
    lattice::Renderer _stillRenderer;
};

}
