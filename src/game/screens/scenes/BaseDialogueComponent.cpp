#include "game/screens/scenes/BaseDialogueComponent.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"
#include "utils/LatticeUtils.h"

void BaseDialogueComponent::init() {
    LayoutGroup::init();
    addChild(_container);
}

void BaseDialogueComponent::draw() {
    if (explicitHeight()) {
        _container->setScale(1);
        _container->setScale(std::min(1.0, *explicitHeight() / std::max(_container->height(), 1.0)));
    }
    LayoutGroup::draw();
}

double BaseDialogueComponent::outsideX() {
    if (_dialogTemplate->enterFromLeft()) return -width();
    if (_dialogTemplate->enterFromRight()) return LatticeUtils::stageSize().value_or(Point()).x;
    return x();
}

void BaseDialogueComponent::show(double delay, Callback<> onComplete, double seconds) {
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
