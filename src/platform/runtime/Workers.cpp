/*
 * Runs work on up to four threads, started only as the work needs them. One mutex guards the queue
 * and the counts; one condition wakes both idle threads and wait().
 */
#include "platform/runtime/Workers.h"

namespace runtime {

namespace {

constexpr std::size_t MOST_THREADS = 4;

}

Workers::~Workers() {
    {
        const std::lock_guard lock(_mutex);
        _isEnding = true;
    }
    _changed.notify_all();
    for (std::thread& thread : _threads)
        thread.join();
}

void Workers::add(std::function<void()> work) {
    std::unique_lock lock(_mutex);
    _work.push_back(std::move(work));
    ++_unfinished;
    try {
        if (_threads.size() < std::min(_unfinished, MOST_THREADS)) _threads.emplace_back([this] { run(); });
    } catch (const std::system_error&) { // it has no room for another thread: those that run do the work
        // Without a single thread the caller does the work itself, before add() returns.
        if (_threads.empty()) return doNext(lock);
    }
    _changed.notify_all();
}

void Workers::wait() {
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [this] { return _unfinished == 0; });
}

void Workers::run() {
    std::unique_lock lock(_mutex);
    while (true) {
        _changed.wait(lock, [this] { return _isEnding || !_work.empty(); });
        // Reached with an empty queue only when ending, so queued work is still done first.
        if (_work.empty()) return;
        doNext(lock);
    }
}

void Workers::doNext(std::unique_lock<std::mutex>& lock) {
    const auto work = std::move(_work.front());
    _work.pop_front();
    lock.unlock();
    work();
    lock.lock();
    // Counted down after the work has run, so wait() covers running work too.
    --_unfinished;
    _changed.notify_all();
}

}
