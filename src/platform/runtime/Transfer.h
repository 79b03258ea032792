#pragma once

#include "platform/core/Core.h"

namespace runtime {

struct Request {
    std::string address; // http, https, "app:/…" or "app-storage:/…"
    std::string method = "GET";
    std::string body = {};
    std::string contentType = {};
    double idleTimeout = 30'000; // milliseconds without a single byte
};

/// The fields of a form as a request's body.
std::string encodeForm(const std::vector<std::pair<std::string, std::string>>& fields);

/// One request and its answer. Runs on its own until it has reported, and never ends inside start().
/// Events: "open"; "httpStatus" (data: the number, perhaps several times); "progress" (data: 0 to 1); then
/// one of "complete" (the answer stands in content(), whatever the status) or "error" (data: "ioError",
/// "securityError" or another kind).
class Transfer : public EventDispatcher {
public:
    explicit Transfer(Request request);
    ~Transfer() override;

    /// Throws an Error for an address that can't be asked.
    void start();
    /// Drops the content and sends nothing more.
    void cancel() { dispose(); }

    const Request& request() const { return _request; }
    /// 0 before the first status.
    int status() const { return _status; }
    const std::string& content() const { return _content; }
    std::string takeContent() { return std::move(_content); }

protected:
    void onDispose() override;

private:
    friend class Network;
    void receive(std::string_view bytes);
    void finish(const std::string& errorKind);

    Request _request;
    int _status = 0;
    std::string _content;
};

}
