#pragma once

#include <httplib.h>

#include <array>
#include <chrono>
#include <poll.h>

namespace backend {

// A client's socket. A request that isn't whole in time is given up, however it trickles in.
class Connection : public httplib::Stream {
public:
    explicit Connection(socket_t socket) : _socket(socket) {}
    ~Connection() override;

    bool is_readable() const override { return _next < _end || wait(POLLIN, timeLeft()); }
    bool is_writable() const override { return wait(POLLOUT, PATIENCE); }
    ssize_t read(char* target, size_t size) override;
    ssize_t write(const char* source, size_t size) override;
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return _socket; }

private:
    using Clock = std::chrono::steady_clock;
    static constexpr std::chrono::milliseconds PATIENCE{10'000};

    std::chrono::milliseconds timeLeft() const;
    bool wait(short event, std::chrono::milliseconds time) const;

    const socket_t _socket;
    const Clock::time_point _deadline = Clock::now() + PATIENCE;
    std::array<char, 4096> _received;
    std::size_t _next = 0, _end = 0; // what of it hasn't been read yet
};

}
