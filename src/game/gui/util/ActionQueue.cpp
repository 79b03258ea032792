/*
 * Each finished step starts the next, while immediate ones let the queue run on and are only
 * counted.
 */
#include "game/gui/util/ActionQueue.h"

void ActionQueue::execute(Callback<> onComplete) {
    _onComplete = std::move(onComplete);
    _totalActions = _pending.size();
    _completedActions = 0;
    executeNext();
}

void ActionQueue::executeNext() {
    if (_pending.empty()) return reportEnd();
    const ActionElement next = std::move(_pending.front());
    _pending.pop_front();
    if (next.inmediate) executeNext();
    next.call([self = shared(this), isInmediate = next.inmediate] {
        ++self->_completedActions;
        isInmediate ? self->reportEnd() : self->executeNext();
    });
}

void ActionQueue::reportEnd() {
    // The queue may be empty while steps still run, so the end is reported only when the counts
    // match.
    if (_completedActions == _totalActions) _onComplete();
}
