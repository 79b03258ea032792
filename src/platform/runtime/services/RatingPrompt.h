#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// Asks players now and then to rate the game; it counts and remembers by itself.
/// Events: "applicationRater:" and then "dialog:displayed", "dialog:cancelled", "selected:rate",
/// "selected:later" or "selected:decline".
class RatingPrompt : public Service {
public:
    bool autoPrompt = true, debugMode = false;

    virtual void initialise() {}
    virtual void setApplicationId(const std::string& /*id*/, const std::string& /*platform*/) {}
    virtual void setLaunchesUntilPrompt(std::int32_t) {}
    virtual void setSignificantEventsUntilPrompt(std::int32_t) {}
    virtual void setDaysUntilPrompt(std::int32_t) {}
    virtual void setTimeBeforeReminding(std::int32_t) {}
    virtual void setDialogTitle(const std::string&) {}
    virtual void setDialogMessage(const std::string&) {}
    virtual void setLabels(const std::string& /*rate*/, const std::string& /*declined*/,
                           const std::string& /*later*/) {}
    virtual void applicationLaunched() {}
    virtual void userDidSignificantEvent() {}
    virtual bool hasMetConditions() const { return false; }
    virtual void showRateDialog() {}
};

}
