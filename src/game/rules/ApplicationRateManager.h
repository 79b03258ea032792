#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/services/RatingPrompt.h"

/// Asks the player now and then to rate the game in the platform's store. When it is time is the platform's
/// own count; the game variables tell it the limits and the texts.
class ApplicationRateManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::RATEAPP_MANAGER;

    /// To be called when something went well for the player. The first call of a run counts as its launch.
    void checkForShowRateAppDialog();

protected:
    void init() override;

private:
    void initialize();

    std::shared_ptr<runtime::RatingPrompt> _prompt = runtime::service<runtime::RatingPrompt>();
    bool _initilized = false;
};
