/*
 * Keeps each started timer with its callback in a map until the timer fires or stopWait is called,
 * whichever comes first.
 */
#include "utils/core/Utils.h"

#include <map>

namespace {

std::map<Utils::WaitPtr, Callback<>> pending;

}

Utils::WaitPtr Utils::wait(Callback<> callBack, double milliseconds) {
    // The timer's callback has to name the timer itself; a weak pointer filled in afterwards does
    // this without a cycle that would keep it alive.
    const auto holder = std::make_shared<std::weak_ptr<runtime::Timer>>();
    const auto timer = make<runtime::Timer>(milliseconds, [holder] { stopWait(holder->lock()); });
    *holder = timer;
    pending[timer] = std::move(callBack);
    timer->start();
    return timer;
}

void Utils::stopWait(const WaitPtr& wait) {
    // The entry leaves the map before its callback runs, so a second stop, or one for an ended
    // wait, does nothing.
    if (const auto ended = pending.extract(wait)) ended.mapped()();
}
