/*
 * Holds a picture and applies one list of points to it in two ways: as a mask when cropping is
 * asked for, and as the line of an optional border. A border added after init lies above the
 * picture.
 */
#pragma once

#include "platform/lattice/Shape.h"
#include "platform/lattice/Sprite.h"

/// A picture that can be cut along a polygon, and framed by it.
class PolygonImage : public lattice::Sprite {
public:
    PolygonImage(std::vector<Point> polygonPoints, lattice::DisplayObjectPtr image, bool crop = false)
        : _polygonPoints(std::move(polygonPoints)), _image(std::move(image)), _crop(crop) {}

    void addBorder(lattice::Color color = 0xFFFF00) {
        std::vector<Point> line{{0, 0}};
        line.insert(line.end(), _polygonPoints.begin(), _polygonPoints.end());
        // Returning to the first point closes the outline, so the polygon must have at least one.
        line.push_back(_polygonPoints.front());
        const auto border = make<lattice::Shape>();
        border->setLine(2, color, 0.7);
        border->drawLine(std::move(line));
        addChild(border);
    }

protected:
    void init() override {
        Sprite::init();
        addChild(_image);
        // The mask belongs to the whole sprite and so cuts the border too.
        if (_crop) setMask(lattice::polygonMask(_polygonPoints));
    }

private:
    std::vector<Point> _polygonPoints;
    lattice::DisplayObjectPtr _image;
    bool _crop;
};
