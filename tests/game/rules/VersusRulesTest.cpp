/*
 * Checks the rules around versus events: who may play them, which are advertised, what ended
 * rounds owe, when a name of one's own is demanded and which notifications are queued. The fixture
 * loads the event templates, takes its time from a standing clock and puts the events nine days
 * into the past, so a test brings one back by moving its end date. Changes to the save document
 * are followed by another logIn(), whereas changes to data() and the templates are seen by the
 * next call of the rules.
 */
#include "engine/models/KXGENotificationManager.h"
#include "game/rules/LocalGameData.h"
#include "game/rules/TimingService.h"
#include "tests/game/RulesTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// Shares the fixture's clock, so the time of the service moves only with it.
struct Calendar : TimingService {
    std::shared_ptr<StandingClock> clock;
    explicit Calendar(std::shared_ptr<StandingClock> ownClock) : clock(std::move(ownClock)) {}
    double getTime() const override { return clock->time; }
};

// Keeps number, delay and target of a queued notification and drops the two unnamed strings and
// the handlers, so a line reads "6 after 500 to stardock".
struct Notifications : KXGENotificationManager {
    std::vector<std::string> queued;
    void queueNotification(int id, double delay, const std::string&, const std::string&,
                           const std::string& data, const Handlers&) override {
        queued.push_back(toText(id) + " after " + toText(delay) + " to " + data);
    }
    void cancelAllNotifications() override { queued.clear(); }
};

}

struct VersusRulesTest : RulesTest {
    EventPVPTemplatePtr event;
    double now;

    // The calendar has to be in place before getNormalizedTime() is read. Start and end are set to
    // the same moment nine days ago, well past the time for which an ended event is still listed.
    VersusRulesTest() {
        KXGEModelContainer::instance().setModel(TimingService::KEY, make<Calendar>(clock));
        templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
        event = std::static_pointer_cast<EventPVPTemplate>(
            templatesModel->getEventPVPTemplateById("vey-dock-brawl"));
        now = getModel<TimingService>()->getNormalizedTime();
        for (const auto& other : templatesModel->getEventsPVP())
            other->initDate = other->endDate = now - 9 * DAY;
        logIn();
    }
    // Replaces the whole campaign record, then logs in again so that the rules work from it.
    void play(const char* campaigns) {
        document.table()->set("campaign", json(campaigns));
        logIn();
    }
};

// Three missions in one act are too few and four are enough, while a second act opens versus with
// only two missions in all.
TEST_F(VersusRulesTest, FourMissionsOrASecondActOpenVersus) {
    EXPECT_FALSE(rules->canUserPlayAnEventPVP());
    play("{'vey': {'vey-1': {'vey-1-1': {}, 'vey-1-2': {}, 'vey-1-3': {}}}}");
    EXPECT_FALSE(rules->canUserPlayAnEventPVP());
    play("{'vey': {'vey-1': {'vey-1-1': {}}, 'vey-2': {'vey-2-1': {}}}}");
    EXPECT_TRUE(rules->canUserPlayAnEventPVP());
    play("{'vey': {'vey-1': {'vey-1-1': {}, 'vey-1-2': {}, 'vey-1-3': {}, 'vey-1-4': {}}}}");
    EXPECT_TRUE(rules->canUserPlayAnEventPVP());
}

TEST_F(VersusRulesTest, AnEventIsAdvertisedOnceToThoseWhoMayPlayIt) {
    play("{'vey': {'vey-1': {'vey-1-1': {}}, 'vey-2': {'vey-2-1': {}}}}");
    // 23 hours after its end an event is still listed, after 25 it is gone, and in neither case is
    // it news. Writing 23.0 matters: the integer quotient 23 / 24 would be 0.
    event->endDate = now - 23.0 / 24 * DAY;
    EXPECT_FALSE(rules->eventsAvailables().empty()) << "its ranking is still of interest";
    EXPECT_THAT(rules->newEventsPVP(), IsEmpty());
    event->endDate = now - 25.0 / 24 * DAY;
    EXPECT_TRUE(rules->eventsAvailables().empty());

    event->endDate = now + DAY;
    EXPECT_THAT(rules->newEventsPVP(), ElementsAre(event));
    // A player who began with another generation is kept out until the lock is released; the check
    // after joined.clear() shows the event coming back.
    data().seletedGenerationOnStart = "zor";
    EXPECT_TRUE(rules->eventsAvailables().empty());
    EXPECT_THAT(rules->newEventsPVP(), IsEmpty());
    data().generationLocked = false;
    // A reference into the saved game, so the entry added here is the one newEventsPVP() finds. It
    // is matched to the event by the ranking key.
    auto& joined = savegames->saveGame()->events;
    joined.push_back(make<KXGEEventProgressVO>());
    joined.back()->rankingKey = event->ranking;
    EXPECT_THAT(rules->newEventsPVP(), IsEmpty()) << "who takes part, perhaps on another device, knows it";
    joined.clear();
    EXPECT_THAT(rules->newEventsPVP(), ElementsAre(event));
    for (const auto& other : templatesModel->getEventsPVP())
        other->endDate = now + DAY;
    const auto news = rules->newEventsPVP();
    EXPECT_GT(news.size(), 1u);
    rules->noteVersusIsKnown(news);
    EXPECT_THAT(rules->newEventsPVP(), IsEmpty()) << "one message speaks for all";
}

TEST_F(VersusRulesTest, EachRoundThatIsOverGivesWhatItStillOwes) {
    // Rewards are grouped by ranking key, so two rounds of the stage "cup" stay apart. Within a
    // round the order isn't that of the document: "place" comes before "won".
    document.table()->set("rewards", json(R"([
        {'_id': 'won', 'type': 'eventspvp', 'info': {'stageKey': 'cup', 'rankingKey': 'cup-1'}},
        {'_id': 'place', 'type': 'eventended', 'info': {'stageKey': 'cup', 'rankingKey': 'cup-1'}},
        {'_id': 'next place', 'type': 'eventended', 'info': {'stageKey': 'cup', 'rankingKey': 'cup-2'}},
        {'_id': 'running', 'type': 'eventspvp',
         'info': {'stageKey': 'vey-dock-brawl', 'rankingKey': 'ranking-vey-dock-brawl'}}])"));
    event->endDate = now + 1;
    logIn();
    const auto ids = [this] {
        return mapped(rules->rewardsOfEndedEvents(),
                      [](const auto& rewards) { return join(mapped(rewards, &KXGERewardsVO::id), "+"); });
    };
    EXPECT_THAT(ids(), ElementsAre("place+won", "next place"));
    // The end date itself counts as over: one unit earlier the round is held back, at the very
    // moment it is paid. No login is needed, since the end date is compared on each call.
    event->endDate = now;
    EXPECT_THAT(ids(), ElementsAre("place+won", "next place", "running"));
}

TEST_F(VersusRulesTest, ANameOfOnesOwnIsNeededOnce) {
    // The reserved word is found anywhere in the name and with regard to case, so "An Anonymous
    // one" fails and "anonymous" passes.
    for (const auto& [name, isValid] :
         {std::pair("", false), {"An Anonymous one", false}, {"anonymous", true}})
        EXPECT_EQ(GameManager::nickNameIsValid(name), isValid) << name;
    EXPECT_TRUE(rules->userMustChangeNickName());
    rules->setDisplayName("Mira", done, failed);
    // The double of the back end answers only when told to, and this answer settles the name.
    backEnd->requests.back().succeed(json("{'displayName': 'Mira'}"));
    EXPECT_EQ(outcome, "done");
    EXPECT_FALSE(rules->userMustChangeNickName());

    savegames->currentUser->userRawData.table()->set("providers", Value::newList({"facebook"}));
    EXPECT_FALSE(rules->userMustChangeNickName());
    data().nickNameChanged = false;
    EXPECT_TRUE(rules->userMustChangeNickName()) << "the network's name isn't the player's choice";
}

TEST_F(VersusRulesTest, TheDeviceTellsWhatHappensWhileTheGameIsClosed) {
    const auto notifications = make<Notifications>();
    KXGEModelContainer::instance().setModel(Notifications::KEY, notifications);
    document.table()->set("events", json("{'ranking-vey-dock-brawl': {'rankingPoints': 3}}"));
    document["items"].table()->set("item_heal_hero", 4);
    // Game time counts in milliseconds and delays in seconds, so 500'000 ahead becomes 500. At one
    // point of health a second, the hero's delay equals the health still missing.
    event->endDate = now + 500'000;
    logIn();
    global->healthIncreasePerSecond = 1;
    data().ships.clear();
    data().pendingShips = {make<PendingShipVO>(templatesModel->getShipTemplateById("talonwing-1"), -4'000)};
    data().lastDrinksUpdateTimestamp = clock->time;

    rules->setLocalNotifications();
    const int wounds = data().getHero("grathok-1")->maxHP() - 7;
    EXPECT_THAT(notifications->queued,
                ElementsAre("1 after " + toText(wounds) + " to TEAM", "2 after 518395 to stardock",
                            "6 after 500 to stardock", "7 after 1800 to stardock"));
    rules->unsetLoadNotifications();
    EXPECT_THAT(notifications->queued, IsEmpty());

    // The queue has just been emptied, so the 3 below counts this second round alone: one of the
    // four is left out during a match.
    rules->startMatch({}, {});
    rules->setLocalNotifications();
    EXPECT_EQ(notifications->queued.size(), 3) << "who fights doesn't recover";
    // The container outlives the test, so the double has to be taken out again.
    KXGEModelContainer::instance().setModel(Notifications::KEY, nullptr);
}
