/*
 * Holds one line of dialogue in a container and moves the whole in and out of view. Subclasses
 * call init() first, then put their box and addText() into _container. When the layout gives less
 * height than the container needs, draw() shrinks the container and fitText() enlarges the letters
 * again to make up for it.
 */
#include "game/screens/scenes/BaseDialogueComponent.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Juggler.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr const char* TEXT_FORMAT = "action_man_16_black";

}

void BaseDialogueComponent::init() {
    LayoutGroup::init();
    addChild(_container);
}

void BaseDialogueComponent::addText(const Rectangle& room) {
    constexpr double LEADING = -2;
    _text = KXGETextManager::getTextfield(TEXT_FORMAT, "center", "top", LEADING);
    // The width is fixed and the height follows the wrapped text; fitText() measures that height.
    _text->setAutoSize("vertical");
    _text->setWidth(room.width);
    _text->setText(_dialogTemplate->dialog);
    _textRoom = room;
    _container->addChild(_text);
    fitText();
}

void BaseDialogueComponent::fitText() {
    const double usual = KXGETextManager::getFormat(TEXT_FORMAT).size;
    lattice::TextFormat format = _text->format();
    // Undoes the container's scale: with a usual size of 16 and a scale of 0.8 the search starts
    // at 20, then tries 19, 18 and so on. It stops at 16, even if the text is still too high.
    format.size = usual / _container->scaleY();
    _text->setFormat(format);
    while (_text->height() > _textRoom.height && format.size > usual) {
        format.size = std::max(format.size - 1, usual);
        _text->setFormat(format);
    }
    _text->setPosition(_textRoom.x, _textRoom.y + (_textRoom.height - _text->height()) / 2);
}

void BaseDialogueComponent::draw() {
    const double room = explicitHeight().value_or(_container->height());
    // A container 240 high in a place of 180 gets 0.75; one that fits isn't enlarged. Dividing by
    // at least 1 keeps an empty container from a division by zero.
    const double scale = std::min(1.0, room / std::max(_container->height(), 1.0));
    if (scale != _container->scaleY()) { // each change calls for another layout
        _container->setScale(scale);
        if (_text) fitText();
    }
    LayoutGroup::draw();
}

double BaseDialogueComponent::outsideX() {
    if (_dialogTemplate->enterFromLeft()) return -width();
    if (_dialogTemplate->enterFromRight()) return LatticeUtils::stageSize().value_or(Point()).x;
    return x();
}

void BaseDialogueComponent::show(double delay, Callback<> onComplete, double seconds) {
    // The line stays hidden for as long as its motion waits, or it would be seen standing in its
    // place beforehand.
    if (delay > 0)
        lattice::juggler().delayCall(this, delay, [this] { setVisible(true); });
    else
        setVisible(true);
    const Motion motion{
        .delay = delay, .transition = isFading() ? "linear" : "easeOut", .onComplete = onComplete};
    if (isFading()) {
        setAlpha(0);
        fadeAnimation(shared(this), seconds, 1, motion);
        return;
    }
    // The layout has to be done before x and y are read as the target, and the target must be read
    // before the line is moved outside.
    controls::layoutNow(shared(this));
    const int target = int(x());
    setX(outsideX());
    moveToAnimation(shared(this), seconds, target, int(y()), motion);
}

void BaseDialogueComponent::hide(double delay, Callback<> onComplete) {
    const Motion motion{
        .delay = delay, .transition = isFading() ? "linear" : "easeOut", .onComplete = onComplete};
    if (isFading())
        fadeAnimation(shared(this), ANIMATION_TIME, 0, motion);
    else
        moveToAnimation(shared(this), ANIMATION_TIME, int(outsideX()), int(y()), motion);
}
