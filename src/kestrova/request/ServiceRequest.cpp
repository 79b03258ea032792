/*
 * Turns a call into a signed form, posts it and reads the answer into a Response. load() builds
 * the form and wraps the caller's handler, so that the end of loading is announced first. send()
 * picks the address and may run again with the same form on the fallback one. The token and texts
 * are read while the form is built, so later changes don't reach a request under way.
 */
#include "kestrova/request/ServiceRequest.h"

#include "kestrova/ErrorCode.h"
#include "platform/core/Json.h"
#include "platform/runtime/Hashes.h"
#include "platform/runtime/Transfer.h"

namespace {

constexpr int HTTP_STATUS_OK = 200;
constexpr int HTTP_STATUS_UNAUTHORIZED = 401;
constexpr double IDLE_TIMEOUT = 25'000; // milliseconds

Response failure(const std::string& code) {
    return {.errorCode = code};
}

Response readAnswer(const runtime::Transfer& transfer) {
    const bool isUnauthorized = transfer.status() == HTTP_STATUS_UNAUTHORIZED;
    if (transfer.content().empty())
        return failure(isUnauthorized ? ErrorCode::HTTP_UNAUTHORIZED : ErrorCode::TRANSFER_ERROR);

    Value answer;
    try {
        answer = parseJson(transfer.content());
    } catch (const Error&) {
        return {.errorCode = ErrorCode::INVALID_JSON, .errorMessage = "Invalid JSON"};
    }
    // Looked at before the status, so a refusal keeps its own code whatever status it came with. A
    // numeric code 205 becomes the text "205"; a missing one becomes "1", which isRefusal()
    // doesn't count as a refusal.
    if (const Value& error = answer["error"]; isTrue(error)) {
        Response refusal =
            failure(error["code"].isNone() ? ErrorCode::TRANSFER_ERROR : toText(error["code"]));
        if (error["desc"].isText()) refusal.errorMessage = error["desc"].text();
        refusal.savegame = answer["savegame"];
        return refusal;
    }
    // Without an error, the answer still needs status 200 and a table: a bare 7 ends as "1".
    if (transfer.status() != HTTP_STATUS_OK || !answer.isTable()) return failure(ErrorCode::TRANSFER_ERROR);
    return {.success = true, .rawData = answer};
}

}

void ServiceRequest::load(const std::string& section, const std::string& action, Callback<Response> handler,
                          const Value& data, const Value& outParams) {
    dispatchEvent(ON_LOADING);
    send(signedForm(section, action, data, outParams), [=, self = shared(this)](const Response& response) {
        if (!response.success) trace(section + "/" + action + " failed: " + response.errorCode);
        self->dispatchEvent(ON_LOADING_COMPLETE);
        handler(response);
    });
}

std::string ServiceRequest::signedForm(const std::string& section, const std::string& action,
                                       const Value& data, const Value& outParams) const {
    // A copy keeps the caller's table unchanged. The three fields set next replace entries of the
    // same name in it.
    const auto params = data.isTable() ? std::make_shared<Table>(*data.table()) : std::make_shared<Table>();
    params->set("client", client);
    params->set("version", toValue(version));
    params->set("lang", toValue(lang));
    const Value request = Value::newTable({{"controller", section}, {"action", action}, {"params", params}});
    if (!authToken.empty()) request.table()->set("accessToken", authToken);

    std::vector<std::pair<std::string, std::string>> fields;
    outParams.forEach(
        [&](const std::string& name, const Value& value) { fields.emplace_back(name, toText(value)); });
    fields.emplace_back("data", runtime::base64(writeJson(request)));
    // The signed text has no separators: "users", "me" and token "t1" give "usersmet1".
    fields.emplace_back("hash", runtime::hmacSha256(_privateKey, section + action + authToken));
    return runtime::encodeForm(fields);
}

void ServiceRequest::send(const std::string& form, const Callback<Response>& handler) {
    if (connectionChecker && !connectionChecker()) return handler(failure(ErrorCode::CONNECTION_ERROR));

    // Remembers which address this transfer uses. If two requests fail on the first address, the
    // second still gets its own retry although the first has already switched the mode.
    const bool isFallback = _isFallbackMode;
    const auto transfer = make<runtime::Transfer>(runtime::Request{
        .address = (isFallback ? fallbackApiURL : apiURL) + "/api/" + _publicKey + "/" + _versionURL + "/",
        .method = "POST",
        .body = form,
        .contentType = "application/x-www-form-urlencoded",
        .idleTimeout = IDLE_TIMEOUT});
    // The listeners hold a plain pointer, since a shared one inside the transfer's own listeners
    // would keep it alive for good.
    auto* const sent = transfer.get();
    transfer->addEventListener("complete", sent, [handler, sent] { handler(readAnswer(*sent)); });
    transfer->addEventListener("error", sent, [=, self = shared(this)](Event& event) {
        // Only a transfer that got no status at all is repeated, and just once, as the second
        // attempt runs with isFallback set.
        const bool isUnreachable = event.data.text() == runtime::Transfer::IO_ERROR && sent->status() == 0;
        if (!isUnreachable || isFallback || self->fallbackApiURL.empty()) return handler(readAnswer(*sent));
        self->_isFallbackMode = true;
        self->send(form, handler);
    });
    try {
        transfer->start();
    } catch (const Error&) {
        handler(failure(ErrorCode::TRANSFER_ERROR));
    }
}
