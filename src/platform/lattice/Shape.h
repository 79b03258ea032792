#pragma once

#include "platform/lattice/DisplayObject.h"

namespace lattice {

/// Filled areas and lines with smooth edges. Also the outline of a mask, where only the areas count.
class Shape : public DisplayObject {
public:
    /// For what is drawn next. Alpha 0 fills nothing.
    void setFill(Color color, double alpha = 1) { _fill = {color, alpha}; }
    void setLine(double thickness, Color color, double alpha = 1) {
        _thickness = thickness;
        _line = {color, alpha};
    }

    /// May be concave; the last point may repeat the first.
    void drawPolygon(std::vector<Point> points);
    void drawRectangle(const Rectangle& rectangle);
    void drawRoundRectangle(const Rectangle& rectangle, double radius);
    void drawCircle(Point centre, double radius);
    /// An open line.
    void drawLine(std::vector<Point> points);
    void clear();

    /// True inside a filled area.
    bool covers(Point point) const;
    Rectangle contentBounds() override;

protected:
    friend class Painter;
    void draw(Painter& painter) override;

private:
    struct Paint {
        Color color = 0;
        double alpha = 0;
    };
    /// A point of the surface. The edges are softened by moving their points half a screen pixel along
    /// `edge`, whatever the scale.
    struct Corner {
        Point place;
        Point edge;
        Color color;
        double alpha;
    };
    void addArea(const std::vector<Point>& points);
    void addLine(const std::vector<Point>& points, bool isClosed);

    Paint _fill{0xFFFFFF, 1};
    Paint _line;
    double _thickness = 1;
    std::vector<std::vector<Point>> _areas;
    std::vector<Corner> _corners; // three for each triangle
    Rectangle _bounds;
};

using ShapePtr = std::shared_ptr<Shape>;

/// The mask that most callers want.
ShapePtr polygonMask(std::vector<Point> points);

}
