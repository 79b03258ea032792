#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "utils/time/ITimeService.h"
#include "utils/timing/Timekeeper.h"

/// Runs towards its end time. Cards show what is left: the end less the last tick.
struct KXGETimingCountdownVO {
    std::string id;
    double endTime = 0;
    double lastTickTime = 0;
    Callback<const KXGETimingCountdownVO&> endCallback, tickCallback;
};

/// The game's clock, in milliseconds since 1970, with all that runs by it. One object serves for the whole
/// run of the program. When the device's clock is set back, all that was set by it moves back with it, in the
/// player's save game too. Event: "tickEvent", about once a second, after the tick's callbacks and
/// countdowns.
///
/// All that sets or reads the time throws before initialize() has succeeded.
class KXGETimingService : public EventDispatcher {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::TIMING_SERVICE;
    static constexpr auto TICK_EVENT = "tickEvent";

    bool isInitialized() const { return _isInitialized; }
    /// Succeeds when one of the two sources of the time works.
    void initialize(Callback<> success = {}, Callback<> error = {});
    /// Reads the time again, with a tick.
    void update(Callback<> success = {}, Callback<> error = {});
    /// While muted the clock goes on, but nothing runs by it.
    void mute(bool muted);
    virtual double getTime() const;

    /// Calls at the first tick after each delay: once and numRepetitions times more, or for ever. After a
    /// long gap it calls once, not once for each missed time.
    void setCallback(const std::string& id, Callback<> callback, unsigned delayInSeconds,
                     int numRepetitions = -1);
    void removeCallback(const std::string& id);

    using CountdownCallback = Callback<const KXGETimingCountdownVO&>;
    void setCountdown(const std::string& id, double end, CountdownCallback endCallback = {},
                      CountdownCallback tickCallback = {});
    bool removeCountdown(const std::string& id) { return _countdowns.remove(id); }
    /// All whose ids begin so.
    void removeAllCountdown(std::string_view prefix = {});
    /// Null when there is none.
    std::shared_ptr<const KXGETimingCountdownVO> getCountdown(std::string_view id) const {
        return _countdowns[id];
    }

    void setTimeCounter(const std::string& id);
    /// Milliseconds since the counter was set; −1 for one that wasn't.
    double getTimeCounter(std::string_view id) const;
    void removeTimeCounter(const std::string& id);

    struct TimeParts {
        int days = 0, hours = 0, minutes = 0, seconds = 0;
    };
    static TimeParts timeToObject(double milliseconds);
    /// "1d 1h 1m 1s"
    static std::string timeToString(double milliseconds);
    /// The largest unit with the next smaller one: "1h 0m".
    static std::string timeToSimpleString(double milliseconds);

protected:
    void init() override;
    void onDispose() override;

    virtual std::shared_ptr<ITimeService> createTimeService() const;
    virtual std::shared_ptr<ITimeService> createTimeServiceFallback() const { return createTimeService(); }

private:
    struct RepeatedCallback {
        Callback<> callback;
        double delay, lastTriggeredTime;
        int numRepetitions;
    };
    void checkInitialized() const;
    void onTick();
    void moveBack(double milliseconds);
    void runCallbacks(double now);
    void runCountdowns(double now);

    bool _isInitialized = false;
    double _lastTick = 0;              // the time that it showed
    std::int64_t _ticksAtLastTick = 0; // when that was, by a clock that nobody sets
    std::shared_ptr<Timekeeper> _timekeeper;
    std::shared_ptr<ITimeService> _timeService, _timeServiceFallback;
    Dictionary<std::shared_ptr<RepeatedCallback>> _callbacks;
    Dictionary<std::shared_ptr<KXGETimingCountdownVO>> _countdowns;
    Dictionary<double> _counters;
};
