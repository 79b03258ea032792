/*
 * Drives everything timed in the game from one timekeeper, which is set from a main source of the
 * time or a fallback. Each change of the timekeeper leads to onTick(), which first corrects for a
 * clock that was set back, then runs the due callbacks, then the countdowns, and last sends the
 * tick event. Callbacks, countdowns and counters are kept by id and hold absolute times, so a
 * correction must shift them all together. initialize() has to succeed before a time can be read
 * or set.
 */
#include "engine/models/timing/KXGETimingService.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/lattice/Layer.h"
#include "platform/runtime/Clock.h"
#include "utils/time/RuntimeNativeDateService.h"

namespace {

constexpr double ROUNDING = 1000; // milliseconds by which two clocks may differ without anybody setting one

}

void KXGETimingService::init() {
    _timekeeper = make<Timekeeper>();
    _timeService = createTimeService();
    _timeServiceFallback = createTimeServiceFallback();
    mute(false);
}

std::shared_ptr<ITimeService> KXGETimingService::createTimeService() const {
    return make<RuntimeNativeDateService>();
}

void KXGETimingService::initialize(Callback<> success, Callback<> error) {
    if (_isInitialized) throw Error("Class is already initialized!");
    struct Answers {
        int missing = 2;
        bool hasSuccess = false;
    };
    // Shared by the answers of both sources, which may come in either order and after this method
    // has returned.
    const auto answers = std::make_shared<Answers>();
    const auto answer = [this, answers, success, error](bool works) {
        answers->hasSuccess |= works;
        // Waits for the second source even if the first one worked, so that success or error is
        // called once, after both have answered.
        if (--answers->missing > 0) return;
        if (!answers->hasSuccess) return error();
        // Set before the clock starts, because whatever a tick runs may call getTime(), which
        // throws until then.
        _isInitialized = true;
        _timekeeper->setValue(_timeService->getTimeLastUpdate());
        _timekeeper->startTicking();
        success();
    };
    for (const auto& service : {_timeService, _timeServiceFallback}) {
        const auto fail = [answer] { answer(false); };
        service->initialize([service, answer, fail] { service->update([answer] { answer(true); }, fail); },
                            fail);
    }
}

void KXGETimingService::update(Callback<> success, Callback<> error) {
    checkInitialized();
    const auto take = [this, success](const std::shared_ptr<ITimeService>& from,
                                      const std::shared_ptr<ITimeService>& other) {
        return [this, success, from, other] {
            _timekeeper->setValue(from->getTimeLastUpdate());
            // Hands the new time to the source that wasn't read, so that both continue from the
            // same moment.
            other->setUpdateTime(from->getTimeLastUpdate());
            success();
        };
    };
    // The fallback is asked only after the main source fails, and error is called only if both do.
    _timeService->update(take(_timeService, _timeServiceFallback), [this, take, error] {
        _timeServiceFallback->update(take(_timeServiceFallback, _timeService), error);
    });
}

void KXGETimingService::checkInitialized() const {
    if (!_isInitialized) throw Error("Class must be initialized first!");
}

double KXGETimingService::getTime() const {
    checkInitialized();
    return _timekeeper->getValue();
}

// While muted, _lastTick and _ticksAtLastTick stand still together, so the first tick afterwards
// still measures the whole gap correctly.
void KXGETimingService::mute(bool muted) {
    if (muted)
        _timekeeper->removeEventListener(Timekeeper::CHANGE, this, &KXGETimingService::onTick);
    else
        _timekeeper->addEventListener(Timekeeper::CHANGE, this, &KXGETimingService::onTick);
}

void KXGETimingService::onTick() {
    const double now = _timekeeper->getValue();
    const std::int64_t ticks = runtime::Clock::ticks();
    // Since the last tick the player may have been away for longer than the clock was set back.
    const double expected = _lastTick + static_cast<double>(ticks - _ticksAtLastTick);
    // Must come before the callbacks and countdowns, which compare their stored times with now. If
    // the last tick showed 100000 and 1000 ms have passed, 101000 is expected; a clock at 41000
    // moves everything back by 60000.
    if (now < expected - ROUNDING) moveBack(expected - now);
    _lastTick = now;
    _ticksAtLastTick = ticks;
    runCallbacks(now);
    runCountdowns(now);
    const auto layer = lattice::Layer::current();
    // Listeners hear of the tick only while a started layer is there; the callbacks and countdowns
    // above run without one too.
    if (layer && layer->isStarted()) dispatchEvent(TICK_EVENT);
}

void KXGETimingService::moveBack(double milliseconds) {
    // Shifting by the same amount keeps the time already waited: 101000 less 95000 is 6000, and so
    // is 41000 less 35000.
    for (const auto& [id, record] : _callbacks)
        record->lastTriggeredTime -= milliseconds;
    for (const auto& [id, record] : _countdowns)
        record->endTime -= milliseconds;
    // The counters are plain numbers and must be written back, so this walks a copy. The records
    // above are shared and change in place.
    for (const auto& [id, start] : Dictionary(_counters))
        _counters.set(id, start - milliseconds);
    if (const auto savegames = findModel<KXGESavegameModel>()) savegames->moveClocksBack(milliseconds);
}

// Both walk a copy: what is called may set and remove others, also under its own id.
void KXGETimingService::runCallbacks(double now) {
    for (const auto& [id, record] : Dictionary(_callbacks)) {
        // An earlier callback of this same walk may have removed or replaced the record; the copy
        // still holds the old one, which must not run.
        if (_callbacks[id] != record || now < record->lastTriggeredTime + record->delay) continue;
        // Counts the next delay from now, not from the missed time: with a delay of 10 s and a
        // tick only after 35 s, the next call is due at 45 s.
        record->lastTriggeredTime = now;
        // A count of 2 goes to 1, 0 and then -1, which makes three calls. The record goes before
        // its last call, so the callback can set a new one under the same id.
        if (record->numRepetitions > -1 && --record->numRepetitions < 0) _callbacks.remove(id);
        record->callback();
    }
}

void KXGETimingService::runCountdowns(double now) {
    for (const auto& [id, record] : Dictionary(_countdowns)) {
        if (_countdowns[id] != record) continue;
        // Set before the call, so that the tick callback can work out what is left from the record
        // alone.
        record->lastTickTime = now;
        record->tickCallback(*record);
        // Looks again, because the tick callback may have removed or replaced the countdown, and
        // then its end must not be reported.
        if (now < record->endTime || _countdowns[id] != record) continue;
        _countdowns.remove(id);
        record->endCallback(*record);
    }
}

void KXGETimingService::setCallback(const std::string& id, Callback<> callback, unsigned delayInSeconds,
                                    int numRepetitions) {
    _callbacks.set(id, std::make_shared<RepeatedCallback>(RepeatedCallback{
                           std::move(callback), delayInSeconds * 1000.0, getTime(), numRepetitions}));
}

void KXGETimingService::removeCallback(const std::string& id) {
    checkInitialized();
    _callbacks.remove(id);
}

void KXGETimingService::setCountdown(const std::string& id, double end, CountdownCallback endCallback,
                                     CountdownCallback tickCallback) {
    _countdowns.set(id, std::make_shared<KXGETimingCountdownVO>(KXGETimingCountdownVO{
                            id, end, getTime(), std::move(endCallback), std::move(tickCallback)}));
}

void KXGETimingService::removeAllCountdown(std::string_view prefix) {
    for (const auto& [id, record] : Dictionary(_countdowns))
        if (id.starts_with(prefix)) _countdowns.remove(id);
}

void KXGETimingService::setTimeCounter(const std::string& id) {
    _counters.set(id, getTime());
}

double KXGETimingService::getTimeCounter(std::string_view id) const {
    const double now = getTime();
    return _counters.has(id) ? now - _counters[id] : -1;
}

void KXGETimingService::removeTimeCounter(const std::string& id) {
    checkInitialized();
    _counters.remove(id);
}

KXGETimingService::TimeParts KXGETimingService::timeToObject(double milliseconds) {
    // Whole seconds, rounded down, and zero for a time already past. 93784000 ms are 93784 s,
    // which gives 1 day, 2 hours, 3 minutes and 4 seconds.
    const auto seconds = static_cast<std::int64_t>(std::max(0.0, milliseconds) / 1000);
    return {static_cast<int>(seconds / 86'400), static_cast<int>(seconds / 3600 % 24),
            static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60)};
}

std::string KXGETimingService::timeToString(double milliseconds) {
    const auto [days, hours, minutes, seconds] = timeToObject(milliseconds);
    return format("%dd %dh %dm %ds", days, hours, minutes, seconds);
}

std::string KXGETimingService::timeToSimpleString(double milliseconds) {
    const auto [days, hours, minutes, seconds] = timeToObject(milliseconds);
    return days      ? format("%dd %dh", days, hours)
           : hours   ? format("%dh %dm", hours, minutes)
           : minutes ? format("%dm %ds", minutes, seconds)
                     : format("%ds", seconds);
}

void KXGETimingService::onDispose() {
    _timekeeper->dispose();
    EventDispatcher::onDispose();
}
