#pragma once

#include "platform/lattice/Sprite.h"
#include "platform/runtime/Stage.h"

namespace lattice {

class Renderer;

/// What lies above the 2D layer and the 3D scene, in device pixels, from the program's start on.
/// Touches pass through it.
class Overlay : public Object {
public:
    explicit Overlay(std::shared_ptr<runtime::Stage> screen);
    ~Overlay() override;

    const SpritePtr& root() const { return _root; }
    /// A container in the 2D stage's coordinates, on top of the root's other children at first.
    SpritePtr stageContainer();

    void draw();

protected:
    void init() override;

private:
    std::shared_ptr<runtime::Stage> _screen;
    SpritePtr _root, _stageContainer;
    std::unique_ptr<Renderer> _renderer;
};

}
