/*
 * Serves HTTP on the loopback address: folders are mounted as they are, data files are looked up
 * by name for the API's present time, and the form fields of signed posts go to the API. The
 * constructor sets everything up, and binds before it adds the configuration route, because that
 * text contains the port really taken. Each connection gets a thread of its own, carries one
 * request and ends.
 */
#include "backend/HttpServer.h"

#include "backend/Connection.h"

#include <cerrno>
#include <condition_variable>
#include <iostream>
#include <sys/socket.h>
#include <thread>

namespace backend {
namespace {

constexpr auto HOST = "127.0.0.1";
constexpr std::size_t LARGEST_REQUEST = 4 << 20;
constexpr int MOST_CONNECTIONS = 512;
constexpr auto JSON = "application/json; charset=utf-8";

// A thread for each request, so that a client that stalls holds up nobody else.
class ConnectionThreads : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> connection) override {
        std::unique_lock lock(_mutex);
        // Holds up the accepting thread while 512 connections are open; further clients wait in
        // the socket's queue.
        _changed.wait(lock, [this] { return _open < MOST_CONNECTIONS; });
        // A thread that ends wakes this up early. The time limit is for when none is open, as
        // nobody would call then.
        while (!start(connection))
            _changed.wait_for(lock, std::chrono::milliseconds(100));
        // The new thread may be done already, but it needs the mutex held here to count down, so
        // the count can't fall below 0.
        ++_open;
    }

    void shutdown() override {
        std::unique_lock lock(_mutex);
        // Detached threads can't be joined, so the count has to tell when the last one is through
        // with this object.
        _changed.wait(lock, [this] { return _open == 0; });
    }

private:
    // False while the system has no room for another thread.
    bool start(const std::function<void()>& connection) {
        try {
            std::thread([this, connection] {
                connection();
                const std::lock_guard ended(_mutex);
                --_open;
                // Called with the mutex still held: shutdown() can't return, and the queue can't
                // be destroyed, while _changed is in use here.
                _changed.notify_all();
            }).detach();
            return true;
        } catch (const std::system_error&) {
            return false;
        }
    }

    std::mutex _mutex;
    std::condition_variable _changed;
    int _open = 0;
};

std::string field(const httplib::Params& form, const std::string& name) {
    const auto found = form.find(name);
    return found == form.end() ? std::string() : found->second;
}

}

HttpServer::HttpServer(Api& api, const DataFiles& files, const std::filesystem::path& folder, int port)
    : _api(api), _files(files) {
    // The library owns the queue and deletes it after shutdown().
    new_task_queue = [] { return new ConnectionThreads; };
    set_tcp_nodelay(true);
    set_socket_options([](socket_t socket) { // the library's own would let two programs share a port
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    set_payload_max_length(LARGEST_REQUEST);
    set_exception_handler(
        [](const httplib::Request&, httplib::Response& response, std::exception_ptr thrown) {
            response.status = 500;
            try {
                std::rethrow_exception(thrown);
            } catch (const std::exception& error) {
                std::cerr << "a request failed: " << error.what() << std::endl;
            }
        });

    for (const std::string name : {"assets", "events", "fallback"})
        set_mount_point("/" + name, folder / name);
    Get("/data/.*", [this](const auto& request, auto& response) { answerFile(request, response); });
    Post("/api/vesparonkx/v1/", [this](const auto& request, auto& response, const auto& read) {
        answerSigned(request, response, read);
    });

    bind(port);
    Get("/config_1_3_2.json",
        [text = files.configuration("http://" + std::string(HOST) + ":" + std::to_string(_port))](
            const auto&, auto& response) { response.set_content(text, JSON); });
}

void HttpServer::bind(int port) {
    // One call gives a port or a negative number, the other only success; both end up as a port or
    // -1.
    _port = port == 0 ? bind_to_any_port(HOST) : bind_to_port(HOST, port) ? port : -1;
    if (_port < 0) throw std::system_error(errno, std::generic_category(), "port " + std::to_string(port));
    ::listen(svr_sock_, MOST_CONNECTIONS); // the library lets no more than five connections wait
}

bool HttpServer::process_and_close_socket(socket_t socket) {
    Connection connection(socket);
    bool isClosed = false;
    // With true the library closes after one answer, so a client that is idle between requests
    // takes none of the 512 places.
    return process_request(connection, true, isClosed, nullptr);
}

void HttpServer::answerFile(const httplib::Request& request, httplib::Response& response) const {
    const std::string name =
        request.path.substr(request.path.rfind('/') + 1); // whatever the version before it
    if (const auto text = _files.find(name, _api.now()))
        response.set_content(*text, JSON);
    else
        response.status = 404;
}

// The body is read here because the library itself takes only short forms.
void HttpServer::answerSigned(const httplib::Request& request, httplib::Response& response,
                              const httplib::ContentReader& read) {
    std::string body;
    // Returning false ends the reading, so the body outgrows the limit by one piece at most.
    const bool isWhole = !request.is_multipart_form_data() && read([&](const char* data, std::size_t size) {
        body.append(data, size);
        return body.size() <= LARGEST_REQUEST;
    });
    if (!isWhole) {
        // Either the library has noticed the size itself and set 413, or the receiver above has
        // stopped. Other failed reads are the client's mistake: 400.
        const bool isTooLarge = response.status == 413 || body.size() > LARGEST_REQUEST;
        response.status = isTooLarge ? 413 : 400;
        return;
    }
    httplib::Params form;
    httplib::detail::parse_query_text(body, form);
    // A field that wasn't sent reaches the API as an empty text; no answer from there becomes 401.
    if (const auto answer =
            _api.answer(field(form, "data"), field(form, "hash"), field(form, "access_token")))
        response.set_content(*answer, JSON);
    else
        response.status = 401;
}

}
