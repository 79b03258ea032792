/*
 * Passes each setting straight on to one display object and returns the helper, so that calls can
 * be chained. Places are computed from a rectangle fixed at construction and from the object's
 * size at the moment of the call, so whatever changes the size belongs earlier in the chain.
 */
#include "utils/displayUtil.h"

#include "platform/lattice/TextField.h"
#include "utils/LatticeUtils.h"

DisplayUtilHelper::DisplayUtilHelper(lattice::DisplayObjectPtr object, std::optional<Rectangle> rect)
    : _object(std::move(object)) {
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    _rect = rect.value_or(Rectangle{0, 0, stage.x, stage.y});
}

DisplayUtilHelper& DisplayUtilHelper::addToParent(const lattice::SpritePtr& parent) {
    parent->addChild(_object);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::alpha(double alpha) {
    _object->setAlpha(alpha);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::blendMode(lattice::BlendMode mode) {
    _object->setBlendMode(mode);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::px(double x) {
    _object->setX(x);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::py(double y) {
    _object->setY(y);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::pivotX(double x) {
    _object->setPivotX(x);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::pivotY(double y) {
    _object->setPivotY(y);
    return *this;
}

DisplayUtilHelper& DisplayUtilHelper::centerPivot() {
    // Halves are whole numbers: a width of 101 gives a pivot of 50.
    return pivotX(half(_object->width())).pivotY(half(_object->height()));
}

DisplayUtilHelper& DisplayUtilHelper::centerFull() {
    // In a rectangle at 10, 20 that is 100 wide and 50 high, the pivot lands on 10 + 50 = 60 and
    // 20 + 25 = 45.
    return centerPivot().px(_rect.x + half(_rect.width)).py(_rect.y + half(_rect.height));
}

DisplayUtilHelper& DisplayUtilHelper::centerText() {
    // Objects of another type pass through unchanged. The format is copied and set again so that
    // its other settings are kept.
    if (const auto field = std::dynamic_pointer_cast<lattice::TextField>(_object)) {
        lattice::TextFormat format = field->format();
        format.align = format.verticalAlign = "center";
        field->setFormat(std::move(format));
    }
    return *this;
}
