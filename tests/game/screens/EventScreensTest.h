/*
 * Sets up what tests of versus events share: models in the global container, the sample templates,
 * a player and a list of waiting requests. The constructor answers whatever the log-in asks for,
 * so a test starts with no request open and decides itself when and how later ones are answered.
 * The blank screens keep the real controllers and replace the hooks of their views, so control
 * runs through without pictures.
 */
#pragma once

#include "game/rules/CacheManager.h"
#include "game/rules/TimingService.h"
#include "tests/game/GameTest.h"
#include "tests/game/base/ScreensTest.h"

/// Draws nothing.
template <class View>
struct Blank : View {
    void updateUI() override {}
    void initTitleComponent() override {}
    void drawInitialUI() override {}
    // Calls back at once, within the call itself, as there is nothing to wait for. Whoever waits
    // for the end of the animation would otherwise wait for ever.
    void enterAnimation(Callback<> complete) override { complete(); }
    void onAnimationFinished() override {}
};
template <class Controller, class View>
struct BlankScreen : Controller {
    KXGEScreenViewPtr createView() override { return make<Blank<View>>(); }
};

/// The versus events of the sample data, a player who has logged in, a clock that stands still, and a back
/// end that waits.
struct EventScreensTest : ScreensTest {
    struct Clock : TimingService {
        double getTime() const override { return 1e12; }
    };
    std::shared_ptr<BackEnd> backEnd = make<BackEnd>();
    std::vector<EventPVPTemplatePtr> events;

    EventScreensTest() {
        auto& models = KXGEModelContainer::instance();
        models.setModel(KXGETimingService::KEY, make<Clock>());
        models.setModel(StatsManager::KEY, make<StatsManager>());
        models.setModel(HeroFactory::KEY, make<HeroFactory>());
        models.setModel(ShipFactory::KEY, make<ShipFactory>());
        models.setModel(Kestrova::KEY, make<KXGEKestrova>(backEnd));
        models.setModel(SavegameModel::KEY, make<SavegameModel>());
        models.setModel(GameManager::KEY, make<GameManager>());
        const auto data = make<TemplatesModel>();
        data->initialize(GameTest::sampleFiles(development::STATIC_FILES));
        data->initialize(GameTest::sampleFiles(development::DYNAMIC_FILES), false);
        models.setModel(TemplatesModel::KEY, data);
        events = mapped(data->getEventsPVP(),
                        [](const auto& event) { return std::static_pointer_cast<EventPVPTemplate>(event); });
        const Value document = json("{'_id': 'a1', 'clientData': {}}");
        const auto user = make<UserData>();
        user->userRawData = Value::newTable({{"displayName", "Nine Toes"}});
        user->savegames = Value::newList({document});
        getModel<SavegameModel>()->initFromUserData(user, {});
        // An answer may lead to a further request. The list is therefore swapped for an empty one
        // before it is walked, as a push into the vector under iteration could invalidate the
        // iterators, and the outer loop goes on until a round of answers brings nothing new.
        while (!backEnd->requests.empty())
            for (const auto& save : std::exchange(backEnd->requests, {}))
                save.succeed(document);
        screens->addScreen<Screen<Blank<BaseScreenView>>>("other");
        // The cache is a singleton and outlives the fixture: an entry left by an earlier test
        // could otherwise stand in for a request that this one counts.
        CacheManager::instance().clearCacheByPrefix("versus");
    }
    ~EventScreensTest() override {
        backEnd->requests.clear(); // they hold whoever waits for their answers
        KXGEModelContainer::instance().setModel(KXGETimingService::KEY, nullptr);
    }

    static double now() { return getModel<TimingService>()->getNormalizedTime(); }

    // The saved game and the caller share the progress, so a test may go on changing what it gets
    // back.
    KXGEEventProgressVOPtr takePart(const EventPVPTemplatePtr& event, int points) {
        const auto progress = make<KXGEEventProgressVO>();
        progress->event = event;
        progress->rankingKey = event->ranking;
        progress->rankingPoints = points;
        saveGame().events.push_back(progress);
        return progress;
    }
};
