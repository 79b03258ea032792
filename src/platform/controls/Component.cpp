/*
 * Puts off layout until a size is needed. invalidate() and refresh() mark the component stale and
 * queue it with the Validator; width(), height() and contentBounds() call validate(), which draws
 * at once if it is stale.
 */
#include "platform/controls/Component.h"

#include "platform/controls/Validator.h"

namespace controls {

void Component::init() {
    Sprite::init();
    addEventListener("addedToStage", this, &Component::onAddedToStage);
}

void Component::onAddedToStage() {
    if (_isStale || !_isCreated) Validator::get().enqueue(*this);
}

double Component::width() {
    validate();
    return _width;
}

double Component::height() {
    validate();
    return _height;
}

void Component::setWidth(double width) {
    setExplicit(_explicitWidth, _width, width);
}

void Component::setHeight(double height) {
    setExplicit(_explicitHeight, _height, height);
}

void Component::setExplicit(std::optional<double>& field, double& actual, double value) {
    if (field == value) return;
    field = actual = value;
    refresh();
    resized();
}

Rectangle Component::contentBounds() {
    validate();
    return {0, 0, _width, _height};
}

void Component::setMeasuredSize(double width, double height) {
    _width = _explicitWidth.value_or(width);
    _height = _explicitHeight.value_or(height);
}

void Component::invalidate() {
    if (_isStale) return;
    refresh();
    // With both sides set the content can't change the size, so the parent is spared.
    const bool mayResize = !_explicitWidth || !_explicitHeight;
    if (mayResize) resized();
}

void Component::refresh() {
    if (_isStale || disposed()) return;
    _isStale = true;
    Validator::get().enqueue(*this);
}

void Component::validate() {
    // The validating flag lets initialize() and draw() read width() without starting a second
    // pass.
    if (!_isStale || _isValidating || disposed()) return;
    // Keeps the component alive should a listener called from draw() let go of it.
    const auto self = shared(this);
    const ScopedFlag validating(_isValidating);
    initializeOnce();
    // Cleared between the two: changes made by initialize() are covered by this draw(), those made
    // by draw() itself queue another.
    _isStale = false;
    draw();
}

void Component::initializeOnce() {
    if (!std::exchange(_isInitialized, true)) initialize();
}

DisplayObjectPtr Component::hitContent(Point point) {
    if (auto hit = Sprite::hitContent(point)) return hit;
    return _takesAllTouches && contentBounds().contains(point) ? shared(this) : nullptr;
}

void layoutNow(const DisplayObjectPtr& object) {
    Validator::validateDownTo(object);
}

}
