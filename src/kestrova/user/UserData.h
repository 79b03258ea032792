#pragma once

#include "platform/core/Core.h"

/// The signed-in user, as the back end knows them.
struct UserData : Object {
    Value userRawData;
    Value savegames; // whole documents or their ids

    std::string displayName() const { return fromValue<std::string>(userRawData["displayName"]); }
    bool hasAuthProvider(std::string_view provider) const {
        return contains(fromValue<std::vector<std::string>>(userRawData["providers"]), provider);
    }
};
using UserDataPtr = std::shared_ptr<UserData>;
