#pragma once

#include "engine/models/KXGEAppConfigVO.h"

/// Adds the popup that can greet players at the start.
struct AppConfigVO : KXGEAppConfigVO {
    std::string popupCheckVersion; // it is for older programs than this
    bool popupModal = false;       // nobody gets past it
    bool popupEnabled = false;
    std::string popupTitle;
    std::string popupDescription;
    std::string popupButtonText;
    std::string popupButtonHref;
    std::string popupContinueButtonText;
};
