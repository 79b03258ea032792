/*
 * Connects the game with Google Play or Game Center through one platform service. A request stores
 * its callback under the name of the answer it waits for, and the listener that init() adds for
 * this answer calls it. So init() has to run before the requests, or nobody hears the answers.
 * Apart from signIn(), requests go out only while the player is signed in. Loaded achievements and
 * leaderboards are kept here until the next load replaces them.
 */
#include "engine/models/KXGEGameServicesManager.h"

#include "platform/lattice/Juggler.h"

namespace {

constexpr auto GOOGLE_PLAY = "google:play:game:services";
constexpr auto GAME_CENTER = "ios:game:center";

// The service's answers
constexpr auto INITIALISED = "initialised";
constexpr auto SIGNED_IN = "signin:success";
constexpr auto SIGNED_OUT = "signout:success";
constexpr auto ACHIEVEMENTS_LOADED = "achievements:loaded";
constexpr auto ACHIEVEMENTS_CLOSED = "achievements:ui:closed";
constexpr auto LEADERBOARDS_LOADED = "leaderboards:loaded";
constexpr auto TOP_SCORES_LOADED = "leaderboard:topscores:loaded";
constexpr auto SCORE_SUBMITTED = "leaderboard:submitscore:success";
constexpr auto LEADERBOARD_CLOSED = "leaderboard:ui:closed";

const Fields<KXGEPlatformAchievement> PLATFORM_ACHIEVEMENT{
    {"id", &KXGEPlatformAchievement::id},
    {"state", &KXGEPlatformAchievement::state},
    {"type", &KXGEPlatformAchievement::type},
    {"currentSteps", &KXGEPlatformAchievement::currentSteps},
    {"totalSteps", &KXGEPlatformAchievement::totalSteps},
};

/// Game Center only keeps a percentage. The number of steps stands at the end of the id: 40 of 100 for
/// "win_match_10" are 4 of 10.
void readSteps(KXGEPlatformAchievement& achievement) {
    // The last underscore counts, so that "win_match_10" gives 10 and not "match_10".
    const auto underscore = achievement.id.rfind('_');
    if (achievement.type != KXGEPlatformAchievement::INCREMENTAL || underscore == std::string::npos) return;
    const std::int64_t steps = toInteger(achievement.id.substr(underscore + 1));
    // Without a usable number of steps the record stays as it came. This also keeps the division
    // below from dividing by zero.
    if (steps <= 0 || achievement.totalSteps <= 0) return;
    // Multiplied before dividing, as 40 / 100 would already be 0 in integers; 45 of 100 with 10
    // steps is 450 / 100 and rounds down to 4. The 64-bit steps give the product room. The old
    // total is needed here, so it is replaced only afterwards.
    achievement.currentSteps = static_cast<int>(achievement.currentSteps * steps / achievement.totalSteps);
    achievement.totalSteps = static_cast<int>(steps);
}

}

// Asks the service for nothing yet. The callback waits in the dictionary until the answer to
// init() arrives.
KXGEGameServicesManager::KXGEGameServicesManager(bool devEnvironment, std::string ggsClientId,
                                                 const Callback<>& initCallback)
    : _environment(devEnvironment ? "sandbox" : "production"),
      _clientId(std::move(ggsClientId)), _callbacks{{INITIALISED, initCallback}} {}

// Adds the listeners before it starts the service, so that no answer can come too early. On an
// unsupported platform it does neither, and the initial callback isn't called.
void KXGEGameServicesManager::init() {
    if (!_service->isSupported()) return;
    // These answers have nothing that is kept here, so they go straight to their callbacks.
    for (const char* answer : {INITIALISED, SIGNED_OUT, ACHIEVEMENTS_CLOSED, TOP_SCORES_LOADED,
                               SCORE_SUBMITTED, LEADERBOARD_CLOSED})
        _service->addEventListener(answer, this, [this, answer] { onAnswer(answer); });
    // The callback of signIn() runs one second after the service's answer, not at once.
    _service->addEventListener(SIGNED_IN, this, [this] {
        constexpr double SIGN_IN_DELAY = 1;
        lattice::juggler().delayCall(this, SIGN_IN_DELAY, [this] { onAnswer(SIGNED_IN); });
    });
    _service->addEventListener(ACHIEVEMENTS_LOADED, this, &KXGEGameServicesManager::onAchievementsLoaded);
    _service->addEventListener(LEADERBOARDS_LOADED, this, &KXGEGameServicesManager::onLeaderboardsLoaded);

    // Google Play goes first if both are supported, and only it is given the client id and the
    // environment.
    if (googlePlaySupported())
        _service->initialiseService(GOOGLE_PLAY, _clientId, _environment);
    else if (gameCenterSupported())
        _service->initialiseService(GAME_CENTER, "", "");
}

bool KXGEGameServicesManager::googlePlaySupported() const {
    return _service->isServiceSupported(GOOGLE_PLAY);
}

bool KXGEGameServicesManager::gameCenterSupported() const {
    return _service->isServiceSupported(GAME_CENTER);
}

// Stores its callback itself, because expect() refuses while nobody is signed in.
void KXGEGameServicesManager::signIn(Callback<> onSuccess) {
    if (isSignedIn()) return onSuccess();
    _callbacks.set(SIGNED_IN, std::move(onSuccess));
    _service->signIn();
}

void KXGEGameServicesManager::signOut(Callback<> onSuccess) {
    // Passes a copy, as the callback is still needed if expect() refuses: being signed out already
    // counts as success.
    if (!expect(SIGNED_OUT, onSuccess)) return onSuccess();
    _service->signOut();
}

void KXGEGameServicesManager::loadAchievements(Callback<> onSuccess) {
    if (expect(ACHIEVEMENTS_LOADED, std::move(onSuccess))) _service->loadAchievements(true);
}

void KXGEGameServicesManager::displayAchievementsUI(Callback<> onClosed) {
    if (expect(ACHIEVEMENTS_CLOSED, std::move(onClosed))) _service->displayAchievementsUI();
}

void KXGEGameServicesManager::unlockAchievement(const std::string& achivId) {
    if (isSignedIn()) _service->achievementUnlock(achivId);
}

void KXGEGameServicesManager::setStepsAchievement(const std::string& achivId, int numSteps) {
    if (isSignedIn()) _service->achievementStepsSet(achivId, numSteps);
}

// Returns a copy, which stays valid when a later load clears the list. Before the first load
// nothing is found.
std::optional<KXGEPlatformAchievement> KXGEGameServicesManager::getAchievement(std::string_view id) const {
    const auto found = std::ranges::find(_achievements, id, &KXGEPlatformAchievement::id);
    return found == _achievements.end() ? std::nullopt : std::optional(*found);
}

// False can also mean that the achievements aren't loaded yet or that the id is unknown.
bool KXGEGameServicesManager::isAchievementUnlocked(std::string_view id) const {
    const auto achievement = getAchievement(id);
    return achievement && achievement->isUnlocked();
}

void KXGEGameServicesManager::loadLeaderboards(Callback<> onSuccess) {
    if (expect(LEADERBOARDS_LOADED, std::move(onSuccess))) _service->loadLeaderboards(true);
}

// The callback only learns that the scores have arrived; they aren't stored here.
void KXGEGameServicesManager::loadTopScores(const std::string& leaderboardId, Callback<> onSuccess) {
    if (expect(TOP_SCORES_LOADED, std::move(onSuccess))) _service->loadTopScores(leaderboardId);
}

void KXGEGameServicesManager::submitScore(const std::string& leaderboardId, int score, Callback<> onSuccess) {
    if (expect(SCORE_SUBMITTED, std::move(onSuccess))) _service->submitScore(leaderboardId, score);
}

void KXGEGameServicesManager::displayLeaderboard(const std::string& leaderboardId, Callback<> onClosed) {
    if (expect(LEADERBOARD_CLOSED, std::move(onClosed))) _service->displayLeaderboardUI(leaderboardId);
}

// There is one place for each kind of answer, not for each leaderboard, so a second request
// replaces the callback of a first that still waits. While signed out nothing is stored: signOut()
// then calls its callback itself, the other requests do without.
bool KXGEGameServicesManager::expect(const char* answer, Callback<> callback) {
    if (!isSignedIn()) return false;
    _callbacks.set(answer, std::move(callback));
    return true;
}

// The entry stays after the call, so the same answer coming again calls the callback again.
void KXGEGameServicesManager::onAnswer(const std::string& answer) const {
    const Callback<> callback = _callbacks[answer]; // it may ask again and so replace itself
    callback();
}

void KXGEGameServicesManager::onAchievementsLoaded(Event& event) {
    // Without this, a second load would add every achievement twice.
    _achievements.clear();
    event.data.forEach([this](const std::string&, const Value& record) {
        PLATFORM_ACHIEVEMENT.assign(_achievements.emplace_back(), record);
        // Needs the record's id, type and steps, so it has to follow assign().
        readSteps(_achievements.back());
    });
    // Comes last, so that the callback finds the complete list.
    onAnswer(ACHIEVEMENTS_LOADED);
}

void KXGEGameServicesManager::onLeaderboardsLoaded(Event& event) {
    _leaderboards = event.data;
    onAnswer(LEADERBOARDS_LOADED);
}
