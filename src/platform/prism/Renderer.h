#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Renderer.h"
#include "platform/prism/DrawOrder.h"

#include <GLES3/gl3.h>

namespace prism {

/// Draws with the graphics context that the 2D layer uses too: it sets every state that it needs, and counts
/// on none but the scissor, which is off unless only a part is to be drawn.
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
    /// Into such an area of a picture, unless it shows just that already.
    void renew(const std::shared_ptr<lattice::RenderTexture>& picture, const DrawOrder& order,
               const Rectangle& area);

private:
    /// All that makes an item look different from the last frame's.
    struct Look {
        Look(const DrawOrder& order, const DrawOrder::Item& item);
        bool operator==(const Look& other) const;
        bool overlaps(const Look& other) const;

        std::optional<Material::Steps> steps;
        bool transparent, doubleSided;
        std::vector<DrawOrder::Corner> corners;
        glm::vec2 from{1e9F}, to{-1e9F};
    };
    static std::vector<Look> looksOf(const DrawOrder& order);
    using Choice = std::vector<bool>; // for each item
    /// What stood still for some frames, and lies over nothing that moves.
    Choice findStill(const DrawOrder& order);
    void draw(const DrawOrder& order, const Rectangle& area, const Choice& chosen);
    /// The window's pixels that the chosen items reach in the picture.
    lattice::Box boxAround(const Choice& chosen) const;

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

    std::vector<Look> _looks;
    std::vector<int> _stillFrames; // of each item
    Choice _pictured;
    std::shared_ptr<lattice::RenderTexture> _picture;
    lattice::ImagePtr _still;
    lattice::Box _filled; // what the picture shows; the rest is empty
    lattice::Renderer _stillRenderer;

    std::weak_ptr<lattice::RenderTexture> _renewed; // the last one
    std::vector<Look> _renewedLooks;                // which it shows
};

}
