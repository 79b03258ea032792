#pragma once

#include "platform/core/Core.h"

namespace runtime {

struct Request {
    std::string address; // http, https, "app:/…" or "app-storage:/…"
    std::string method = "GET";
    std::string body = {};
    std::string contentType = {};
    double idleTimeout = 30'000;         // milliseconds without a single byte
    std::size_t largestAnswer = 1 << 28; // an answer without an end is an error too
};

/// The fields of a form as a request's body.
std::string encodeForm(const std::vector<std::pair<std::string, std::string>>& fields);

/// One request and its answer. Runs on its own until it has reported, and never ends inside start().
/// Events: "open"; "httpStatus" (data: the number, perhaps several times); "progress" (data: 0 to 1); then
/// "complete" (the answer stands in content(), whatever the status) or "error" (data: one of the kinds
/// below).
class Transfer : public EventDispatcher {
public:
    static constexpr const char* IO_ERROR = "ioError";
    static constexpr const char* SECURITY_ERROR = "securityError"; // the server isn't who it says it is

    explicit Transfer(Request request) : _request(std::move(request)) {}

    /// Throws an Error for an address that can't be asked.
    void start();
    /// Drops the content and sends nothing more.
    void cancel() { dispose(); }

    const Request& request() const { return _request; }
    /// 0 before the first status, and for files.
    int status() const { return _status; }
    /// True when the error was that nothing came for too long.
    bool hasTimedOut() const { return _hasTimedOut; }
    const std::string& content() const { return _content; }
    std::string takeContent() { return std::move(_content); }

protected:
    void onDispose() override;

private:
    friend class Network;
    void readFile();

    Request _request;
    int _status = 0;
    bool _hasTimedOut = false;
    std::string _content;
};

}
