/*
 * Shortens a draw list by leaving out what later pictures hide. takeSeen() collects the covers,
 * then holds each quad against those drawn after it: a wholly hidden one is dropped, a large plain
 * one is cut into pieces around the cover, and a black veil becomes darker colours beneath it.
 * Where an edge is doubtful, covers count as smaller and quads as larger, so that no visible pixel
 * gets lost.
 */
#include "platform/lattice/Pieces.h"

#include <cmath>

namespace lattice {

namespace {

constexpr float EDGE = 1 / 256.0F; // so near to a pixel's middle nobody knows whether it is drawn

/// Whose middles lie in the quad's extent.
Box pixelsWithin(const VertexQuad& quad, float margin) {
    // A pixel counts if its middle lies inside: 10 to 20 gives 10 up to, but not including, 20. At
    // an edge of 10.5 the margin decides: EDGE takes pixel 10 in, −EDGE starts at 11.
    const auto first = [&](float edge) { return static_cast<int>(std::ceil(edge - 0.5F - margin)); };
    const auto end = [&](float edge) { return static_cast<int>(std::floor(edge - 0.5F + margin)) + 1; };
    const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
    const auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
    return {first(left), first(top), end(right), end(bottom)};
}

/// Something that leaves nothing of all that was drawn before it in its box, or a share.
struct Cover {
    Box box;
    std::uint32_t place; // in the list
    // 0 under a picture; under a veil 1 − alpha / 255, so an alpha of 51 leaves 0.8.
    float light;
};

VertexQuad quadOf(const Box& box) {
    const auto corner = [](int x, int y) {
        return Vertex{.x = static_cast<float>(x), .y = static_cast<float>(y)};
    };
    return {corner(box.left, box.top), corner(box.right, box.top), corner(box.right, box.bottom),
            corner(box.left, box.bottom)};
}

/// Pictures without holes, and black veils over a stage that they have filled.
std::vector<Cover> findCovers(const DrawList& list, const Box& stage) {
    std::vector<Cover> covers;
    std::vector<VertexQuad> bare{quadOf(stage)}; // still to be filled
    for (const auto& [key, begin, end] : list.commands()) {
        // These depend on what they are drawn over.
        if (key.blendMode == BlendMode::SCREEN || key.blendMode == BlendMode::ADD) bare = {quadOf(stage)};
        // Darkening what lies below equals a veil only over opaque pixels, hence bare has to be
        // empty. Added light is cut off at 255, which is why ADD makes the stage bare again: 200 +
        // 100 under half a veil gives about 128, but 100 + 50 gives 150.
        const bool isVeil = bare.empty() && key.texture == Graphics::get().whiteTexture() &&
                            key.blendMode == BlendMode::NORMAL && !key.colors;
        if (key.mask || (key.blendMode != BlendMode::NONE && !isVeil)) continue;
        for (std::uint32_t i = begin; i < end; ++i) {
            const VertexQuad& quad = list.quads()[i];
            if (!isPlain(quad)) continue;
            const Box box = pixelsWithin(quad, -EDGE).intersected(key.clip);
            if (!isVeil) cutOut(bare, box);
            const std::uint32_t alpha = quad[0].color >> 24;
            const bool isBlack = quad[0].color == alpha << 24;
            // A veil has to be black and fill the stage exactly. A small picture is no cover,
            // though it has been taken off bare above.
            if (isVeil ? box != stage || !isBlack : box.area() < LARGE) continue;
            covers.push_back({box, i, isVeil ? 1 - static_cast<float>(alpha) / 255 : 0});
        }
    }
    return covers;
}

/// What a black veil leaves of a quad's colours.
void dim(DrawKey& key, VertexQuad& quad, float light) {
    // A multiplying quad scales what is already darkened; dimming it too would count the veil
    // twice.
    if (light == 1 || key.blendMode == BlendMode::MULTIPLY) return;
    if (key.colors) {
        key.light = light; // the filter comes first
        return;
    }
    for (Vertex& vertex : quad) {
        const auto channel = [&](int shift) {
            return static_cast<std::uint32_t>(static_cast<float>(vertex.color >> shift & 0xFF) * light + 0.5F)
                   << shift;
        };
        // The alpha stays, so the quad hides as much as before.
        vertex.color = channel(0) | channel(8) | channel(16) | (vertex.color & 0xFF000000);
    }
}

}

bool isPlain(const VertexQuad& quad) {
    const auto& [first, second, third, fourth] = quad;
    return first.x == fourth.x && second.x == third.x && first.y == second.y && third.y == fourth.y &&
           first.u == fourth.u && second.u == third.u && first.v == second.v && third.v == fourth.v &&
           std::ranges::all_of(quad, [&](const Vertex& vertex) { return vertex.color == first.color; });
}

float areaOf(const VertexQuad& quad) {
    return std::abs((quad[2].x - quad[0].x) * (quad[2].y - quad[0].y));
}

Box pixelsOf(const VertexQuad& quad) {
    return pixelsWithin(quad, EDGE);
}

VertexQuad trimmed(VertexQuad quad, const Box& box) {
    const Vertex from = quad[0], to = quad[2];
    // Texture for each pixel, taken before the loop moves the corners. If u runs from 0 to 1 over
    // 100 pixels, cutting 25 off the left puts u at 0.25.
    const float across = (to.u - from.u) / (to.x - from.x), down = (to.v - from.v) / (to.y - from.y);
    for (Vertex& vertex : quad) {
        const float x = std::clamp(vertex.x, static_cast<float>(box.left), static_cast<float>(box.right));
        const float y = std::clamp(vertex.y, static_cast<float>(box.top), static_cast<float>(box.bottom));
        vertex.u += (x - vertex.x) * across;
        vertex.v += (y - vertex.y) * down;
        vertex.x = x;
        vertex.y = y;
    }
    return quad;
}

void cutOut(std::vector<VertexQuad>& quads, const Box& box) {
    std::vector<VertexQuad> rest;
    for (const VertexQuad& quad : quads) {
        const Box all = pixelsOf(quad), hole = all.intersected(box);
        if (hole.isEmpty()) {
            rest.push_back(quad);
            continue;
        }
        // Strips of full width above and below, shorter ones to the left and right, so that no two
        // overlap: a blended quad would show double there. 100 × 100 less a hole of 40 × 40 leaves
        // 8400 pixels in at most four pieces.
        for (const Box& side :
             {Box{all.left, all.top, all.right, hole.top}, Box{all.left, hole.top, hole.left, hole.bottom},
              Box{hole.right, hole.top, all.right, hole.bottom},
              Box{all.left, hole.bottom, all.right, all.bottom}})
            if (!side.isEmpty()) rest.push_back(trimmed(quad, side));
    }
    quads = std::move(rest);
}

bool takeSeen(const DrawList& all, const Box& stage, DrawList& seen) {
    const std::vector<Cover> covers = findCovers(all, stage);
    if (covers.empty()) return false;

    seen.clear();
    std::vector<VertexQuad> pieces;
    for (const auto& [key, begin, end] : all.commands())
        for (std::uint32_t i = begin; i < end; ++i) {
            pieces.assign(1, all.quads()[i]);
            const Box box = pixelsOf(pieces[0]).intersected(key.clip);
            const bool canBeCut = box.area() >= LARGE && isPlain(pieces[0]);
            float light = 1;
            for (const Cover& cover : covers) {
                const Box hidden = cover.box.intersected(box);
                // A veil that lets no light through is left in, as its black is what will be seen.
                if (cover.place == i && cover.light > 0) light = 0; // the veil itself
                if (cover.place <= i || hidden.isEmpty()) continue;
                // Shares multiply: veils of 0.8 and 0.5 leave 0.4, and a picture's 0 drops the
                // quad.
                if (hidden == box)
                    light *= cover.light;
                else if (canBeCut && hidden.area() >= LARGE)
                    cutOut(pieces, cover.box);
            }
            if (light == 0) continue;
            DrawKey look = key;
            for (VertexQuad& piece : pieces) {
                dim(look, piece, light);
                seen.add(look, piece);
            }
        }
    return true;
}

}
