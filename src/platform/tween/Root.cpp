/*
 * Drives the animations frame by frame: step kills tweens of disposed targets, lets go of children
 * that have ended, then advances the rest as a timeline does.
 */
#include "platform/tween/Root.h"

namespace tween {

Root& Root::current() {
    // Never freed, because the last animations may go after everything else.
    static const auto& root = *new std::shared_ptr<Root>(make<Root>());
    return *root;
}

void Root::step(double seconds) {
    if (isResting) return;
    Tween::releaseDisposedTargets();
    releaseEnded();
    advance(std::max(seconds, 0.0));
}

void Root::releaseEnded() {
    for (AnimationPtr& child : _children) {
        // With no holder but this list, nobody is left who could make it play again.
        const bool isForgotten = child->isPaused() && child.use_count() == 1;
        if (!child->isOver() && !isForgotten) continue;
        child->_parent = nullptr;
        const bool mayPlayAgain = dynamic_cast<Timeline*>(child.get()) != nullptr;
        // An ended timeline is let go without being killed, so that whoever holds it can still
        // rewind it.
        if (!mayPlayAgain) child->kill();
        child.reset();
    }
    std::erase(_children, nullptr);
}

void Root::killTimelinesAndCalls(const std::function<bool(const Object&)>& isSpared) {
    // The copy keeps the loop valid and the child alive if a kill changes the list.
    for (const AnimationPtr& child : std::vector(_children)) {
        const bool isPlainTween = dynamic_cast<Tween*>(child.get()) != nullptr;
        if (!isPlainTween && !(isSpared && child->actsOn(isSpared))) child->kill();
    }
}

void Root::killAll() {
    for (const AnimationPtr& child : std::vector(_children))
        child->kill();
}

}
