#pragma once

#include "platform/lattice/Animation.h"
#include "platform/lattice/Types.h"
#include "platform/tween/Easing.h"
#include "platform/tween/Property.h"

namespace lattice {

/// Moves numbers on the frame clock:
///
///     auto tween = make<Tween>(card, 0.3, "easeOutBack");
///     tween->animate(SCALE, 1);
///     tween->onComplete = [this] { showPrice(); };
///     juggler().add(tween);
///
/// It ends without completing once its target is disposed.
class Tween : public Object, public Animation {
public:
    Tween(ObjectPtr target, double seconds, tween::Ease ease = "linear");

    /// The start value is read when the first run begins.
    void animate(const tween::Property& property, double end);
    void animate(std::function<double()> get, std::function<void(double)> set, double end);

    double delay = 0;
    int repeatCount = 1; // 0: for ever
    double repeatDelay = 0;
    bool reverse = false;      // every second run plays backwards
    bool wholeNumbers = false; // writes rounded values
    std::function<void()> onStart, onUpdate, onRepeat, onComplete;

    const ObjectPtr& target() const { return _target; }
    double seconds() const { return _seconds; }
    /// Share of the current run's time.
    double progress() const;

    void advance(double seconds) override;
    bool isOver() const override;

private:
    struct Animated {
        std::function<double()> get;
        std::function<void(double)> set;
        double start, end;
    };
    void begin();
    void write(double progress);

    ObjectPtr _target;
    double _seconds;
    tween::Ease _ease;
    std::vector<Animated> _animated;
    double _time = 0; // of the current run; below 0 while it waits
    int _runs = 0;    // those that have ended
    bool _isWaiting = false;
    bool _hasBegun = false;
    bool _isOver = false;
};

using TweenPtr = std::shared_ptr<Tween>;

}
