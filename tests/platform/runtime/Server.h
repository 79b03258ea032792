/*
 * A small TCP server on the local machine for testing clients against odd endings of a connection.
 * The constructor binds, listens and fills in `url` before it starts the thread, so a client can
 * connect as soon as the object exists. The thread serves one connection at a time, and the
 * destructor wakes and joins it.
 */
#pragma once

#include <atomic>
#include <string>
#include <thread>

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

/// Answers each connection with the same bytes; then it hangs up, keeps silent or waits for a second request
/// and hangs up on that.
class Server {
public:
    enum class End { HANGS_UP, STALLS, REPEATS, KEEPS };
    Server(std::string answer, End end) : _answer(std::move(answer)), _end(end) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 8);
        // The port was left at 0, so the system has picked one, and this reads it back.
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
        _thread = std::thread([this] { serve(); });
    }
    ~Server() {
        // Shutting both sockets down ends a blocked accept, recv or poll; without that, join()
        // could wait forever.
        shutdown(_socket, SHUT_RDWR);
        shutdown(_client, SHUT_RDWR);
        _thread.join();
        close(_socket);
    }
    std::string url, request;
    std::atomic<int> requests = 0;

private:
    void serve() {
        for (int client; (client = accept(_socket, nullptr, nullptr)) >= 0;) {
            _client = client;
            char bytes[4096];
            request.assign(
                bytes, static_cast<std::size_t>(std::max<ssize_t>(0, recv(client, bytes, sizeof bytes, 0))));
            ++requests;
            send(client, _answer.data(), _answer.size(), MSG_NOSIGNAL);
            if (_end == End::REPEATS)
                while (send(client, bytes, sizeof bytes, MSG_NOSIGNAL) > 0) {
                }
            if (_end == End::STALLS) recv(client, bytes, 1, 0); // until the client hangs up
            if (_end == End::KEEPS) {
                // Also watches the listening socket, so a new connection or the destructor ends
                // the wait too.
                pollfd next[]{{client, POLLIN, 0}, {_socket, POLLIN, 0}};
                poll(next, 2, -1);
                // Adds one only if bytes are there, without blocking when something else ended the
                // wait.
                requests += recv(client, bytes, sizeof bytes, MSG_DONTWAIT) > 0;
            }
            close(client);
        }
    }
    int _socket = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    std::atomic<int> _client = -1;
    std::string _answer;
    End _end;
    std::thread _thread;
};
