#pragma once

#include "game/gui/popups/PopupMessage.h"
#include "game/rules/AppConfigVO.h"

/// What the remote configuration tells players at the start: an announcement, or that a new version is out.
/// Its first button opens a page. A modal one has no other, so that nobody gets past it.
class ConfigurablePopup : public PopupMessage {
public:
    /// Called once for each start, since it counts them: players see the same popup every third time.
    static bool isDue(const AppConfigVO& config);

    ConfigurablePopup(std::shared_ptr<const AppConfigVO> config, Callback<> onContinue);

    void drawInitialUI() override;

private:
    static lattice::DisplayObjectPtr createButton(const std::string& text, Callback<> onTriggered);

    std::shared_ptr<const AppConfigVO> _config;
    Callback<> _onContinue;
};
