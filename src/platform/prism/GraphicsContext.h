#pragma once

#include "platform/core/Core.h"

namespace prism {

/// The screen's slot for 3D drawing. Its context is there from the program's start; who wants to draw asks
/// for it all the same, since phones may refuse a profile or take the context away. Events: "contextCreated"
/// (data: the profile granted; once more after the context was lost), "error".
class GraphicsContext : public EventDispatcher {
public:
    /// The answer comes later than the call.
    void request(const std::vector<std::string>& profiles);
};

}
