/*
 * Draws the rectangle through the painter and reports a colour change, though not when the same
 * colour is set again.
 */
#include "platform/lattice/Quad.h"

#include "platform/lattice/Painter.h"

namespace lattice {

Quad::Quad(double width, double height, Color color, double alpha)
    : _width(width), _height(height), _color(color) {
    setAlpha(alpha);
}

void Quad::setColor(Color color) {
    if (_color == color) return;
    _color = color;
    changed();
}

void Quad::paint(Painter& painter) {
    painter.quad({0, 0, _width, _height}, _color);
}

}
