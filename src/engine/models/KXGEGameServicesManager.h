#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// The platform's own game service: achievements and leaderboards outside the game. A desktop has none.
class KXGEGameServicesManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GAME_SERVICES_MANAGER;

    virtual bool isSignedIn() const = 0;
    // The callback comes when it has worked.
    virtual void signIn(Callback<> onSuccess) = 0;
    virtual void signOut(Callback<> onSuccess) = 0;
    /// Nothing happens while nobody is signed in.
    virtual void displayAchievementsUI() = 0;
};
