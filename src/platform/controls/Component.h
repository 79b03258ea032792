#pragma once

#include "platform/lattice/Sprite.h"

namespace controls {

using lattice::DisplayObject;
using lattice::DisplayObjectPtr;

/// Up while a block runs, however it is left.
class ScopedFlag {
public:
    explicit ScopedFlag(bool& flag) : _flag(flag) { _flag = true; }
    ~ScopedFlag() { _flag = false; }
    ScopedFlag(const ScopedFlag&) = delete;
    ScopedFlag& operator=(const ScopedFlag&) = delete;

private:
    bool& _flag;
};

/// A display object with a size of its own, which is worked out when it is needed and not whenever something
/// changes: once a frame, or earlier when somebody asks for a size.
/// Event: "created" when it was laid out for the first time on the stage and everything there has its place.
class Component : public lattice::Sprite {
public:
    /// What was set or, without that, what the content takes. It never scales.
    double width() override;
    double height() override;
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle contentBounds() override;

    /// Whether "created" has come.
    bool isCreated() const { return _isCreated; }
    /// Brings it up to date at once, also off the stage.
    void validate();

protected:
    void init() override;
    /// Builds the parts, before the first draw().
    virtual void initialize() {}
    void initializeOnce();
    bool isValidating() const { return _isValidating; }
    /// Shows the data, measures and lays out.
    virtual void draw() {}

    /// Asks for a draw(). The parent will ask for the size anew.
    void invalidate();
    /// The same for what changes no size.
    void refresh();
    /// For draw(): the size where none was set.
    void setMeasuredSize(double width, double height);
    const std::optional<double>& explicitWidth() const { return _explicitWidth; }
    const std::optional<double>& explicitHeight() const { return _explicitHeight; }

    /// What lies in a component doesn't make it larger unless a subclass says so.
    void onChildResized(DisplayObject&) override {}
    /// Touches its whole area takes, also where it holds nothing.
    bool _takesAllTouches = false;
    DisplayObjectPtr hitContent(Point point) override;

private:
    friend class Validator;
    void onAddedToStage();
    void setExplicit(std::optional<double>& field, double& actual, double value);

    std::optional<double> _explicitWidth, _explicitHeight;
    double _width = 0, _height = 0;
    bool _isInitialized = false;
    bool _isStale = true;
    bool _isValidating = false;
    bool _isCreated = false;
    bool _isQueued = false;
};

/// Call it before reading an x or y that a layout gives. Sizes are always up to date.
void layoutNow(const DisplayObjectPtr& object);

}
