#pragma once

#include "platform/lattice/DisplayObject.h"

#include <array>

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
    friend class DisplayObject;
    friend class Painter;
    void paint(Painter& painter) override;

private:
    struct Paint {
        Color color = 0;
        double alpha = 0;
    };
    struct Corner {
        Point place;
        Point edge;      // half a device pixel this way, whatever the scale, softens the edge
        double coverage; // 0 or 1
    };
    /// A piece of the surface with its corners in a row around it.
    struct Patch {
        std::array<Corner, 4> corners;
        Paint paint;
        bool isArea;
    };
    void addPatch(const Paint& paint, bool isArea, const Corner& a, const Corner& b, const Corner& c,
                  const Corner& d);
    void addArea(std::vector<Point> points);
    void addLine(const std::vector<Point>& points, bool isClosed);
    void include(Point point);

    Paint _fill{0xFFFFFF, 1};
    Paint _line;
    double _thickness = 1;
    std::vector<std::vector<Point>> _areas;
    std::vector<Patch> _patches;
    std::optional<Rectangle> _bounds;
    std::vector<DisplayObject*> _masked;
};

/// The mask that most callers want.
ShapePtr polygonMask(std::vector<Point> points);

}
