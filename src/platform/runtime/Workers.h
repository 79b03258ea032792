#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace runtime {

/// Threads for what takes long and touches nothing shared: decoding, unpacking, writing files.
class Workers {
public:
    Workers() = default;
    /// Waits for the work that was handed over: a file that is being written gets written.
    ~Workers();
    Workers(const Workers&) = delete;

    void add(std::function<void()> work);
    /// Returns when nothing is left to do.
    void wait();

private:
    void run();
    void doNext(std::unique_lock<std::mutex>& lock);

    std::mutex _mutex;
    std::condition_variable _changed;
    std::deque<std::function<void()>> _work;
    std::vector<std::thread> _threads;
    std::size_t _unfinished = 0;
    bool _isEnding = false;
};

}
