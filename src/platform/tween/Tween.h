#pragma once

#include "platform/tween/Animation.h"
#include "platform/tween/Easing.h"
#include "platform/tween/End.h"

namespace tween {

struct Options {
    double delay = 0;
    Ease ease = "quadOut";
    int runs = 1; // 0: without end
    double runDelay = 0;
    bool alternate = false;                 // every second run plays backwards
    Callback<> onStart = {};                // after the delay; may still set the start values
    Callback<double, double> onUpdate = {}; // every frame: seconds and share of the run's time
    Callback<> onComplete = {};             // after the last run
    const Object* owner = nullptr;          // ends the tween silently when it is disposed
};

/// Takes numbers of its target to their ends. A later tween of the same number has it for good from the
/// moment at which it begins.
class Tween : public Animation {
public:
    /// Without a target it fills time.
    Tween(ObjectPtr target, double seconds, const Ends& ends, const Options& options = {});
    ~Tween() override;

    double length() const override { return _seconds; }

    static void killAllOf(const Object* target);
    static void releaseDisposedTargets();

    /// For a tween that takes no time: changes the values now, and completes with the next frame.
    void writeAtOnce();

protected:
    void onDispose() override;
    void beginRun() override;
    void showRun() override { show(share()); }
    void endRun() override { show(1); }
    bool isAbandoned() const override;
    bool actsOn(const std::function<bool(const Object&)>& isMeant) const override;

private:
    friend class Timeline;

    void readStart();
    void takeOver();
    void yieldTo(const Tween& later);
    /// Of the run's time.
    double share() const;
    double way(double share) const;
    void write(double share);
    void show(double share);
    /// Writes the start values, save those that others than these tweens have taken over.
    void restore(const std::vector<std::shared_ptr<Tween>>& together);

    ObjectPtr _target;
    double _seconds;
    std::vector<Track> _tracks;
    Ease _ease;
    bool _alternate;
    Callback<> _onStart;
    Callback<double, double> _onUpdate;
    std::uint64_t _begun = 0; // counts up from tween to tween; 0 until the start values are read
    std::size_t _index;       // among all tweens
};

}
