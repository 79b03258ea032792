/*
 * Declares a display object that fills a rectangle from its own origin; the size is fixed at
 * construction, while the colour can change later.
 */
#pragma once

#include "platform/lattice/DisplayObject.h"

namespace lattice {

/// A rectangle of one colour.
class Quad : public DisplayObject {
public:
    Quad(double width, double height, Color color = 0xFFFFFF, double alpha = 1);

    Color color() const { return _color; }
    void setColor(Color color);
    Rectangle contentBounds() override { return {0, 0, _width, _height}; }

protected:
    void paint(Painter& painter) override;

private:
    double _width, _height;
    Color _color;
};

}
