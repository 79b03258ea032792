#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// A finger, or the left mouse button. In device pixels, as the screen tells it.
class TouchInput : public Event {
public:
    enum class Phase { BEGAN, MOVED, ENDED, CANCELLED };
    TouchInput(int touchId, Phase touchPhase, Point touchPosition)
        : Event("touchInput"), id(touchId), phase(touchPhase), position(touchPosition) {}
    int id;
    Phase phase;
    Point position;
};

/// "keyDown", or "editKey" while a text is typed.
class KeyEvent : public Event {
public:
    static constexpr int BACK = 16777238, TAB = 9;

    explicit KeyEvent(int keyCode, std::string eventType = "keyDown", bool control = false)
        : Event(std::move(eventType)), code(keyCode), isControlDown(control) {}
    int code;
    bool isControlDown;
};

/// Raised in this order for each frame: "stepFrame" (tweens), "renderFrame" (the 3D scene and the 2D layer
/// inside it), "renderOverlay" (what lies above both). Then the window shows the frame.
class FrameEvent : public Event {
public:
    FrameEvent(std::string eventType, double secondsPassed)
        : Event(std::move(eventType)), seconds(secondsPassed) {}
    double seconds;
};

/// The screen as the device has it: its size, its frames, its keys and its fingers. Every frame starts black.
class Stage : public EventDispatcher {
public:
    Stage(int width, int height, double dotsPerInch)
        : _width(width), _height(height), _dotsPerInch(dotsPerInch) {}

    int fullScreenWidth() const { return _width; }
    int fullScreenHeight() const { return _height; }
    double dotsPerInch() const { return _dotsPerInch; }

    /// A real cap of the loop: several things in the game move by frames, not by seconds.
    double frameRate() const { return _frameRate; }
    void setFrameRate(double framesPerSecond) { _frameRate = framesPerSecond; }

    /// While a text is typed, letters come as "textInput" (data: the text) and keys as "editKey" in place of
    /// "keyDown", so that typing never steers the game.
    bool isTyping() const { return _isTyping; }
    void setTyping(bool typing);

private:
    int _width, _height;
    double _dotsPerInch;
    double _frameRate = 36;
    bool _isTyping = false;
};

}
