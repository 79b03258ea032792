#pragma once

#include "platform/prism/Node.h"

namespace prism {

/// How a camera sees the scene.
struct View {
    glm::mat4 matrix; // from the scene to the edges of the picture, -1 to 1
    glm::vec3 right, up;
};

/// Everything that a scene shows, in the order in which it is drawn: by draw layer; there first what is
/// opaque, then what is transparent, both from far to near, and at one depth as it stands in the tree.
class DrawOrder {
public:
    struct Corner {
        glm::vec4 place;
        glm::vec2 texturePoint;
        std::uint32_t tone; // white, the more transparent the darker
    };
    struct Item {
        Node* node;
        const Material* material;
        bool additive;
        int layer;
        int depth; // whole units, so that what lies in one plane keeps the tree's order
        std::uint32_t firstIndex, indices;
    };

    void collect(Node& scene, const View& view);
    const std::vector<Corner>& corners() const { return _corners; }
    const std::vector<std::uint32_t>& indices() const { return _indices; }
    const std::vector<Item>& items() const { return _items; }

    /// The mesh that was drawn last at a point of the picture, -1 to 1; null when there is none.
    Node* meshAt(glm::vec2 point) const;

private:
    void add(Node& node, const glm::mat4& parent, int layer, const View& view);
    void addSurface(Node& node, const Surface& surface, const glm::mat4& toPicture, int layer);
    void addParticles(Emitter& emitter, const glm::mat4& world, int layer, const View& view);
    bool covers(const Item& item, glm::vec2 point) const;

    std::vector<Corner> _corners;
    std::vector<std::uint32_t> _indices;
    std::vector<Item> _items;
};

}
