#pragma once

#include "platform/lattice/Sprite.h"
#include "platform/runtime/Stage.h"

namespace lattice {

class Renderer;

/// What lies above the 2D layer and the 3D scene, in device pixels, from the program's start on. It needs no
/// layer. Touches pass through it.
class Overlay : public Object {
public:
    explicit Overlay(std::shared_ptr<runtime::Stage> screen);
    ~Overlay() override;

    /// The one that was made last and not disposed; null when there is none.
    static std::shared_ptr<Overlay> current();

    const SpritePtr& root() const { return _root; }
    /// A child of the root in the 2D stage's coordinates. Made when it is first asked for, on top of the
    /// others.
    SpritePtr stageContainer();

protected:
    void init() override;
    void onDispose() override;

private:
    void draw();

    std::shared_ptr<runtime::Stage> _screen;
    SpritePtr _root, _stageContainer;
    std::unique_ptr<Renderer> _renderer;
};

}
