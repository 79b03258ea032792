#pragma once

#include "platform/runtime/Transfer.h"

#include <memory>
#include <vector>

namespace runtime {

/// Runs the transfers on the main thread: the loop waits here, and goes on when something arrives.
class Network {
public:
    Network();
    ~Network();
    Network(const Network&) = delete;

    void add(std::shared_ptr<Transfer> transfer);
    /// Tells the transfers' listeners what has arrived.
    void serve();
    /// Returns early when bytes arrive or wake() is called.
    void wait(double milliseconds);
    /// Gives open transfers this much real time to end; serve() then tells of those that have.
    void settle(double milliseconds);
    /// From now on settle() waits at least so long for each answer, counted from its request.
    void setPatience(double milliseconds) { _patience = milliseconds; }
    /// May be called from any thread.
    void wake();
    /// False lets everything fail, as on a device that has lost its network.
    void setReachable(bool isReachable) { _isReachable = isReachable; }
    bool isReachable() const { return _isReachable; }

private:
    struct Connection;
    void perform();
    void report(Connection& connection);

    bool _isReachable = true, _isSettled = false;
    double _patience = 0;
    void* _transfers; // the library's own set
    std::vector<std::unique_ptr<Connection>> _connections;
};

}
