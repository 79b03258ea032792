#pragma once

#include "engine/screens/KXGEScreenManager.h"

/// What the account popups ask the current screen's controller for.
namespace AccountEvents {

inline constexpr auto EVENT_FACEBOOK = "EVENT_FACEBOOK";
inline constexpr auto EVENT_LOGOUT_FACEBOOK = "EVENT_LOGOUT_FACEBOOK";
inline constexpr auto EVENT_LOGIN_AS_GUEST = "EVENT_LOGIN_AS_GUEST";
inline constexpr auto EVENT_CAMPAIGN_SELECTED = "EVENT_CAMPAIGN_SELECTED"; // data: "vey" or "zor"

inline void ask(const char* event, const Value& data = {}) {
    if (const auto& screen = getModel<KXGEScreenManager>()->currentScreen())
        screen->view()->dispatchEvent(event, true, data);
}

}
