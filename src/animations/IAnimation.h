#pragma once

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Tween.h"

/// Something that moves from the moment it is made. The frame clock keeps it going, so it may be dropped;
/// who keeps it can stop it where it is with dispose().
class IAnimation : public Object {
protected:
    /// Hands a tween to the clock. It isn't kept here: it holds its target, which may hold this animation.
    void run(lattice::TweenPtr tween) {
        _running.push_back(tween);
        lattice::juggler().add(std::move(tween));
    }
    void onDispose() override {
        for (const auto& tween : _running)
            if (const auto running = tween.lock()) lattice::juggler().remove(running);
        Object::onDispose();
    }

private:
    std::vector<std::weak_ptr<lattice::Tween>> _running;
};
