#pragma once

#include "kestrova/request/Response.h"
#include "platform/core/Chance.h"

/// Carries every request to the back end, signed, and brings its answer back. Each handler is called exactly
/// once, without a connection already before load() returns.
/// Events, once for each request: "on_loading", and "on_loading_complete" just before the handler.
class ServiceRequest : public EventDispatcher {
public:
    static constexpr const char* ON_LOADING = "on_loading";
    static constexpr const char* ON_LOADING_COMPLETE = "on_loading_complete";

    ServiceRequest(std::string publicKey, std::string privateKey, std::string url, std::string versionURL)
        : apiURL(std::move(url)), _publicKey(std::move(publicKey)), _privateKey(std::move(privateKey)),
          _versionURL(std::move(versionURL)) {}

    /// Tells this running game from the player's other devices.
    const std::string client = newId();
    std::string apiURL;                      // scheme, host and port
    std::string fallbackApiURL;              // serves from then on when the first can't be reached; or none
    std::string server;                      // keeps its players apart on the device; none for the usual one
    std::string authToken;                   // of the session, or none
    std::string version;                     // the game's
    std::string lang;                        // the player's
    std::function<bool()> connectionChecker; // asked before each transfer when there is one

    /// The fields of outParams stand beside the request in the form. They aren't signed.
    virtual void load(const std::string& section, const std::string& action, Callback<Response> handler,
                      const Value& data = {}, const Value& outParams = {});

    /// The device's store of that name for the players of this server.
    std::string storeOf(const std::string& name) const { return server.empty() ? name : server + "/" + name; }

    /// The player has gone: whoever waits for an answer to them hears nothing any more.
    void endSession() { renewLife(); }

private:
    std::string signedForm(const std::string& section, const std::string& action, const Value& data,
                           const Value& outParams) const;
    void send(const std::string& form, const Callback<Response>& handler);

    std::string _publicKey, _privateKey, _versionURL;
    bool _isFallbackMode = false;
};
using ServiceRequestPtr = std::shared_ptr<ServiceRequest>;
