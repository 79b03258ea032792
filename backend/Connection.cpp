/*
 * Lets the HTTP library read and write a client's socket, with reads going through a small buffer.
 * One deadline, set at construction, holds for all reads together, while each write waits anew.
 */
#include "backend/Connection.h"

#include <algorithm>
#include <sys/socket.h>
#include <unistd.h>

namespace backend {

Connection::~Connection() {
    shutdown(_socket, SHUT_RDWR);
    close(_socket);
}

std::chrono::milliseconds Connection::timeLeft() const {
    const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(_deadline - Clock::now());
    // Kept from going below zero, since poll() would wait without end.
    return std::max(left, std::chrono::milliseconds(0));
}

bool Connection::wait(short event, std::chrono::milliseconds time) const {
    pollfd state{_socket, event, 0};
    return poll(&state, 1, static_cast<int>(time.count())) > 0;
}

ssize_t Connection::read(char* target, size_t size) {
    if (_next == _end) {
        // With no time left, poll() would still report bytes that have arrived, so the deadline
        // needs its own check.
        if (timeLeft().count() == 0 || !is_readable()) return -1;
        const ssize_t received = recv(_socket, _received.data(), _received.size(), 0);
        if (received <= 0) return received;
        _next = 0;
        _end = static_cast<std::size_t>(received);
    }
    const std::size_t taken = std::min(size, _end - _next);
    std::copy_n(_received.data() + _next, taken, target);
    _next += taken;
    return static_cast<ssize_t>(taken);
}

ssize_t Connection::write(const char* source, size_t size) {
    return is_writable() ? send(_socket, source, size, MSG_NOSIGNAL) : -1;
}

}
