#pragma once

#include "platform/lattice/DrawList.h"

namespace lattice {

class Renderer;

/// Takes down what objects draw, each in its own coordinates. Neighbours of one texture, blend mode and
/// smoothing end up in one draw call.
class Painter {
public:
    static constexpr Rectangle WHOLE{0, 0, 1, 1};

    /// A rectangle of one colour.
    void quad(const Rectangle& place, Color color, double alpha = 1);
    /// A part of a texture, 0 to 1, stretched over a rectangle.
    void image(const Texture& texture, const Rectangle& place, const Rectangle& part = WHOLE,
               Color color = 0xFFFFFF, Smoothing smoothing = Smoothing::LINEAR);

    void shape(const Shape& shape);

    struct Corner {
        Point place;
        Point part; // of the texture, 0 to 1
        Color color = 0xFFFFFF;
        double alpha = 1;
    };
    /// Any four corners in a row around the area. Without a texture the colours fill it.
    void corners(const Texture* texture, const std::array<Corner, 4>& around);

    /// The object with its own place, alpha, mask, clip rectangle and filter.
    void draw(DisplayObject& object);

    /// From the coordinates of the object that is being drawn to device pixels.
    const Matrix& matrix() const { return _state.matrix; }
    /// How fine letters are drawn: device pixels for each logical one.
    double pixelScale() const { return _state.pixelScale; }
    /// For what the object still draws.
    void setBlendMode(BlendMode mode) {
        if (mode != BlendMode::NORMAL) _state.blendMode = mode;
    }
    void setPixelScale(double scale) { _state.pixelScale = scale; }

    /// For letters: a quad in device pixels, from a sheet of their own.
    void raw(std::uint32_t texture, const VertexQuad& quad) { add(key(texture), quad); }
    std::uint32_t tone(Color color, double alpha = 1) const {
        return premultiplied(color, alpha * _state.alpha);
    }

    /// Cuts all that is drawn from now on in this object.
    void cut(const Shape& shape, bool isInverted = false);

private:
    friend class Renderer;

    struct State {
        Matrix matrix;
        double alpha = 1;
        double pixelScale = 1;
        BlendMode blendMode = BlendMode::NORMAL;
        Box clip;
        SlotId mask = 0, colors = 0;
        bool mustRecord = true; // something above has changed
    };

    Painter(Renderer& renderer, DrawList& list, const Matrix& place, const Box& clip);
    void copyFrom(const DrawList& previous, std::uint64_t frame);
    /// For a drawing beside the frames: the objects don't count as drawn.
    void leaveNoMarks() { _leavesMarks = false; }
    static bool hasChanged(const DisplayObject& object);

    bool copy(DisplayObject& object);
    void cut(const DisplayObject& object);
    void drawContent(DisplayObject& object);
    void drawDisplaced(DisplayObject& object);
    DrawKey key(std::uint32_t texture) const;
    void add(const DrawKey& key, VertexQuad quad);
    /// Large pictures are masked only where the mask cuts them. Those without holes need no blending, and
    /// hide what lies below.
    void addLarge(const DrawKey& key, const VertexQuad& quad);
    void record(const DrawKey& key, const VertexQuad& quad);

    Renderer& _renderer;
    DrawList& _list;
    const DrawList* _previous = nullptr;
    std::uint64_t _previousFrame = 0;
    bool _leavesMarks = true;
    State _state;
};

}
