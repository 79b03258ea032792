/*
 * Turns a value within a range into the length of a fill skin. The setters only store and ask for
 * a refresh; draw() computes share() and sizes the skins.
 */
#include "platform/controls/ProgressBar.h"

namespace controls {

void ProgressBar::setMinimum(double minimum) {
    _minimum = minimum;
    refresh();
}

void ProgressBar::setMaximum(double maximum) {
    _maximum = maximum;
    refresh();
}

double ProgressBar::value() const {
    // The stored value stays unlimited: 5 reads as 1 while the maximum is 1, and as 5 once it is
    // 10.
    return std::max(_minimum, std::min(_value, _maximum));
}

void ProgressBar::setValue(double value) {
    _value = value;
    refresh();
}

double ProgressBar::share() const {
    // An empty range would divide by zero.
    return _maximum == _minimum ? 0 : (value() - _minimum) / (_maximum - _minimum);
}

void ProgressBar::setBackgroundSkin(const DisplayObjectPtr& skin) {
    if (_background) removeChild(_background);
    _background = skin;
    if (skin) addChildAt(skin, 0);
    invalidate();
}

void ProgressBar::setFillSkin(const DisplayObjectPtr& skin) {
    if (_fill) removeChild(_fill);
    _fill = skin;
    if (skin) {
        // The size at this moment becomes the length at share 0, so a skin must have it before it
        // is set.
        _emptyFill = {skin->width(), skin->height()};
        addChildAt(skin, _background ? 1 : 0);
    }
    invalidate();
}

void ProgressBar::draw() {
    setMeasuredSize(_background ? _background->width() : 0, _background ? _background->height() : 0);
    if (_background) _background->setSize(width(), height());
    if (!_fill) return;
    std::array<double, 2> size{width(), height()};
    const double whole = size[_direction], empty = _emptyFill[_direction];
    // A bar of 200 with an empty length of 20 is filled to 110 at a share of 0.5.
    size[_direction] = empty + share() * (whole - empty);
    _fill->setSize(size[HORIZONTAL], size[VERTICAL]);
    // y grows downwards, so an upright fill is moved down to stand on the bottom.
    _fill->setPosition(0, _direction == VERTICAL ? whole - size[VERTICAL] : 0);
}

}
