#include "game/rules/CacheManager.h"
#include "game/rules/TimingService.h"
#include "game/screens/versus/VersusListController.h"
#include "tests/game/base/ScreensTest.h"

using testing::ElementsAre, testing::SizeIs;

namespace {

constexpr double DAY = 86'400'000;

/// Draws nothing.
struct View : VersusListView {
    void initTitleComponent() override {}
    void drawInitialUI() override {}
    void enterAnimation(Callback<> complete) override { complete(); }
};
struct Screen : VersusListController {
    KXGEScreenViewPtr createView() override { return make<View>(); }
};

struct Clock : TimingService {
    double getTime() const override { return 100 * DAY; }
};

/// Four events: one ended a day ago, one just not, one runs, one is to come.
struct VersusListTest : ScreensTest {
    std::shared_ptr<BackEnd> backEnd = make<BackEnd>();
    std::shared_ptr<ClientDataVO> player = std::static_pointer_cast<ClientDataVO>(addPlayer());
    std::vector<std::shared_ptr<EventPVPTemplate>> events;

    VersusListTest() {
        auto& models = KXGEModelContainer::instance();
        models.setModel(Kestrova::KEY, make<KXGEKestrova>(backEnd));
        const auto clock = make<Clock>();
        models.setModel(KXGETimingService::KEY, clock);
        const auto data = make<TemplatesModel>();
        data->initialize(GameTest::sampleFiles(development::STATIC_FILES));
        data->initialize(GameTest::sampleFiles(development::DYNAMIC_FILES), false);
        models.setModel(TemplatesModel::KEY, data);

        const double now = clock->getNormalizedTime();
        const std::pair<double, double> dates[] = {{now - 2 * DAY, now - DAY},
                                                   {now - 2 * DAY, now - DAY + 1},
                                                   {now - 1, now + 1},
                                                   {now + 1, now + 2}};
        for (const auto& event : data->getEventsPVP()) {
            const std::size_t i = events.size();
            event->initDate = i < std::size(dates) ? dates[i].first : 0;
            event->endDate = i < std::size(dates) ? dates[i].second : 0;
            events.push_back(std::static_pointer_cast<EventPVPTemplate>(event));
            events.back()->generation = i == 2 ? "zor" : "vey";
        }
        player->generationLocked = false;
        screens->addScreen<Screen>("versus_list");
        screens->addScreen<::Screen<View>>("other");
        CacheManager::instance().clearCacheByPrefix("versus");
    }
    ~VersusListTest() override {
        backEnd->requests.clear(); // they hold whoever waits for their answers
        KXGEModelContainer::instance().setModel(KXGETimingService::KEY, nullptr);
    }

    std::vector<VersusElementModelPtr> open() {
        show("other");
        show("versus_list");
        return std::static_pointer_cast<Screen>(screens->currentScreen())->model()->eventsPVP;
    }
};

}

TEST_F(VersusListTest, HoldsWhatRunsComesOrHasEndedWithinADay) {
    const auto cards = open();
    ASSERT_THAT(cards, SizeIs(3));
    EXPECT_EQ(cards[0]->event, events[1]);
    EXPECT_TRUE(cards[0]->isFinished);
    EXPECT_FALSE(cards[1]->isFinished || cards[1]->isCommingSoon);
    EXPECT_TRUE(cards[2]->isCommingSoon);

    player->generationLocked = true;
    player->seletedGenerationOnStart = "zor";
    const auto ofOneStory = open();
    ASSERT_THAT(ofOneStory, SizeIs(1));
    EXPECT_EQ(ofOneStory[0]->event, events[2]);
}

TEST_F(VersusListTest, AsksOnceForThePositionsAndShowsThemToThoseWithPoints) {
    for (const int points : {0, 5}) {
        const auto progress = make<KXGEEventProgressVO>();
        progress->rankingKey = events[points == 0 ? 1 : 2]->ranking;
        progress->rankingPoints = points;
        progress->numRivals = 3;
        saveGame().events.push_back(progress);
    }
    auto cards = open();
    ASSERT_THAT(backEnd->requests, SizeIs(1));
    const auto request = backEnd->requests.back();
    EXPECT_EQ(request.action, "getEventsInfo");
    const auto info = [] { return Value::newTable({{"totalUsers", 40}, {"userRank", 7}}); };
    request.succeed(Value::newTable({{events[1]->id, info()}, {events[2]->id, info()}}));
    for (int opening = 0; opening < 2; ++opening, cards = open()) {
        EXPECT_EQ(cards[0]->numPlayers, 40);
        EXPECT_EQ(cards[0]->playerPosition, std::nullopt) << "no points yet";
        EXPECT_EQ(cards[1]->playerPosition, 7);
        EXPECT_EQ(cards[2]->numPlayers, std::nullopt) << "the answer doesn't name it";
    }
    EXPECT_THAT(backEnd->requests, SizeIs(1));
}
