/*
 * Checks how achievements are counted on the device and passed on to a platform's game services. A
 * test starts a service, plays the platform's answers as events or loaded records, changes the
 * progress and then compares the calls that the Platform double has written down. The double
 * answers nothing by itself, so sign-in and records change just when a test says so. Records have
 * to be loaded before a check, as they tell what is still locked.
 */
#include "game/rules/AchievementsManager.h"

#include "engine/models/KXGEGameServicesManager.h"
#include "platform/lattice/Layer.h"
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

namespace {

constexpr auto GAME_CENTER = "ios:game:center";
constexpr auto GOOGLE_PLAY = "google:play:game:services";

/// Writes down what it is asked for.
struct Platform : runtime::GameServices {
    std::string service;
    // Set by the tests; signIn() leaves it alone, as a real platform answers later and with an
    // event.
    bool isIn = false;
    std::vector<std::string> calls;

    // An empty service id stands for a device without game services.
    bool isSupported() const override { return !service.empty(); }
    bool isServiceSupported(const std::string& id) const override { return id == service; }
    void initialiseService(const std::string& id, const std::string& client,
                           const std::string& environment) override {
        calls.push_back(join({id, client, environment}, " "));
    }
    bool isSignedIn() const override { return isIn; }
    void signIn() override { calls.push_back("sign in"); }
    void signOut() override { calls.push_back("sign out"); }
    void achievementUnlock(const std::string& id) override { calls.push_back("unlock " + id); }
    void achievementStepsSet(const std::string& id, std::int32_t steps) override {
        calls.push_back(id + " " + std::to_string(steps));
    }
    // Hands over the calls and leaves the list empty, so the next comparison sees just what came
    // after.
    std::vector<std::string> takeCalls() { return std::exchange(calls, {}); }
};

}

struct AchievementsManagerTest : RulesTest {
    std::shared_ptr<Platform> platform = make<Platform>();
    std::shared_ptr<KXGEGameServicesManager> services;
    std::shared_ptr<AchievementsManager> achievements = make<AchievementsManager>();

    // The double has to be in place before start() makes the services that talk to it.
    AchievementsManagerTest() { runtime::replaceService<runtime::GameServices>(platform); }
    ~AchievementsManagerTest() override {
        // The model container is shared between tests, so the services of this one are taken out
        // of it.
        KXGEModelContainer::instance().setModel(KXGEGameServicesManager::KEY, nullptr);
    }
    // Names the service before making the manager, because the manager asks for it and initialises
    // it on the way. Calling it again replaces the manager of the call before.
    void start(const std::string& service, const Callback<>& onReady = {}) {
        platform->service = service;
        services = replaceModel<KXGEGameServicesManager>(false, std::string("client"), onReady);
    }
    void load(const Value& records) { platform->dispatchEvent("achievements:loaded", false, records); }
    static Value record(const std::string& id, bool isUnlocked) {
        // State 0 means unlocked and 1 means locked.
        return Value::newTable({{"id", id}, {"state", isUnlocked ? 0 : 1}});
    }
    /// Gives the platform's name for it.
    std::string offer(const std::string& key) {
        const auto achievement = make<KXGEAchievementStandard>();
        achievement->android = "google." + key;
        global->achievements.set(key, achievement);
        return achievement->android;
    }
    /// Every chapter of these acts so many times.
    KXGECampaignDataProgressVOPtr win(const KXGECampaignTemplatePtr& campaign, int times) {
        const auto progress = make<KXGECampaignDataProgressVO>();
        progress->campaign = campaign;
        for (const auto& act : campaign->acts) {
            progress->acts.push_back(make<KXGEActProgressVO>());
            progress->acts.back()->act = act;
            for (const auto& chapter : act->chapters) {
                progress->acts.back()->chapters.push_back(make<KXGEChapterDataProgressVO>());
                progress->acts.back()->chapters.back()->chapter = chapter;
                progress->acts.back()->chapters.back()->numCompleted = times;
            }
        }
        savegames->saveGame()->campaigns = {progress};
        return progress;
    }
};

TEST_F(AchievementsManagerTest, SignsInAndOutOfThePlatform) {
    const auto layer = make<lattice::Layer>();
    layer->start();
    const auto hear = [this](const std::string& what) { return [this, what] { outcome += what; }; };

    start(GAME_CENTER, hear("old "));
    start(GOOGLE_PLAY, hear("ready "));
    EXPECT_EQ(platform->takeCalls().back(), "google:play:game:services client production");
    platform->dispatchEvent("initialised");
    EXPECT_EQ(outcome, "ready ") << "what a new start replaces hears nothing more";

    // Nobody is signed in, so "out" is heard at once and the platform gets no "sign out".
    services->signOut(hear("out "));
    services->signIn(hear("first "));
    // Both calls reach the platform, but the second callback takes the place of the first, which
    // is never heard.
    services->signIn(hear("second "));
    platform->isIn = true;
    platform->dispatchEvent("signin:success");
    EXPECT_EQ(outcome, "ready out ");
    // The success is passed on with a delay that runs on the layer's time, so nothing is heard
    // before this step.
    layer->advance(1.1);
    // Already signed in, so the answer comes at once and the platform isn't asked a third time.
    services->signIn(hear("already "));
    EXPECT_EQ(outcome, "ready out second already ");
    EXPECT_THAT(platform->takeCalls(), ElementsAre("sign in", "sign in"));
}

TEST_F(AchievementsManagerTest, ReadsPercentagesAsSteps) {
    start(GAME_CENTER);
    // The number at the end of an id is the real total: 40 of 100 for win_match_10 becomes 4 of
    // 10. Without such a number, with a total of 0 or with type 0, the steps stay as they came.
    load(json("[{'id': 'win_match_10', 'state': 1, 'type': 1, 'currentSteps': 40, 'totalSteps': 100},"
              " {'id': 'win_match_', 'type': 1, 'currentSteps': 40, 'totalSteps': 100},"
              " {'id': 'lost_10', 'type': 1, 'currentSteps': 3, 'totalSteps': 0},"
              " {'id': 'standard_10', 'type': 0, 'currentSteps': 40, 'totalSteps': 100}]"));
    const auto steps = mapped(services->achievements(), [](const KXGEPlatformAchievement& achievement) {
        return std::pair(achievement.currentSteps, achievement.totalSteps);
    });
    EXPECT_THAT(steps,
                ElementsAre(std::pair(4, 10), std::pair(40, 100), std::pair(3, 0), std::pair(40, 100)));
}

TEST_F(AchievementsManagerTest, CountsAsThePlatformDoes) {
    const auto wins = make<KXGEAchievementIncremental>();
    // The step of 0 has a locked record in each case, yet no call is expected for it; as a
    // percentage it would mean a division by zero.
    for (const int numSteps : {0, 10, 50}) {
        const auto step = make<KXGEAchievementChild>();
        step->numSteps = numSteps;
        step->ios = step->android = "wins" + std::to_string(numSteps);
        wins->children.push_back(step);
    }
    global->achievements.set("win_match_", wins);

    const struct {
        const char* service;
        int before;
        const char* first; // the record of ten wins
        std::vector<std::string> calls;
    } CASES[] = {
        {GAME_CENTER, 4, "{'id': 'wins10', 'state': 1}", {"wins10 50", "wins50 10"}},
        {GAME_CENTER, 9, "{'id': 'wins10', 'state': 1}", {"unlock wins10", "wins10 100", "wins50 20"}},
        {GAME_CENTER, 10, "{'id': 'wins10', 'state': 0}", {"wins50 22"}},
        {GOOGLE_PLAY, 3, "{'id': 'wins10', 'state': 1, 'currentSteps': 7}", {"wins10 8", "wins50 8"}},
        {"", 3, "{'id': 'wins10', 'state': 1}", {}},
    };
    platform->isIn = true;
    for (const auto& [service, before, first, calls] : CASES) {
        SCOPED_TRACE(std::string(service) + " after " + std::to_string(before));
        start(service);
        load(Value::newList({json("{'id': 'wins0', 'state': 1}"), json(first), record("wins50", false)}));
        // Drops the initialising call made by start(), which the cases don't list.
        platform->calls.clear();
        data().achievements.set("win_match_", before);
        achievements->increaseAchievementWithPrefix("win_match_");
        EXPECT_EQ(platform->calls, calls);
        startAgain();
        EXPECT_EQ(data().achievements["win_match_"], before + 1) << "the device has kept it";
    }
}

TEST_F(AchievementsManagerTest, FinishedActsFinishTheCampaign) {
    start(GOOGLE_PLAY);
    platform->isIn = true;
    platform->calls.clear();
    std::vector<std::string> acts;
    const Value locked = Value::newList(), unlocked = Value::newList();
    // The progress that win() returns may be gone before the first pass; the save game still holds
    // it, and so the campaign whose acts are walked here.
    for (const auto& act : win(templatesModel->getCampaignById("vey"), 1)->campaign->acts) {
        const std::string key = "finish_vey_act_" + std::to_string(act->order), id = offer(key);
        acts.push_back("unlock " + id);
        unlocked.list()->push_back(record(id, true));
        locked.list()->push_back(record(id, false));
        locked.list()->push_back(record(offer(key + "_full"), false));
    }
    locked.list()->push_back(record(offer("finish_vey_campaign_full"), false));
    // The campaign's own record is in this list alone, so the first check can't unlock it.
    unlocked.list()->push_back(record(offer("finish_vey_campaign"), false));

    load(locked);
    achievements->checkCampaignAchievements("vey");
    EXPECT_EQ(platform->takeCalls(), acts) << "one win of each chapter hasn't earned every reward";
    // Now the acts count as unlocked on the platform, and that is what earns the campaign.
    load(unlocked);
    achievements->checkCampaignAchievements("vey");
    EXPECT_THAT(platform->takeCalls(), ElementsAre("unlock google.finish_vey_campaign"));

    // Signed out, the same progress leads to no call.
    platform->isIn = false;
    achievements->checkCampaignAchievements("vey");
    achievements->checkCampaignAchievements("unknown");
    EXPECT_THAT(platform->calls, IsEmpty());
}

TEST_F(AchievementsManagerTest, AGameWithOneCampaignCountsItsActsUntilOneIsUnfinished) {
    start(GOOGLE_PLAY);
    platform->isIn = true;
    // The engine's own manager is used here, whose keys carry no campaign id: "finish_act_1", not
    // "finish_vey_act_1".
    const auto engine = make<KXGEAchievementsManager>();
    const auto main = make<KXGECampaignTemplate>();
    main->id = "main";
    main->acts = templatesModel->getCampaignById("vey")->acts;
    main->acts.resize(2);
    // The check is asked for "vey" while the progress belongs to "main", so both get the same two
    // acts.
    templatesModel->getCampaignById("vey")->acts = main->acts;
    const Value records = Value::newList();
    for (const char* key :
         {"finish_act_1", "finish_act_1_full", "finish_act_2", "finish_act_2_full", "finish_campaign"})
        records.list()->push_back(record(offer(key), false));
    load(records);
    const auto unlocked = [&] {
        platform->calls.clear();
        engine->checkCampaignAchievements("vey");
        return platform->takeCalls();
    };
    const auto progress = win(main, 1);
    EXPECT_THAT(unlocked(), ElementsAre("unlock google.finish_act_1", "unlock google.finish_act_2"));
    // With a chapter missing, act 1 is unfinished. Counting stops there, so act 2 isn't reported
    // either, although it is complete.
    progress->acts[0]->chapters.pop_back();
    EXPECT_THAT(unlocked(), IsEmpty());
    win(main, 99);
    // The loaded records still say locked, so the two acts are reported again, together with their
    // full versions and the campaign.
    EXPECT_THAT(unlocked(), SizeIs(5));
}
