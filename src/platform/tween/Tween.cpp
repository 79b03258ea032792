/*
 * Moves numbers of a target from the values found at the beginning to their ends. Every tween is
 * listed in all(), which lets a beginning tween find others on the same target and take properties
 * over from them. Beginning draws a number from begunSoFar, and a track that is taken over keeps
 * the taker's number and is written no more. Setters and callbacks may end a tween at any point,
 * hence the repeated checks of isOver.
 */
#include "platform/tween/Tween.h"

namespace tween {

namespace {

/// Never freed, because the last tweens may go after everything else.
std::vector<Tween*>& all() {
    static auto& tweens = *new std::vector<Tween*>;
    return tweens;
}

// Counted up before use, so the first tween gets 1 and 0 stays free for "not begun" and "not
// taken".
std::uint64_t begunSoFar = 0;

}

Tween::Tween(ObjectPtr target, double seconds, const Ends& ends, const Options& options)
    : _target(std::move(target)), _seconds(std::max(seconds, 0.0)), _ease(options.ease),
      _alternate(options.alternate), _onStart(options.onStart), _onUpdate(options.onUpdate),
      _index(all().size()) {
    delay = options.delay;
    runs = options.runs;
    runDelay = options.runDelay;
    onComplete = options.onComplete;
    setOwner(options.owner);
    for (const End& end : ends)
        for (Track& track : end.newTracks())
            _tracks.push_back(std::move(track));
    // Must come before the tween is listed: no destructor runs after a throw here, and the list
    // would keep a dangling pointer.
    if (!_target && !_tracks.empty()) throw Error("A tween of a property needs a target");
    all().push_back(this);
}

Tween::~Tween() {
    // The last tween moves into the freed slot and learns its new index first. This also works
    // when the last one is this tween itself.
    all().back()->_index = _index;
    all()[_index] = all().back();
    all().pop_back();
}

void Tween::killAllOf(const Object* target) {
    for (std::size_t i = 0; i < all().size(); ++i)
        if (all()[i]->_target.get() == target) all()[i]->kill();
}

void Tween::releaseDisposedTargets() {
    for (std::size_t i = 0; i < all().size(); ++i)
        if (all()[i]->_target && all()[i]->_target->disposed()) all()[i]->kill();
}

void Tween::onDispose() {
    // Whoever still holds the ended tween no longer keeps the target alive.
    _target.reset();
}

bool Tween::isAbandoned() const {
    return (_target && _target->disposed()) || Animation::isAbandoned();
}

bool Tween::actsOn(const std::function<bool(const Object&)>& isMeant) const {
    return (_target && isMeant(*_target)) || Animation::actsOn(isMeant);
}

void Tween::beginRun() {
    // Later runs keep the start values of the first.
    if (currentRun() > 0) return;
    runContained([this] { _onStart(); });
    if (!isOver()) readStart();
}

void Tween::readStart() {
    _begun = ++begunSoFar;
    // Before the starts are read: the tweens that yield write their present values, and those are
    // where this one begins.
    takeOver();
    if (isOver()) return;
    for (Track& track : _tracks)
        track.begin(*_target);
}

void Tween::takeOver() {
    if (_tracks.empty()) return;
    for (std::size_t i = 0; i < all().size(); ++i) {
        Tween& other = *all()[i];
        // Tweens that haven't begun are left alone; they will take over in their turn.
        if (&other != this && other._target == _target && other._begun && !other.isOver())
            other.yieldTo(*this);
    }
}

// If x is halfway from 0 to 100 on a linear ease, it is set to 50 here and the later tween goes on
// from 50. Properties that the later tween doesn't want keep moving.
void Tween::yieldTo(const Tween& later) {
    const auto self = shared(this); // a setter may end the tween
    for (Track& track : _tracks) {
        if (isOver()) return;
        const bool isWanted =
            std::any_of(later._tracks.begin(), later._tracks.end(), [&](const Track& wanted) {
                return wanted.property == track.property && !wanted.takenBy;
            });
        if (!isWanted || track.takenBy) continue;
        // The later one starts from where this one stands now, not from where it stood in the last frame.
        if (isRunning()) track.property.set(*_target, track.valueAt(way(share())));
        track.takenBy = later._begun;
    }
}

double Tween::share() const {
    // A tween without duration is at its end at once, which also avoids a division by zero.
    return _seconds > 0 ? std::clamp(time() / _seconds, 0.0, 1.0) : 1;
}

double Tween::way(double share) const {
    // Runs count from 0, so the second one is the first to go backwards: its share 0.25 becomes
    // 0.75 before easing.
    const bool isBackwards = _alternate && currentRun() % 2 == 1;
    if (isBackwards) share = 1 - share;
    return share == 0 || share == 1 ? share : _ease(share); // both ends are met exactly
}

void Tween::write(double share) {
    const ObjectPtr target = _target; // a setter may end the tween
    for (const Track& track : _tracks) {
        if (isOver()) return;
        if (!track.takenBy) track.property.set(*target, track.valueAt(way(share)));
    }
}

void Tween::show(double share) {
    write(share);
    if (!isOver()) runContained([&] { _onUpdate(share * _seconds, share); });
}

void Tween::writeAtOnce() {
    if (isOver()) return;
    readStart();
    write(1);
    // Without tracks, the coming frame completes the tween but doesn't write over what was set in
    // the meantime.
    _tracks.clear();
}

// A track taken by a tween of the same group is freed again, since that tween is being undone too.
// One taken by an outsider stays taken, so the outsider's value isn't disturbed.
void Tween::restore(const std::vector<std::shared_ptr<Tween>>& together) {
    for (Track& track : _tracks) {
        const bool isOurs = std::any_of(together.begin(), together.end(),
                                        [&](const auto& tween) { return tween->_begun == track.takenBy; });
        if (isOurs) track.takenBy = 0;
        if (disposed() || isAbandoned()) return;
        if (!track.takenBy) track.property.set(*_target, track.start);
    }
}

}
