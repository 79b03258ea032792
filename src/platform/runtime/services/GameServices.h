#pragma once

#include "platform/runtime/services/Service.h"

namespace runtime {

/// The platform's own achievements and leaderboards.
/// Events: "initialised"; "signin:success", "signin:failed"; "signout:success"; "achievements:loaded" (data:
/// a list of {"id", "state", "type", "currentSteps", "totalSteps"}), "achievements:error",
/// "achievements:ui:closed"; "leaderboards:loaded" (data: a list), "leaderboards:error";
/// "leaderboard:topscores:loaded", "leaderboard:topscores:error", "leaderboard:submitscore:success",
/// "leaderboard:submitscore:error", "leaderboard:ui:closed".
class GameServices : public Service {
public:
    /// "google:play:game:services" or "ios:game:center".
    virtual bool isServiceSupported(const std::string& /*service*/) const { return false; }
    virtual void initialiseService(const std::string& /*service*/, const std::string& /*clientId*/,
                                   const std::string& /*environment*/) {}
    virtual bool isSignedIn() const { return false; }
    virtual void signIn() {}
    virtual void signOut() {}
    virtual void loadAchievements(bool) {}
    virtual void displayAchievementsUI() {}
    virtual void achievementUnlock(const std::string& /*id*/) {}
    virtual void achievementStepsSet(const std::string& /*id*/, std::int32_t /*steps*/) {}
    virtual void loadLeaderboards(bool) {}
    virtual void loadTopScores(const std::string& /*id*/) {}
    virtual void submitScore(const std::string& /*id*/, std::int32_t /*score*/) {}
    virtual void displayLeaderboardUI(const std::string& /*id*/) {}
};

}
