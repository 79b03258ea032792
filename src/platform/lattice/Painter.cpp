/*
 * Turns a tree of display objects into quads in device pixels and appends them to a DrawList.
 * draw() either copies an unchanged object's quads from the previous list, or works the object's
 * matrix, alpha, blend mode, clip and mask into _state, lets it paint and puts the outer state
 * back. What is painted passes through add(), which drops, trims or splits quads before record()
 * stores them. Masks, colour filters and displaced pictures live in slots of the Renderer, and the
 * keys of the quads name them.
 */
#include "platform/lattice/Painter.h"

#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Pieces.h"
#include "platform/lattice/Renderer.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Texture.h"

#include <cmath>

namespace lattice {

namespace {

/// Grows to whole pixels.
Box boxAround(const Rectangle& r) {
    return {static_cast<int>(std::floor(r.x)), static_cast<int>(std::floor(r.y)),
            static_cast<int>(std::ceil(r.right())), static_cast<int>(std::ceil(r.bottom()))};
}

// Rounds each edge by itself, so rectangles that share an edge at 10.4 both get 10 and meet
// without a gap.
Box nearestBox(const Rectangle& r) {
    const auto nearest = [](double edge) { return static_cast<int>(std::lround(edge)); };
    return {nearest(r.x), nearest(r.y), nearest(r.right()), nearest(r.bottom())};
}

// A quarter turn does not count, as its b and c are not 0; cut() then takes the way through a
// mask.
bool isUpright(const Matrix& matrix) {
    return matrix.b == 0 && matrix.c == 0;
}

/// The shape in device pixels, its edges softened over one pixel.
template <class Patches, class Tone, class Visit>
void tessellate(const Patches& patches, const Matrix& matrix, Tone tone, Visit visit) {
    // With a negative determinant the normal below comes out reversed, so the sign turns it back.
    const double turn = matrix.determinant() < 0 ? -0.5 : 0.5;
    for (const auto& patch : patches) {
        VertexQuad quad;
        for (int i = 0; i < 4; ++i) {
            const auto& corner = patch.corners[i];
            const Point place = matrix.apply(corner.place);
            // A side's normal turns with the matrix but keeps its length.
            const Point edge{matrix.d * corner.edge.x - matrix.b * corner.edge.y,
                             matrix.a * corner.edge.y - matrix.c * corner.edge.x};
            const double length = std::hypot(edge.x, edge.y);
            // Moves the corner by half a pixel for an edge of length 1, whatever the scale: at
            // scale 3 the normal has length 3 and the step is 0.5 / 3. A corner without an edge
            // stays where it is.
            const double step = length > 0 ? turn * std::hypot(corner.edge.x, corner.edge.y) / length : 0;
            quad[i] = {static_cast<float>(place.x + edge.x * step),
                       static_cast<float>(place.y + edge.y * step), 0, 0, tone(patch, corner.coverage)};
        }
        visit(quad);
    }
}

}

Painter::Painter(Renderer& renderer, DrawList& list, const Matrix& place, const Box& clip)
    : _renderer(renderer), _list(list) {
    _state.matrix = place;
    // Stays the same for nested objects unless one calls setPixelScale().
    _state.pixelScale = place.scale();
    _state.clip = clip;
}

// The frame number must belong to this list, since recordings are index ranges that hold only in
// the list of their frame.
void Painter::copyFrom(const DrawList& previous, std::uint64_t frame) {
    _previous = &previous;
    _previousFrame = frame;
    _state.mustRecord = false;
}

bool Painter::hasChanged(const DisplayObject& object) {
    return object._isChanged || object._holdsChange;
}

void Painter::draw(DisplayObject& object) {
    // An object skipped here gets no recording for this frame, so copy() refuses it in the next
    // one.
    if (!object._visible || object._alpha <= 0 || _state.clip.isEmpty() || copy(object)) return;

    const std::uint32_t begin = _list.size();
    const State outside = _state;
    // The object's own change reaches all below, whose quads depend on its state. With
    // _holdsChange alone, unchanged children can still be copied.
    _state.mustRecord |= object._isChanged;
    _state.matrix = _state.matrix * object.matrix();
    _state.alpha *= std::min(object._alpha, 1.0);
    setBlendMode(object._blendMode);
    cut(object);
    drawContent(object);
    _state = outside;

    // Without marks the change flags stay set, so the next real frame still records the object.
    if (!_leavesMarks) return;
    object._recording = {_renderer._frame, begin, _list.size()};
    object._isChanged = object._holdsChange = false;
}

bool Painter::copy(DisplayObject& object) {
    DisplayObject::Recording& recording = object._recording;
    if (_state.mustRecord || !_previous || hasChanged(object) || recording.frame != _previousFrame)
        return false;
    const std::uint32_t begin = _list.size();
    // The keys' slots have to last through this frame too, so each key is handed to the renderer
    // to keep.
    _list.copy(*_previous, recording.begin, recording.end,
               [this](const DrawKey& key) { _renderer.keep(key); });
    // Only this object's range is renewed. Those inside it keep an older frame number and are
    // recorded again when they are next reached one by one.
    recording = {_renderer._frame, begin, _list.size()};
    return true;
}

void Painter::cut(const DisplayObject& object) {
    if (object._clipRect) {
        const Rectangle place = _state.matrix.around(*object._clipRect);
        // An upright rectangle only narrows the clip box and needs no mask picture.
        if (isUpright(_state.matrix)) {
            _state.clip = _state.clip.intersected(nearestBox(place));
        } else {
            const auto rectangle = make<Shape>();
            rectangle->drawRectangle(*object._clipRect);
            cut(*rectangle);
        }
    }
    if (object._mask) cut(*object._mask);
}

void Painter::cut(const Shape& shape, bool isInverted) {
    Masks::Outline outline;
    outline.isInverted = isInverted;
    outline.outer = _state.mask;
    const Matrix matrix = _state.matrix * shape.matrix();
    float left = 1e9F, top = 1e9F, right = -1e9F, bottom = -1e9F;
    // Patches that are not areas get no coverage, though they still count for the bounds.
    const auto tone = [](const Shape::Patch& patch, double coverage) {
        return premultiplied(0xFFFFFF, patch.isArea ? coverage : 0);
    };
    tessellate(shape._patches, matrix, tone, [&](const VertexQuad& quad) {
        outline.shape.push_back(quad);
        for (const Vertex& vertex : quad) {
            left = std::min(left, vertex.x);
            top = std::min(top, vertex.y);
            right = std::max(right, vertex.x);
            bottom = std::max(bottom, vertex.y);
        }
    });
    // Without patches the bounds are still reversed. Zeros make a normal mask hide everything,
    // while an inverted one keeps the clip as it is.
    if (outline.shape.empty()) left = top = right = bottom = 0;
    if (!isInverted)
        _state.clip = _state.clip.intersected(boxAround({left, top, right - left, bottom - top}));
    // One form for all empty boxes, as the box takes part in the comparison in Masks::take().
    if (_state.clip.isEmpty()) _state.clip = {};
    outline.box = _state.clip;

    std::vector<std::vector<Point>> areas = shape._areas;
    for (std::vector<Point>& area : areas)
        for (Point& corner : area)
            corner = matrix.apply(corner);
    // The new mask contains the outer one, so a key needs to name only this one.
    _state.mask = _renderer._masks.take(std::move(outline), std::move(areas), _renderer._frame);
}

void Painter::drawContent(DisplayObject& object) {
    if (_state.clip.isEmpty()) return;
    if (const auto colors = std::dynamic_pointer_cast<ColorFilter>(object._filter)) {
        const SlotId id = _renderer._colors.take(_renderer._frame);
        // Links to the colour filter outside, so nested filters form a chain.
        _renderer._colors[id] = {colors, _state.colors};
        _state.colors = id;
    } else if (object._filter) {
        return drawDisplaced(object);
    }
    object.paint(*this);
}

// Paints the object into a picture of its own and adds a single quad that shows it through the
// filter.
void Painter::drawDisplaced(DisplayObject& object) {
    const Rectangle area = object.contentBounds();
    if (area.isEmpty()) return;
    const SlotId id = _renderer._displaced.take(_renderer._frame);
    Renderer::Displaced& displaced = _renderer._displaced[id];
    // Relies on drawContent() having dealt with colour filters, and on there being no third kind.
    displaced.filter = std::static_pointer_cast<DisplacementFilter>(object._filter);
    displaced.area = area;
    const int width = static_cast<int>(std::ceil(area.width * _state.pixelScale));
    const int height = static_cast<int>(std::ceil(area.height * _state.pixelScale));
    displaced.target.provide(width, height);
    displaced.list.clear();

    // Moves first, then scales by the rounded size, so the content fills the picture exactly: a
    // width of 33.2 at pixel scale 2 gives 67 pixels and a factor of 67 / 33.2.
    const Matrix toPicture =
        Matrix::scaled(width / area.width, height / area.height) * Matrix::moved(-area.x, -area.y);
    // Starts with full alpha and no mask or colours. The outer ones are applied once, by the quad
    // below.
    Painter painter(_renderer, displaced.list, toPicture, {0, 0, width, height});
    painter._leavesMarks = _leavesMarks;
    object.paint(painter);
    // Comes after painting, so displaced pictures inside this one stand earlier in the list.
    _renderer._newlyDisplaced.push_back(id);

    DrawKey shown = key(displaced.target.texture());
    shown.displacement = id;
    const std::uint32_t color = tone(0xFFFFFF);
    VertexQuad quad;
    const Point corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    for (int i = 0; i < 4; ++i) {
        const Point place = _state.matrix.apply(
            Point{area.x + corners[i].x * area.width, area.y + corners[i].y * area.height});
        quad[i] = {static_cast<float>(place.x), static_cast<float>(place.y), static_cast<float>(corners[i].x),
                   static_cast<float>(corners[i].y), color};
    }
    add(shown, quad);
}

DrawKey Painter::key(std::uint32_t texture) const {
    return {texture, _state.blendMode, true, false, false, _state.mask, _state.colors, 0, _state.clip};
}

void Painter::add(const DrawKey& key, VertexQuad quad) {
    const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
    const auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
    const Box& clip = key.clip;
    if (left == right || top == bottom) return;
    if (right <= clip.left || left >= clip.right || bottom <= clip.top || top >= clip.bottom) return;
    // Other quads are not trimmed or split; their key still carries the clip.
    if (!isPlain(quad)) return record(key, quad);
    // The software renderer takes four times as long for what stands out of the picture.
    if (left < clip.left || right > clip.right || top < clip.top || bottom > clip.bottom)
        quad = trimmed(quad, clip);
    // Measured after trimming, so a huge picture of which little is visible counts as small.
    if (areaOf(quad) < LARGE) return record(key, quad);
    addLarge(key, quad);
}

void Painter::addLarge(const DrawKey& key, const VertexQuad& quad) {
    DrawKey unmasked = key;
    unmasked.mask = 0;
    const bool hasHoles = quad[0].color >> 24 != 0xFF || !Graphics::get().isOpaque(key.texture);
    // Without holes nothing below can show through, so blending is dropped. The pieces under the
    // mask's edge keep the original key, since the mask makes them partly transparent.
    if (!hasHoles && key.blendMode == BlendMode::NORMAL) unmasked.blendMode = BlendMode::NONE;
    if (!key.mask) return record(unmasked, quad);

    std::vector<VertexQuad> rest{quad};
    // Open boxes are recorded without the mask and closed ones not at all; both are cut out of the
    // rest. With a quad from 0 to 1000 and an open box from 100 to 900, only the border around the
    // box is still masked.
    for (const Clearing& clearing : _renderer._masks.clearings(key.mask)) {
        const Box box = clearing.box.intersected(pixelsOf(quad));
        if (box.isEmpty()) continue;
        if (clearing.isOpen) record(unmasked, trimmed(quad, box));
        cutOut(rest, box);
    }
    for (const VertexQuad& piece : rest)
        record(key, piece);
}

void Painter::record(const DrawKey& key, const VertexQuad& quad) {
    _list.add(key, quad);
    ++_renderer._statistics.recordedQuads;
}

void Painter::quad(const Rectangle& place, Color color, double alpha) {
    const Corner corner{{}, {}, color, alpha};
    std::array<Corner, 4> around{corner, corner, corner, corner};
    around[0].place = {place.x, place.y};
    around[1].place = {place.right(), place.y};
    around[2].place = {place.right(), place.bottom()};
    around[3].place = {place.x, place.bottom()};
    corners(nullptr, around);
}

void Painter::image(const Texture& texture, const Rectangle& place, const Rectangle& part, Color color,
                    Smoothing smoothing) {
    if (!texture.isUsable()) return;
    DrawKey look = key(texture.handle());
    look.smoothing = smoothing != Smoothing::NONE;
    look.mipmaps = texture.hasMipmaps();
    // Wrapping repeats a whole texture, not a part of one. A part 3 wide shows the picture three
    // times side by side.
    look.repeats = !texture.isPart() && (part.x < 0 || part.y < 0 || part.right() > 1 || part.bottom() > 1);

    const Rectangle whole = texture.coordinates();
    // Maps 0 to 1 onto the texture's own range: 0.5 in one that starts at 0.25 and is 0.5 wide
    // gives 0.5.
    const auto u = [&](double x) { return static_cast<float>(whole.x + x * whole.width); };
    const auto v = [&](double y) { return static_cast<float>(whole.y + y * whole.height); };
    const float left = u(part.x), right = u(part.right()), top = v(part.y), bottom = v(part.bottom());
    const std::uint32_t shade = tone(color);
    const auto vertex = [&](double x, double y, float s, float t) {
        const Point p = _state.matrix.apply(Point{x, y});
        return Vertex{static_cast<float>(p.x), static_cast<float>(p.y), s, t, shade};
    };
    add(look, {vertex(place.x, place.y, left, top), vertex(place.right(), place.y, right, top),
               vertex(place.right(), place.bottom(), right, bottom),
               vertex(place.x, place.bottom(), left, bottom)});
}

void Painter::corners(const Texture* texture, const std::array<Corner, 4>& around) {
    if (texture && !texture->isUsable()) return;
    // Without a texture all coordinates are 0 and the white texture is used, so the corners' tones
    // alone give the colour.
    const Rectangle whole = texture ? texture->coordinates() : Rectangle{};
    VertexQuad quad;
    for (int i = 0; i < 4; ++i) {
        const Corner& corner = around[i];
        const Point place = _state.matrix.apply(corner.place);
        quad[i] = {static_cast<float>(place.x), static_cast<float>(place.y),
                   static_cast<float>(whole.x + corner.part.x * whole.width),
                   static_cast<float>(whole.y + corner.part.y * whole.height),
                   tone(corner.color, corner.alpha)};
    }
    DrawKey look = key(texture ? texture->handle() : Graphics::get().whiteTexture());
    look.mipmaps = texture && texture->hasMipmaps();
    add(look, quad);
}

void Painter::shape(const Shape& shape) {
    const DrawKey look = key(Graphics::get().whiteTexture());
    // Coverage fades the edge through the alpha: 0.8 at half coverage gives 0.4, before tone()
    // applies the object's alpha.
    const auto shade = [this](const Shape::Patch& patch, double coverage) {
        return tone(patch.paint.color, patch.paint.alpha * coverage);
    };
    tessellate(shape._patches, _state.matrix, shade, [&](const VertexQuad& quad) { add(look, quad); });
}

}
