#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/services/GameServices.h"

#include <optional>

/// An achievement as the platform keeps it for the player.
struct KXGEPlatformAchievement {
    static constexpr int UNLOCKED = 0;
    static constexpr int INCREMENTAL = 1;

    std::string id;
    int state = UNLOCKED + 1;
    int type = 0;
    int currentSteps = 0;
    int totalSteps = 0;

    bool isUnlocked() const { return state == UNLOCKED; }
};

/// The platform's own game service: achievements and leaderboards outside the game. A desktop has none.
/// A callback only comes when the platform has done what was asked; a newer request of its kind takes its
/// place. While nobody is signed in, only signing in does anything.
class KXGEGameServicesManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GAME_SERVICES_MANAGER;

    /// The callback comes when the service is ready.
    KXGEGameServicesManager(bool devEnvironment, std::string ggsClientId,
                            const Callback<>& initCallback = {});

    bool googlePlaySupported() const;
    bool gameCenterSupported() const;

    bool isSignedIn() const { return _service->isSignedIn(); }
    void signIn(Callback<> onSuccess = {});
    void signOut(Callback<> onSuccess = {});

    void loadAchievements(Callback<> onSuccess = {});
    /// The callback comes when the player has closed it.
    void displayAchievementsUI(Callback<> onClosed = {});
    void unlockAchievement(const std::string& achivId);
    /// Game Center takes a percentage.
    void setStepsAchievement(const std::string& achivId, int numSteps);
    // As they were when they were last loaded; none before.
    const std::vector<KXGEPlatformAchievement>& achievements() const { return _achievements; }
    std::optional<KXGEPlatformAchievement> getAchievement(std::string_view id) const;
    bool isAchievementUnlocked(std::string_view id) const;

    void loadLeaderboards(Callback<> onSuccess = {});
    void loadTopScores(const std::string& leaderboardId, Callback<> onSuccess = {});
    void submitScore(const std::string& leaderboardId, int score, Callback<> onSuccess = {});
    void displayLeaderboard(const std::string& leaderboardId, Callback<> onClosed = {});
    const Value& leaderboards() const { return _leaderboards; }

protected:
    void init() override;

private:
    /// False while nobody is signed in.
    bool expect(const char* answer, Callback<> callback);
    void onAnswer(const std::string& answer) const;
    void onAchievementsLoaded(Event& event);
    void onLeaderboardsLoaded(Event& event);

    std::shared_ptr<runtime::GameServices> _service = runtime::service<runtime::GameServices>();
    std::string _environment, _clientId;
    Dictionary<Callback<>> _callbacks; // by the event that answers
    std::vector<KXGEPlatformAchievement> _achievements;
    Value _leaderboards;
};
