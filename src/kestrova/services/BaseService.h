#pragma once

#include "kestrova/request/ServiceRequest.h"

/// One section of the back end, with a method for each of its actions.
class BaseService : public Object {
public:
    /// The client, where it's given, tells of new sessions.
    BaseService(ServiceRequestPtr serviceRequest, std::string controller,
                std::weak_ptr<EventDispatcher> client = {})
        : _serviceRequest(std::move(serviceRequest)), _controller(std::move(controller)),
          _client(std::move(client)) {}

protected:
    /// When the answer opens a session, it is in force before the handler runs. An answer that comes when the
    /// session of its request has ended reaches nobody.
    void makeRequest(const std::string& action, const Value& params, Callback<Response> handler,
                     const Value& outParams = {});
    /// Gives what the answer holds under "success", or the refusal.
    void ask(const std::string& action, const Value& params, Callback<Value> onSuccess,
             Callback<Response> onError, const Value& outParams = {});
    /// For callers that want to know the code alone.
    static Callback<Response> codeTo(Callback<std::string> onError) {
        return [onError](const Response& refusal) { onError(refusal.errorCode); };
    }

    ServiceRequestPtr _serviceRequest;

private:
    void authenticate(const Response& response);

    std::string _controller;
    std::weak_ptr<EventDispatcher> _client;
};
