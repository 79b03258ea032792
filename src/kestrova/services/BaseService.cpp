/*
 * Carries a section's requests to the back end and sorts the answers. ask() builds on
 * makeRequest(), which looks into each answer for an access token before the caller's handler sees
 * it. The token goes into the service request that this section was given.
 */
#include "kestrova/services/BaseService.h"

#include "kestrova/event/KestrovaEvent.h"

void BaseService::makeRequest(const std::string& action, const Value& params, Callback<Response> handler,
                              const Value& outParams) {
    // The lambda holds the service itself, so one that its owner has let go of lives until the
    // answer is handled.
    _serviceRequest->load(_controller, action,
                          guard(_serviceRequest,
                                [=, self = shared(this)](const Response& response) {
                                    self->authenticate(response);
                                    handler(response);
                                }),
                          params, outParams);
}

void BaseService::ask(const std::string& action, const Value& params, Callback<Value> onSuccess,
                      Callback<Response> onError, const Value& outParams) {
    makeRequest(
        action, params,
        [=](const Response& response) {
            response.success ? onSuccess(response.rawData["success"]) : onError(response);
        },
        outParams);
}

void BaseService::authenticate(const Response& response) {
    const Value& token = response.rawData["success"]["accessToken"];
    if (!token.isText()) return;
    // Stored before the event goes out, so that a listener can already ask under the new session.
    _serviceRequest->authToken = token.text();
    if (const auto client = _client.lock()) client->dispatchEvent(KestrovaEvent::AUTHENTICATED, false, token);
}
