/*
 * Flattens a node tree into one list of corners, one of indices and one of items, each item naming
 * its stretch of the indices. Only the items are sorted; corners and indices stay where they were
 * added. meshAt() walks the same items backwards, so it answers for the last collect(). Items hold
 * plain pointers to nodes and materials, which must live until the lists are collected again.
 */
#include "platform/prism/DrawOrder.h"

#include "platform/lattice/Graphics.h"
#include "platform/prism/Emitter.h"

#include <algorithm>
#include <span>
#include <tuple>

namespace prism {

namespace {

/// The distance from the camera of what stands at the matrix's origin.
int depthOf(const glm::mat4& toPicture) {
    // The w of the transformed origin is its distance along the view axis in a perspective
    // projection.
    return int(std::lround(toPicture[3].w));
}

constexpr std::uint32_t OPAQUE = 0xFFFFFFFF;

/// What faces the camera needs no perspective, and is drawn faster without.
void flatten(std::span<DrawOrder::Corner> corners) {
    // Dividing by a shared w keeps each corner's place in the picture and leaves w at 1: x = 100
    // with w = 200 becomes 0.5. Corners with differing w keep theirs, which the perspective needs.
    const float distance = corners.empty() ? 0 : corners.front().place.w;
    const bool isFlat =
        distance > 0 && std::ranges::all_of(corners, [&](const auto& c) { return c.place.w == distance; });
    if (!isFlat) return;
    for (DrawOrder::Corner& corner : corners)
        corner.place /= distance;
}

float cross(glm::vec2 a, glm::vec2 b) {
    return a.x * b.y - a.y * b.x;
}

}

void DrawOrder::collect(Node& scene, const View& view) {
    _corners.clear();
    _indices.clear();
    _items.clear();
    add(scene, glm::mat4(1), 0, view);

    const auto rank = [](const Item& item) {
        // False sorts before true, so opaque items come first, and the negated depth puts 300
        // before 200. The sort must be stable to keep the tree's order among equals.
        const bool isTransparent = item.additive || item.material->transparent;
        return std::tuple(item.layer, isTransparent, -item.depth);
    };
    std::ranges::stable_sort(_items, {}, rank);
}

void DrawOrder::add(Node& node, const glm::mat4& parent, int layer, const View& view) {
    // This also hides everything below the node.
    if (!node.visible) return;
    const glm::mat4 world = parent * node.matrix();
    // Layers add up down the tree: a child with 1 under a parent with 2 is drawn in layer 3.
    const int nodeLayer = layer + node.drawLayer;
    if (!node.surfaces.empty()) {
        const glm::mat4 toPicture = view.matrix * world;
        for (const Surface& surface : node.surfaces)
            addSurface(node, surface, toPicture, nodeLayer);
    }
    if (auto* emitter = dynamic_cast<Emitter*>(&node)) addParticles(*emitter, world, nodeLayer, view);
    for (const NodePtr& child : node.children())
        add(*child, world, nodeLayer, view);
}

void DrawOrder::addSurface(Node& node, const Surface& surface, const glm::mat4& toPicture, int layer) {
    const auto firstCorner = std::uint32_t(_corners.size()), firstIndex = std::uint32_t(_indices.size());
    for (const Vertex& vertex : surface.geometry->vertices)
        _corners.push_back({toPicture * glm::vec4(vertex.position, 1), vertex.texturePoint, OPAQUE});
    flatten(std::span(_corners).subspan(firstCorner));
    // A geometry counts its corners from 0, so its indices are shifted to where this copy begins
    // in the common list.
    for (const std::uint32_t index : surface.geometry->indices)
        _indices.push_back(firstCorner + index);
    _items.push_back({&node, surface.material.get(), false, layer, depthOf(toPicture), firstIndex,
                      std::uint32_t(_indices.size()) - firstIndex});
}

void DrawOrder::addParticles(Emitter& emitter, const glm::mat4& world, int layer, const View& view) {
    if (emitter.inFlight().empty()) return;
    const EmitterSettings& settings = emitter.settings;
    const auto firstIndex = std::uint32_t(_indices.size());
    // The length of the matrix's first column is the scale along x, which is used for both sides
    // of a particle.
    const float scale = glm::length(glm::vec3(world[0]));

    for (const Emitter::Particle& particle : emitter.inFlight()) {
        // simulate() removes particles that have reached their life, so this share stays below 1.
        const auto age = float(particle.age / settings.life);
        const float half = glm::mix(float(settings.size[0]), float(settings.size[1]), age) * scale / 2;
        const std::uint32_t tone =
            lattice::premultiplied(0xFFFFFF, glm::mix(settings.alpha[0], settings.alpha[1], double(age)));
        const auto middle = glm::vec3(world * glm::vec4(particle.position, 1));
        const auto first = std::uint32_t(_corners.size());
        for (const glm::vec2 corner : {glm::vec2(0, 0), glm::vec2(0, 1), glm::vec2(1, 1), glm::vec2(1, 0)}) {
            // Offsets along the camera's right and up turn each square towards the viewer. Texture
            // corner (0, 0) gives minus right and plus up, the top left.
            const glm::vec3 place =
                middle + view.right * half * (2 * corner.x - 1) - view.up * half * (2 * corner.y - 1);
            _corners.push_back({view.matrix * glm::vec4(place, 1), corner, tone});
        }
        for (const std::uint32_t index : {0, 1, 2, 0, 2, 3})
            _indices.push_back(first + index);
    }
    // All particles of an emitter form one item, placed by the depth of the emitter's origin and
    // not by their own.
    _items.push_back({&emitter, &emitter.look(), settings.additive, layer, depthOf(view.matrix * world),
                      firstIndex, std::uint32_t(_indices.size()) - firstIndex});
}

Node* DrawOrder::meshAt(glm::vec2 point) const {
    // From the last drawn to the first, so the first hit is the one on top. Nodes without surfaces
    // are passed over.
    for (auto item = _items.rbegin(); item != _items.rend(); ++item)
        if (!item->node->surfaces.empty() && covers(*item, point)) return item->node;
    return nullptr;
}

bool DrawOrder::covers(const Item& item, glm::vec2 point) const {
    for (std::uint32_t i = item.firstIndex; i < item.firstIndex + item.indices; i += 3) {
        std::array<glm::vec2, 3> corners;
        for (std::uint32_t corner = 0; corner < 3; ++corner) {
            const glm::vec4& place = _corners[_indices[i + corner]].place;
            if (place.w <= 0) return false;
            corners[corner] = glm::vec2(place) / place.w;
        }
        // Each product tells on which side of an edge the point lies; equal signs mean inside, and
        // a point right on an edge gives 0 and misses. For (0, 0), (1, 0), (0, 1) and the point
        // (0.2, 0.2) they are 0.2, 0.6 and 0.2, so the triangle faces us.
        const float a = cross(corners[1] - corners[0], point - corners[0]);
        const float b = cross(corners[2] - corners[1], point - corners[1]);
        const float c = cross(corners[0] - corners[2], point - corners[2]);
        const bool facesUs = a > 0 && b > 0 && c > 0;
        const bool facesAway = a < 0 && b < 0 && c < 0;
        if (facesUs || (facesAway && item.material->doubleSided)) return true;
    }
    return false;
}

}
