#pragma once

#include "platform/tween/Place.h"
#include "platform/tween/Tween.h"

namespace tween {

/// Tweens, calls and other timelines, each at its moment:
///
///     auto entry = make<tween::Timeline>();
///     entry->pause();
///     entry->add(tween::to(title, 0.3, {{ALPHA, 1}}));
///     entry->add(tween::to(list, 1, {{X, 0}}, {.ease = "strongOut"}), "-=0.1");
///     entry->call(guard(this, [this] { playSound(); }), 0.5);
///
/// It starts with the next frame unless it is paused, and takes children while it plays too. It completes
/// when everything in it has ended.
class Timeline : public Animation {
public:
    ~Timeline() override;

    double length() const override;

    void add(const AnimationPtr& child, const Place& place = "+=0") { add(std::vector{child}, place); }
    /// All begin together.
    void add(const std::vector<AnimationPtr>& children, const Place& place = "+=0");
    void call(Callback<> function, const Place& place = "+=0");
    /// Changes values at a moment.
    void set(const ObjectPtr& target, const Ends& values, const Place& place = "+=0");
    /// An empty span.
    void wait(double seconds, const Place& place = "+=0");
    /// Ends a child. The others keep their places.
    void remove(const AnimationPtr& child);

    /// Back to the values that its tweens found, without callbacks, and stopped.
    void rewind();
    /// The same, but it plays again.
    void restart();
    /// Forward only. What is passed over happens, in its order and each once.
    void jumpTo(double seconds);
    void finish() { jumpTo(length()); }

protected:
    void init() override;
    void onDispose() override;

    void beginRun() override;
    void showRun() override;
    void admitInside() override;
    double untilNextInside() const override;
    bool isBusyInside() const override;
    void passInside(double seconds) override;
    void meetInside(Change change, double within) override;
    bool actsOn(const std::function<bool(const Object&)>& isMeant) const override;

    /// A frame, or a jump.
    void advance(double seconds);

private:
    friend class Root;

    /// For what may call back.
    template <class Function>
    void forEach(Function function);
    void restoreTargets();
    void collectBegun(std::vector<std::shared_ptr<Tween>>& tweens) const;

    std::vector<AnimationPtr> _children;
};

using TimelinePtr = std::shared_ptr<Timeline>;

}
