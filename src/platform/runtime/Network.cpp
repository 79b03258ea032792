/*
 * Runs HTTP transfers through curl's multi interface without blocking the loop. add() checks the
 * address and enters a connection; serve() lets curl work, whose callbacks only fill that
 * connection, then report() turns what was gathered into events, and finished or cancelled
 * connections are dropped. wait() sleeps until curl has something to do, and settle() repeats
 * working and waiting for a while, leaving the telling to the next serve().
 */
#include "platform/runtime/Network.h"

#include "platform/runtime/Clock.h"
#include "platform/runtime/Device.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>

namespace runtime {

/// What has arrived for a transfer since its listeners were told last. The library's calls only write it
/// down: listeners start and cancel transfers, which the library forbids inside its calls.
struct Network::Connection {
    Connection(CURLM* all, std::shared_ptr<Transfer> wanted);
    ~Connection();

    static std::size_t onHeader(char* line, std::size_t, std::size_t size, Connection* self);
    static std::size_t onContent(char* bytes, std::size_t, std::size_t size, Connection* self);
    static int onProgress(Connection* self, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t sent);

    CURLM* transfers;
    CURL* handle = curl_easy_init();
    curl_slist* headers = nullptr;

    std::shared_ptr<Transfer> transfer;
    std::string content;
    std::vector<int> statuses;
    double progress = 0, toldProgress = 0;
    double lastSign = Clock::exactTicks();
    // Real time, which settle() compares with, apart from the Clock that idle time is measured by.
    const std::chrono::steady_clock::time_point beginning = std::chrono::steady_clock::now();
    curl_off_t bytesSent = 0;
    // hasEnded means that the result is final, isTold that the listeners know it and the
    // connection may go.
    bool isOpen = false, hasEnded = false, isTold = false;
    CURLcode result = CURLE_OK;
};

Network::Connection::Connection(CURLM* all, std::shared_ptr<Transfer> wanted)
    : transfers(all), transfer(std::move(wanted)) {
    // curl copies the address but not the body, so the transfer has to outlive the handle; the
    // shared pointer sees to that.
    const Request& request = transfer->request();
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_URL, request.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L); // a name server that doesn't answer holds nothing up
    set(CURLOPT_HEADERFUNCTION, onHeader);
    set(CURLOPT_HEADERDATA, this);
    set(CURLOPT_WRITEFUNCTION, onContent);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFOFUNCTION, onProgress);
    set(CURLOPT_XFERINFODATA, this);

    if (request.method == "GET") {
        set(CURLOPT_FOLLOWLOCATION, 1L);
        headers = curl_slist_append(headers, "Cache-Control: no-cache");
    } else {
        // Over a kept connection that breaks, the library would send it again by itself, though it may have
        // been carried out.
        set(CURLOPT_FRESH_CONNECT, 1L);
        set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
        set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
        set(CURLOPT_POSTFIELDS, request.body.data());
        headers = curl_slist_append(headers, ("Content-Type: " + request.contentType).c_str());
        // An empty value takes out the header by which curl would first ask leave to send a larger
        // body, and wait for the answer.
        headers = curl_slist_append(headers, "Expect:");
    }
    set(CURLOPT_HTTPHEADER, headers);
    curl_multi_add_handle(transfers, handle);
}

Network::Connection::~Connection() {
    // The handle leaves the set before it is freed, and the headers go last since the handle
    // points to them.
    curl_multi_remove_handle(transfers, handle);
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
}

std::size_t Network::Connection::onHeader(char* line, std::size_t, std::size_t size, Connection* self) {
    self->lastSign = Clock::exactTicks();
    long status = 0;
    // The empty line closes one block of headers. A redirect brings a block of its own, so 302 and
    // then 200 are both kept, in order.
    if (std::string_view(line, size) == "\r\n" &&
        curl_easy_getinfo(self->handle, CURLINFO_RESPONSE_CODE, &status) == CURLE_OK)
        self->statuses.push_back(static_cast<int>(status));
    return size;
}

std::size_t Network::Connection::onContent(char* bytes, std::size_t, std::size_t size, Connection* self) {
    self->lastSign = Clock::exactTicks();
    // A count other than size makes curl break off with an error. With a limit of 100 and 60 bytes
    // held, 40 more pass and 41 don't.
    if (self->content.size() + size > self->transfer->request().largestAnswer) return 0;
    self->content.append(bytes, size);
    return size;
}

int Network::Connection::onProgress(Connection* self, curl_off_t total, curl_off_t now, curl_off_t,
                                    curl_off_t sent) {
    // curl calls this even when nothing moves, so only a changed count of sent bytes is a sign of
    // life.
    if (std::exchange(self->bytesSent, sent) != sent) self->lastSign = Clock::exactTicks();
    if (total > 0) self->progress = static_cast<double>(now) / static_cast<double>(total);
    return 0;
}

Network::Network() : _transfers(curl_multi_init()) {}

Network::~Network() {
    // First, because each connection takes its handle out of the set.
    _connections.clear();
    curl_multi_cleanup(_transfers);
}

void Network::add(std::shared_ptr<Transfer> transfer) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> address(curl_url(), curl_url_cleanup);
    const std::string& text = transfer->request().address;
    if ((!text.starts_with("http://") && !text.starts_with("https://")) ||
        curl_url_set(address.get(), CURLUPART_URL, text.c_str(), CURLU_URLENCODE) != CURLUE_OK)
        throw Error("This address can't be asked: " + text.substr(0, text.find('?')));
    _connections.push_back(std::make_unique<Connection>(_transfers, std::move(transfer)));
}

void Network::perform() {
    if (!_isReachable) {
        for (const auto& connection : _connections)
            if (!std::exchange(connection->hasEnded, true)) connection->result = CURLE_COULDNT_CONNECT;
        return;
    }
    int running, waiting;
    curl_multi_perform(_transfers, &running);
    while (const CURLMsg* message = curl_multi_info_read(_transfers, &waiting)) {
        Connection* connection = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &connection);
        connection->hasEnded = true;
        connection->result = message->data.result;
    }
}

void Network::serve() {
    // Taken back even with nothing to do. After settle() the work is done already, and only its
    // findings are told.
    const bool isSettled = std::exchange(_isSettled, false);
    if (_connections.empty()) return;
    if (!isSettled) perform();
    // A listener may add transfers here, which can move the vector: hence the index, and the count
    // from before. The connections themselves stay in place.
    for (std::size_t i = 0, count = _connections.size(); i < count; ++i)
        report(*_connections[i]);
    std::erase_if(_connections, [](const auto& connection) {
        return connection->isTold || connection->transfer->disposed();
    });
}

void Network::report(Connection& connection) {
    Transfer& transfer = *connection.transfer;
    // The transfer is asked anew for each event, since a listener may dispose it between two of
    // them.
    const auto tell = [&](const char* type, Value data = {}) {
        Event event(type, false, std::move(data));
        if (!transfer.disposed()) transfer.dispatchContained(event);
    };

    if (!connection.hasEnded && Clock::exactTicks() - connection.lastSign > transfer.request().idleTimeout) {
        connection.hasEnded = true;
        connection.result = CURLE_OPERATION_TIMEDOUT;
        transfer._hasTimedOut = true;
    }
    // An answer such as 404 is complete too: curl gives an error here only when the transfer
    // itself fails.
    const bool isComplete = connection.hasEnded && connection.result == CURLE_OK;
    if (isComplete) connection.progress = 1;

    if (!connection.statuses.empty() && !std::exchange(connection.isOpen, true)) tell("open");
    for (const int status : std::exchange(connection.statuses, {})) {
        transfer._status = status;
        tell("httpStatus", status);
    }
    // Steps since the last round merge: 0.2 and then 0.5 raise one event with 0.5.
    if (std::exchange(connection.toldProgress, connection.progress) != connection.progress)
        tell("progress", connection.progress);
    if (!connection.hasEnded) return;

    connection.isTold = true;
    if (isComplete) {
        transfer._content = std::move(connection.content);
        tell("complete");
        return;
    }
    const std::string& address = transfer.request().address;
    trace(address.substr(0, address.find('?')) + ": " + curl_easy_strerror(connection.result));
    const bool isStranger = connection.result == CURLE_PEER_FAILED_VERIFICATION;
    tell("error", isStranger ? Transfer::SECURITY_ERROR : Transfer::IO_ERROR);
}

void Network::wait(double milliseconds) {
    // The fraction is cut off, so 0.9 doesn't wait at all.
    curl_multi_poll(_transfers, nullptr, 0, static_cast<int>(milliseconds), nullptr);
}

void Network::settle(double milliseconds) {
    using std::chrono::steady_clock;
    using Milliseconds = std::chrono::duration<double, std::milli>;
    const auto start = steady_clock::now();
    // The later of two ends counts. With settle(5) and a patience of 200, a request 150 ms old
    // gets 50 ms more, one 300 ms old gets 5.
    const auto isAwaited = [&](const auto& connection) {
        const auto now = steady_clock::now();
        return !connection->hasEnded && (now < start + Milliseconds(milliseconds) ||
                                         now < connection->beginning + Milliseconds(_patience));
    };
    for (perform(); std::ranges::any_of(_connections, isAwaited); perform())
        wait(1);
    _isSettled = true;
}

void Network::wake() {
    // curl keeps a wake-up that comes before the wait, which then returns at once.
    curl_multi_wakeup(_transfers);
}

}
