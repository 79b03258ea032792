#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// The social network's own session on this device.
class KXGEFacebookManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::FACEBOOK_MANAGER;

    /// Gives the network's access token.
    virtual void login(Callback<std::string> onSuccess, Callback<std::string> onError) = 0;
    virtual void logout() = 0;
};
