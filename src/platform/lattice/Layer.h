#pragma once

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Stage.h"

namespace lattice {

class Renderer;
class TouchProcessor;

/// The 2D layer: all that is flat on the screen, with its touches and its clock. Without a graphics context
/// everything but the drawing works.
/// Events: "rootCreated", before the root reaches the stage; "layout", each frame right before the drawing.
class Layer : public EventDispatcher {
public:
    using RootFactory = std::function<DisplayObjectPtr()>;
    /// Without a screen the stage is 960 high, as on the shortest one.
    explicit Layer(std::shared_ptr<runtime::Stage> screen = nullptr, RootFactory createRoot = nullptr);
    ~Layer() override;

    /// The one that was made last and not disposed; null when there is none.
    static LayerPtr current();

    const std::shared_ptr<Stage2D>& stage() const { return _stage; }
    /// Made by the first start().
    const DisplayObjectPtr& root() const { return _root; }
    Juggler& juggler() { return _juggler; }

    /// Where the stage lies on the screen, in device pixels. The rest, left and right, is for side bands.
    const Rectangle& viewport() const { return _viewport; }
    /// Device pixels for each logical pixel.
    double contentScaleFactor() const { return scaleX(); }

    void start();
    /// No frames, tweens or calls until start(). The time away does not count.
    void stop() { _isStarted = false; }
    bool isStarted() const { return _isStarted; }

    /// One frame: clock, touches, "enterFrame", layout, drawing. Whoever drives it has cleared the screen.
    void nextFrame(double seconds);
    /// The same without drawing.
    void advance(double seconds);

    /// What fingers on the screen have begun comes to nothing.
    void cancelTouches();

    /// Fills all textures again after the graphics context was lost.
    void restoreTextures();

    struct Statistics {
        int drawCalls = 0, quads = 0, recordedQuads = 0;
    };
    /// Of the last frame. Quads that nothing moved are drawn without being recorded again.
    Statistics statistics() const;

protected:
    void init() override;
    void onDispose() override;

private:
    void onTouchInput(runtime::TouchInput& input);
    // The stage's height is a whole number, so the two may differ by a hair.
    double scaleX() const { return _viewport.width / _stage->width(); }
    double scaleY() const { return _viewport.height / _stage->height(); }

    std::shared_ptr<runtime::Stage> _screen;
    RootFactory _createRoot;
    Rectangle _viewport;
    std::shared_ptr<Stage2D> _stage;
    DisplayObjectPtr _root;
    Juggler _juggler;
    std::unique_ptr<TouchProcessor> _touches;
    std::unique_ptr<Renderer> _renderer;
    bool _isStarted = false;
};

}
