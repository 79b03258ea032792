#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Log-in with a social network.
/// Events: "facebookapi:session:" and then "opened" (data: {"accessToken"} or nothing), "closed",
/// "open:error", "open:cancelled", "open:disabled" or "close:error".
class SocialLogin : public Service {
public:
    virtual void initialise() {}
    virtual void initialiseApp(const std::string& /*applicationId*/) {}
    virtual bool isSessionOpen() const { return false; }
    virtual void closeSession() {}
    virtual void createSession(const std::vector<std::string>& /*permissions*/, bool, bool) {}
    virtual std::string getAccessToken() const { return {}; }
};

}
