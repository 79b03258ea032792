#pragma once

#include "game/main/StartUpPopup.h"
#include "game/models/AppConfigVO.h"

/// What the remote configuration tells players at the start: an announcement, or that a new version is out.
/// Its first button opens a page. A modal one has no other, so that nobody gets past it.
class ConfigurablePopup : public StartUpPopup {
public:
    /// Called once for each start, since it counts them: players see the same popup every third time.
    static bool isDue(const AppConfigVO& config);

    ConfigurablePopup(std::shared_ptr<const AppConfigVO> config, Callback<> onContinue)
        : _config(std::move(config)), _onContinue(std::move(onContinue)) {}

protected:
    void init() override;

private:
    std::shared_ptr<const AppConfigVO> _config;
    Callback<> _onContinue;
};
