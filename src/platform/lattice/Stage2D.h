#pragma once

#include "platform/lattice/Sprite.h"

namespace lattice {

/// The ground on which the layer's root stands: 640 wide and as high as the screen's shape makes it.
class Stage2D : public Sprite {
public:
    Stage2D(double width, double height) : _width(width), _height(height) {}

    double width() override { return _width; }
    double height() override { return _height; }
    Rectangle contentBounds() override { return {0, 0, _width, _height}; }

private:
    friend class DisplayObject;
    friend class Layer;
    friend class Sprite;
    /// "addedToStage" and "removedFromStage", for the object and all that it holds, from the top down.
    void tellArrival(DisplayObject& object);
    static void tellDeparture(DisplayObject& object);
    void addFrameListener(DisplayObject& object);
    /// Raises "enterFrame" on the objects that listen to it.
    void enterFrame(double seconds);

    double _width, _height;
    std::vector<std::weak_ptr<DisplayObject>> _frameListeners;
};

}
