/*
 * Turns touches and state changes into the look of a button and its "triggered" event. A change of
 * looks marks the button stale; draw() then exchanges skin and icon for those of state(), updates
 * the label and places everything. The steps keep this order because the label's depth depends on
 * the skin and icon shown, and placing needs all sizes. A press belongs to one finger, held in
 * _finger until its touch ends or is cancelled or setEnabled() changes the state.
 */
#include "platform/controls/Button.h"

#include "platform/lattice/Fingertip.h"

namespace controls {

using lattice::TouchEvent;
using lattice::TouchPhase;

void Button::init() {
    Component::init();
    _takesAllTouches = true;
    addEventListener("touch", this, &Button::onTouch);
    make<lattice::Fingertip>(shared(this), [this] { return _isEnabled; });
}

void Button::onDispose() {
    Component::onDispose();
    // Only the skin and icon shown last are children; the button reaches the looks of its other
    // states through these arrays alone.
    for (const Looks& looks : {_skins, _icons})
        for (const DisplayObjectPtr& look : looks)
            if (look) look->dispose();
}

void Button::setSkin(const DisplayObjectPtr& skin, State state) {
    _skins[state] = skin;
    // Read now because placeContent() stretches the skin later, and its width would then be the
    // button's.
    if (state == states::DEFAULT) _skinSize = skin ? Point{skin->width(), skin->height()} : Point{};
    invalidate();
}

void Button::setIcon(const DisplayObjectPtr& icon, State state) {
    _icons[state] = icon;
    invalidate();
}

void Button::setLabel(const std::string& text) {
    if (_label == text) return;
    _label = text;
    invalidate();
}

void Button::setLabelFormat(const TextFormat& format, State state) {
    _labelFormats[state] = format;
    invalidate();
}

void Button::setPaddings(double top, double right, double bottom, double left) {
    _paddingTop = top;
    _paddingRight = right;
    _paddingBottom = bottom;
    _paddingLeft = left;
    invalidate();
}

void Button::setEnabled(bool enabled) {
    if (_isEnabled == enabled) return;
    _isEnabled = enabled;
    // Forgetting the finger ends a press under way: its later moves no longer match, so even after
    // enabling again it takes a new BEGAN.
    _isDown = false;
    _finger.reset();
    invalidate();
}

void Button::setSelected(bool selected) {
    if (_isSelected == selected) return;
    _isSelected = selected;
    invalidate();
}

void Button::setDown(bool down) {
    if (_isDown == down) return;
    _isDown = down;
    invalidate();
}

DisplayObjectPtr Button::hitContent(Point point) {
    return !_outline || _outline->covers(point) ? Component::hitContent(point) : nullptr;
}

void Button::onTouch(TouchEvent& touch) {
    if (!_isEnabled) return;
    if (touch.phase == TouchPhase::BEGAN && !_finger) _finger = touch.id; // one finger presses
    if (_finger != touch.id) return;
    const bool isOver = touch.isOver(this);
    const bool isEnding = touch.phase == TouchPhase::ENDED || touch.phase == TouchPhase::CANCELLED;
    setDown(isOver && !isEnding);
    if (!isEnding) return;
    _finger.reset();
    if (touch.phase == TouchPhase::ENDED && isOver) dispatchEvent("triggered");
}

State Button::state() const {
    if (!_isEnabled) return states::DISABLED;
    // Without a DOWN skin a pressed button keeps its SELECTED or DEFAULT look, so a selected one
    // doesn't flip to the default skin.
    if (_isDown && _skins[states::DOWN]) return states::DOWN;
    return _isSelected ? states::SELECTED : states::DEFAULT;
}

void Button::show(const Looks& looks, DisplayObjectPtr& shown, std::size_t depth) {
    const DisplayObjectPtr& own = looks[state()];
    const DisplayObjectPtr wanted = own ? own : looks[states::DEFAULT];
    if (wanted == shown) return;
    if (shown) removeChild(shown);
    shown = wanted;
    if (!shown) return;
    shown->setTouchable(false); // the finger is the button's, whatever it shows next
    addChildAt(shown, depth);
}

void Button::draw() {
    show(_skins, _skin, 0);
    show(_icons, _icon, _skin ? 1 : 0);
    drawLabel();
    placeContent();
}

void Button::drawLabel() {
    // Once a renderer exists, an empty text must still reach it, or the old label would stay.
    if (_label.empty() && !_labelRenderer) return;
    if (!_labelRenderer) {
        _labelRenderer = make<TextRenderer>();
        _labelRenderer->setTouchable(false);
        addChildAt(_labelRenderer, (_skin ? 1 : 0) + (_icon ? 1 : 0));
    }
    const auto& selected = _labelFormats[states::SELECTED];
    const auto& format = _isSelected && selected ? selected : _labelFormats[states::DEFAULT];
    if (format) _labelRenderer->setTextFormat(*format);
    _labelRenderer->setText(_label);
}

void Button::placeContent() {
    const double iconWidth = _icon ? _icon->width() : 0, iconHeight = _icon ? _icon->height() : 0;
    const double textWidth = _labelRenderer ? _labelRenderer->width() : 0;
    const double textHeight = _labelRenderer ? _labelRenderer->height() : 0;
    const double contentWidth = iconWidth + textWidth, contentHeight = std::max(iconHeight, textHeight);

    // Must come before width() and height() below, which during draw() return what is set here. A
    // skin 100 wide around content of 90 with paddings of 10 each gives 110.
    setMeasuredSize(std::max(_skinSize.x, contentWidth + _paddingLeft + _paddingRight),
                    std::max(_skinSize.y, contentHeight + _paddingTop + _paddingBottom));
    if (_skin) _skin->setSize(width(), height());

    // With a width of 200, paddings of 10 and 30 and content of 100, left is 10 + 60 / 2 = 40.
    // Content wider than its room spills evenly over both sides.
    const double left = _paddingLeft + (width() - _paddingLeft - _paddingRight - contentWidth) / 2;
    const double middle = _paddingTop + (height() - _paddingTop - _paddingBottom) / 2;
    if (_icon) _icon->setPosition(left, middle - iconHeight / 2);
    if (_labelRenderer) _labelRenderer->setPosition(left + iconWidth, middle - textHeight / 2);
}

}
