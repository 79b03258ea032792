#pragma once

#include "platform/lattice/Types.h"

#include <array>

namespace lattice {

class DrawList;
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
               Color color = 0xFFFFFF, bool smoothing = true);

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

private:
    friend class Renderer;
    friend class TextField;
    friend class Shape;
    friend class InvertedMask;

    struct Box {
        int left = 0, top = 0, right = 0, bottom = 0;
        bool operator==(const Box&) const = default;
    };
    struct State {
        Matrix matrix;
        double alpha = 1;
        BlendMode blendMode = BlendMode::NORMAL;
        Box clip; // device pixels
        std::uint16_t mask = 0;
        std::uint16_t colors = 0;
        bool mustRecord = false; // something above has changed
    };

    State _state;
};

}
