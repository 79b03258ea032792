#pragma once

#include "animations/BasicAnimation.h"

/// Moves once; or, with reverseTransition, there and back repeatCount times (0: without end).
/// The game has no use for these two so far; it uses moveToAnimation().
class MoveToAnimation : public BasicAnimation {
public:
    MoveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                    Callback<> callBack = {}, std::string_view transition = "easeOut", double delay = 0,
                    int repeatCount = 0, bool reverseTransition = false);

protected:
    void init() override;

private:
    lattice::TweenPtr _wayBack; // only of the there-and-back form, until it runs
};

/// The same, counted from where the target stands.
class MoveByAnimation : public MoveToAnimation {
public:
    MoveByAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                    Callback<> callBack = {}, std::string_view transition = "easeOut", double delay = 0,
                    int repeatCount = 0, bool reverseTransition = false)
        : MoveToAnimation(target, duration, static_cast<int>(target->x() + x),
                          static_cast<int>(target->y() + y), std::move(callBack), transition, delay,
                          repeatCount, reverseTransition) {}
};
