#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Large files that a phone's store delivers apart from the program. A desktop has none.
/// Events: "STATUS" (data: {"status", "main", "patch"}), "STATE" (data: {"state"}), "PROGRESS" (data:
/// {"percent", "progress", "timeremaining", "speed"}, all texts).
class ExpansionFiles : public Service {
public:
    virtual void requestStatus(std::int32_t /*mainVersion*/, std::int32_t /*patchVersion*/) {}
    virtual void startDownload() {}
    virtual void resumeDownload() {}
    /// The address of a path inside the main file; empty when it is not there.
    virtual std::string resolve(const std::string& /*path*/) const { return {}; }
};

}
