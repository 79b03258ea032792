#pragma once

#include "platform/lattice/Layer.h"

namespace lattice {

class TextField;

/// What a development build shows above everything: a line with the layer's speed and work. It also tells of
/// mistakes in the use of OpenGL, and gives the mouse a second finger, mirrored about the screen's middle,
/// while Ctrl is held.
class Diagnostics : public Object {
public:
    Diagnostics(LayerPtr layer, std::shared_ptr<runtime::Stage> screen)
        : _layer(std::move(layer)), _screen(std::move(screen)) {}

protected:
    void init() override;
    void onDispose() override;

private:
    void onFrame(runtime::FrameEvent& frame);
    void onTouchInput(runtime::TouchInput& input);

    LayerPtr _layer;
    std::shared_ptr<runtime::Stage> _screen;
    std::shared_ptr<TextField> _line;
    double _seconds = 0;
    int _frames = 0;
    bool _hasSecondFinger = false;
};

}
