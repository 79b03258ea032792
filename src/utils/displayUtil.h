#pragma once

#include "platform/lattice/Sprite.h"

#include <optional>

/// Places an object by a chain of short words:
/// displayUtil(title).centerHorizontal().py(40).addToParent(view).
/// The game has no use for this so far; it uses anchors and addText(), addImage().
class DisplayUtilHelper {
public:
    /// Places are counted within the rectangle; without one within the stage as it is now.
    explicit DisplayUtilHelper(lattice::DisplayObjectPtr object, std::optional<Rectangle> rect = {});

    DisplayUtilHelper& addToParent(const lattice::SpritePtr& parent);
    DisplayUtilHelper& alpha(double alpha);
    DisplayUtilHelper& blendMode(lattice::BlendMode mode);
    DisplayUtilHelper& px(double x);
    DisplayUtilHelper& py(double y);
    DisplayUtilHelper& pivotX(double x);
    DisplayUtilHelper& pivotY(double y);
    DisplayUtilHelper& centerPivot();

    DisplayUtilHelper& left() { return px(_rect.x); }
    DisplayUtilHelper& top() { return py(_rect.y); }
    DisplayUtilHelper& right() { return px(_rect.right() - _object->width()); }
    DisplayUtilHelper& bottom() { return py(_rect.bottom() - _object->height()); }
    DisplayUtilHelper& centerHorizontal() { return px(half(_rect.right() - _object->width())); }
    DisplayUtilHelper& centerVertical() { return py(half(_rect.bottom() - _object->height())); }
    DisplayUtilHelper& center() { return centerHorizontal().centerVertical(); }
    /// The object's middle on that of the rectangle; it turns and grows about it.
    DisplayUtilHelper& centerFull();
    /// The letters of a text field in the middle of its box.
    DisplayUtilHelper& centerText();

private:
    static double half(double length) { return std::floor(std::trunc(length) / 2); }

    lattice::DisplayObjectPtr _object;
    Rectangle _rect;
};

inline DisplayUtilHelper displayUtil(lattice::DisplayObjectPtr object, std::optional<Rectangle> rect = {}) {
    return DisplayUtilHelper(std::move(object), rect);
}
