#pragma once

#include "platform/lattice/Types.h"
#include "platform/tween/Property.h"

#include <optional>

namespace lattice {

class Gesture;

/// Everything that the 2D layer shows. Lengths are logical pixels, y points down, angles are radians and
/// turn clockwise.
/// Events: "added", "removed", "addedToStage", "removedFromStage", "enterFrame" (data: seconds), "touch".
class DisplayObject : public EventDispatcher {
public:
    ~DisplayObject() override;

    double x() const { return _x; }
    double y() const { return _y; }
    void setX(double x) { setPlace(_x, x); }
    void setY(double y) { setPlace(_y, y); }
    void setPosition(double x, double y) {
        setX(x);
        setY(y);
    }

    /// The point of the object that lies at its position and about which it turns and scales.
    double pivotX() const { return _pivotX; }
    double pivotY() const { return _pivotY; }
    void setPivotX(double x) { setPlace(_pivotX, x); }
    void setPivotY(double y) { setPlace(_pivotY, y); }
    void setPivot(double x, double y) {
        setPivotX(x);
        setPivotY(y);
    }
    /// The object's middle comes to its position.
    void centerPivot();
    /// The same for an object that is to stay where it is.
    void centerPivotInPlace();

    double scaleX() const { return _scaleX; }
    double scaleY() const { return _scaleY; }
    void setScaleX(double scale) { setExtent(_scaleX, scale); }
    void setScaleY(double scale) { setExtent(_scaleY, scale); }
    double scale() const { return _scaleX; }
    void setScale(double scale) {
        setScaleX(scale);
        setScaleY(scale);
    }
    double rotation() const { return _rotation; }
    /// To layouts the object stays as large as it is upright.
    void setRotation(double radians) { setPlace(_rotation, radians); }

    /// Slants the object: an upright line leans by so much.
    void setSkewX(double radians) { setPlace(_skewX, radians); }

    /// The extent in the parent's coordinates. Setting it scales, unless a class lays itself out anew;
    /// an object without extent stays as it is.
    virtual double width();
    virtual double height();
    virtual void setWidth(double width);
    virtual void setHeight(double height);
    void setSize(double width, double height) {
        setWidth(width);
        setHeight(height);
    }

    double alpha() const { return _alpha; }
    void setAlpha(double alpha);
    bool visible() const { return _visible; }
    void setVisible(bool visible);
    /// False keeps touches from the object and all that it holds.
    bool touchable() const { return _touchable; }
    void setTouchable(bool touchable) { _touchable = touchable; }
    BlendMode blendMode() const { return _blendMode; }
    void setBlendMode(BlendMode mode);
    const std::string& name() const { return _name; }
    void setName(std::string name) { _name = std::move(name); }

    /// Cuts picture and touches, in the object's own coordinates.
    const std::optional<Rectangle>& clipRect() const { return _clipRect; }
    void setClipRect(std::optional<Rectangle> rectangle);
    const ShapePtr& mask() const { return _mask; }
    void setMask(ShapePtr mask);
    const FilterPtr& filter() const { return _filter; }
    void setFilter(FilterPtr filter);

    SpritePtr parent() const;
    /// The one right below the stage that holds this object. Null, like the stage, while the object is off
    /// it.
    DisplayObjectPtr root() const;
    std::shared_ptr<Stage2D> stage() const;
    bool isOnStage() const { return findStage() != nullptr; }
    void removeFromParent();
    /// True for the object itself and for everything below it.
    bool contains(const DisplayObject* object) const;

    /// From the object's to its parent's coordinates.
    const Matrix& matrix() const;
    Matrix stageMatrix() const;
    Point toStage(Point own) const { return stageMatrix().apply(own); }
    Point fromStage(Point stagePoint) const;
    /// The extent in another object's coordinates; null: in the stage's.
    Rectangle bounds(const DisplayObject* space);
    /// The extent in the object's own coordinates.
    virtual Rectangle contentBounds() = 0;

    /// The topmost object at a point of this object's coordinates that takes touches, or null.
    DisplayObjectPtr hitTest(Point point);

protected:
    friend class Painter;
    friend class Sprite;
    friend class Gesture;
    friend class Stage2D;
    friend class TouchProcessor;

    virtual void paint(Painter& painter) = 0;
    /// Asked when the point lies within mask and clip rectangle and the object takes touches.
    virtual DisplayObjectPtr hitContent(Point point);
    void onDispose() override;
    std::shared_ptr<EventDispatcher> eventParent() const override;
    void onListenerAdded(std::string_view type) override;

    /// The object has to be drawn anew.
    void changed();
    /// The object takes more or less room than before.
    void resized();

private:
    /// Where the last frame's drawing stands, so that a still object is copied and not drawn again.
    struct Recording {
        std::uint64_t frame = 0;
        std::uint32_t begin = 0, end = 0;
    };

    void setPlace(double& field, double value) {
        if (field == value) return;
        field = value;
        _matrixIsStale = true;
        changed();
    }
    void setExtent(double& field, double value) {
        if (field == value) return;
        setPlace(field, value);
        resized();
    }
    bool isCutAway(Point point) const;
    /// The content as far as the clip rectangle shows it.
    Rectangle shownBounds();
    Stage2D* findStage() const;

    double _x = 0, _y = 0, _pivotX = 0, _pivotY = 0, _scaleX = 1, _scaleY = 1, _rotation = 0, _skewX = 0,
           _alpha = 1;
    mutable Matrix _matrix;
    mutable bool _matrixIsStale = false;
    bool _visible = true;
    bool _touchable = true;
    bool _isChanged = true;
    bool _holdsChange = true;
    bool _isMask = false;
    BlendMode _blendMode = BlendMode::NORMAL;
    Recording _recording;
    Sprite* _parent = nullptr;
    std::optional<Rectangle> _clipRect;
    ShapePtr _mask;
    FilterPtr _filter;
    std::vector<std::shared_ptr<Gesture>> _gestures;
    std::string _name;
};

// What animations can move.
inline constexpr auto X = tween::property<DisplayObject, &DisplayObject::x, &DisplayObject::setX>("x");
inline constexpr auto Y = tween::property<DisplayObject, &DisplayObject::y, &DisplayObject::setY>("y");
inline constexpr auto WIDTH =
    tween::property<DisplayObject, &DisplayObject::width, &DisplayObject::setWidth>("width");
inline constexpr auto HEIGHT =
    tween::property<DisplayObject, &DisplayObject::height, &DisplayObject::setHeight>("height");
inline constexpr auto SCALE_X =
    tween::property<DisplayObject, &DisplayObject::scaleX, &DisplayObject::setScaleX>("scaleX");
inline constexpr auto SCALE_Y =
    tween::property<DisplayObject, &DisplayObject::scaleY, &DisplayObject::setScaleY>("scaleY");
inline constexpr auto SCALE =
    tween::property<DisplayObject, &DisplayObject::scale, &DisplayObject::setScale>("scale");
inline constexpr auto ROTATION =
    tween::property<DisplayObject, &DisplayObject::rotation, &DisplayObject::setRotation>("rotation");
inline constexpr auto ALPHA =
    tween::property<DisplayObject, &DisplayObject::alpha, &DisplayObject::setAlpha>("alpha");
/// Alpha under its own name, so that the two replace each other; at 0 the object is hidden altogether.
inline constexpr tween::Property FADE{"alpha", ALPHA.get, [](Object& target, double alpha) {
                                          auto& object = static_cast<DisplayObject&>(target);
                                          object.setAlpha(alpha);
                                          object.setVisible(alpha > 0);
                                      }};

}
