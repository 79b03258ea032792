#pragma once

#include "platform/core/Core.h"

/// The back end's answer to a request.
struct Response {
    bool success = false;
    std::string errorCode = "0";
    std::string errorMessage = "Unknown Error";
    Value rawData;  // the whole answer; what was asked for stands under "success"
    Value savegame; // as another device has changed it, when that is why a request was refused
};
