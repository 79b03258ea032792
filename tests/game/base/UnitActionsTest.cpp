/*
 * Sends the requests of a unit screen, such as a level-up, healing, boarding or a power's next
 * level, and checks what reaches the back end, which popup appears, what stays locked and when the
 * view is redrawn. The test screen is minimal: its ids choose the units, its view remembers the
 * level it last drew, and its steps record which hooks have run. ask() dispatches an event on the
 * view as a control would, and accept() answers the waiting request. Changes from elsewhere come
 * in through updateSavegame.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/Screen.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/interfaces/ICompartmentModel.h"
#include "game/gui/interfaces/IPowerModel.h"
#include "game/gui/interfaces/IStatsModel.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/rewards/PopupEventReward.h"
#include "game/gui/text/TextFormat.h"
#include "platform/lattice/Layer.h"
#include "tests/game/RulesTest.h"

#include <fstream>

using testing::ElementsAre, testing::IsEmpty;

namespace {

/// Offers every action, for a hero or for a ship.
struct UnitModel : ScreenModelMVC, IStatsModel, IPowerModel, ICompartmentModel {
    // Must not be empty when a request is handled, since heroVO() takes the first one.
    std::vector<KXGEHeroVOPtr> units;
    KXGEHeroVOPtr heroVO() const override { return units.front(); }
    std::vector<KXGEHeroVOPtr> heroesVO() const override { return units; }
    double itemsHealHero() const override { return saveGame().getItemAmount("item_heal_hero"); }
    // True at any level, so that a refused level-up has another cause, such as too few coins.
    bool canHeroLevelUp() const override { return true; }
};

struct UnitView : BaseScreenView {
    void enterAnimation(Callback<> complete) override { complete(); }
    void initTitleComponent() override {}
    // The only place in the view that sets the level, so an old number proves that it hasn't been
    // redrawn.
    void updateUI() override { shownLevel = modelAs<UnitModel>().heroVO()->currentLevel(); }
    // A slow view keeps the callback and doesn't call it, like an animation that is still playing.
    // The test ends it by calling onShown().
    void playLevelUpAnimation(Callback<> complete) override {
        onShown = complete;
        if (!isSlow) complete();
    }
    int shownLevel = 0;
    bool isSlow = false;
    Callback<> onShown;
};

struct UnitScreen : Screen<UnitView, UnitModel> {
    std::vector<std::string> ids{"dovan-1"};
    std::string steps;

    void updateModel() override {
        // An id is looked up among the ships first and then among the heroes, so one list can name
        // both.
        model()->units = mapped(ids, [](const std::string& id) -> KXGEHeroVOPtr {
            if (const auto ship = clientData().getShip(id)) return ship;
            return clientData().getHero(id);
        });
        // The ship that heroes board is the same whichever units are shown.
        model()->shipVO = clientData().getShip("solvanteer-1");
        // Comes after the units are filled, because it reads the first of them.
        model()->offer = offerOf(*model()->heroVO());
    }
    void initModelWithSavegame(KXGESaveGameVO&) override { updateModel(); }
    void onAddHerotoShipAnimation(const CompartmentMove&, Callback<> complete) override {
        steps += "aboard ";
        complete();
    }
    void onRecoverHealthSuccess(Callback<> complete) override {
        // The view must still be locked while the healing is shown. A wrong order leaves a telling
        // text in the steps, which the comparison then prints.
        const bool isLocked = !view()->touchable();
        steps += isLocked ? "heals" : "unlocked too early";
        complete();
    }
    void onAddHeroToShipProcessComplete() override { steps += "end"; }
    void onLevelUpProcessComplete() override { steps += "end"; }
    using BaseScreenControler::isUnbalancedGame;
};

// Builds the whole surroundings of a screen by hand: texts, models, popups and a stage. The rules,
// the player data and the back end come from the base.
struct UnitActionsTest : RulesTest {
    lattice::LayerPtr layer = make<lattice::Layer>(application->stage());
    lattice::SpritePtr root = make<lattice::Sprite>();
    std::shared_ptr<UnitScreen> screen = make<UnitScreen>();

    UnitActionsTest() {
        TextFormat::registerFormats();
        Locale::instance().setApplicationSupportedLanguages({"en"});
        // The real English texts are loaded because the tests compare whole messages.
        std::ifstream texts(folders::source() + "/content/texts/en.json");
        parseJson(std::string(std::istreambuf_iterator<char>(texts), {}))
            .forEach([](const std::string& key, const Value& text) {
                Locale::instance().addText("en", key, text.text());
            });
        layer->start();
        layer->stage()->addChild(root);
        // Registered before the screen is prepared, since it may look these models up from then
        // on.
        auto& models = KXGEModelContainer::instance();
        models.setModel(KXGECustomAssetManager::KEY, make<KXGECustomAssetManager>());
        models.setModel(KXGETutorialManager::KEY, make<KXGETutorialManager>());
        models.setModel(ScreenManager::KEY, make<ScreenManager>(root));
        KXGEPopupManager::get().initialize(root);
        // The screen is initialized only when its preparation reports that it is done.
        screen->preinitialize([this] { screen->initialize(root, {}, {}); }, {});
        // Drops what the setup has asked for, so that each test sees only its own requests.
        backEnd->requests.clear();
    }
    ~UnitActionsTest() override {
        // Popups go first, then the screen, then the layer that carries them.
        KXGEPopupManager::get().disposeAll();
        screen->dispose();
        layer->dispose();
        // The texts are shared by the whole program and must not reach other tests.
        Locale::restart();
    }

    // The parameters travel inside a bundle, which is what the controller expects as the data of
    // an event.
    void ask(const char* event, const Table& parameters = {}) {
        const auto request = make<ScreenBundleMVC>();
        request->customParams = parameters;
        screen->view()->dispatchEvent(event, true, request);
    }
    /// The message on the screen, which goes away.
    std::string popup() {
        // The pointer keeps the popup alive after it has been disposed, so its texts can still be
        // read. A popup with neither message nor title gives "default". No popup gives "none", and
        // so does one of a type that isn't a PopupInfo.
        const auto shown = std::dynamic_pointer_cast<PopupInfo>(KXGEPopupManager::get().currentPopup());
        KXGEPopupManager::get().disposeAll();
        return shown ? shown->message.value_or(shown->title.value_or("default")) : "none";
    }
    std::vector<std::string> requests() const { return mapped(backEnd->requests, &BackEnd::Request::action); }
};

}

TEST_F(UnitActionsTest, ALevelIsPaidShownAndTold) {
    Value reported;
    // Caught here because the report is sent in the course of the answer, before accept() returns.
    stats->addEventListener(KXGEStatsEvent::USE_SOFT_COIN, stats.get(),
                            [&](Event& event) { reported = event.data; });
    ask(GlobalConstants::EVENT_LEVEL_UP);
    // The whole root is locked while the request is open, and the answer must release it again.
    EXPECT_FALSE(root->touchable()) << "while the back end is asked";
    accept();
    EXPECT_TRUE(root->touchable());
    // The hero starts at level 1, so one paid step shows 2.
    EXPECT_EQ(screen->view()->shownLevel, 2);
    EXPECT_EQ(reported["reason"], Value("LevelUpHero:dovan-1"));
    EXPECT_TRUE(reported["itemInfo"].object<KXGEHeroVO>());
    EXPECT_EQ(screen->steps, "end");
}

TEST_F(UnitActionsTest, NothingElseIsAskedOrOfferedUntilTheScreenShowsWhatCameOfAnAction) {
    const Table power{{GlobalConstants::CPAR_TEMPLATE_POWER_ID, dovan().powers[0]->templateID()},
                      {GlobalConstants::CPAR_LEVEL_POWER_EVOLVABLE, true}};
    // Holds the level-up between the answer of the back end and the end of its animation.
    screen->view()->isSlow = true;
    ask(GlobalConstants::EVENT_LEVEL_UP);
    accept();
    // There are two locks: the root is free again after the answer, while the view stays locked
    // until the animation ends.
    EXPECT_TRUE(root->touchable()) << "ways out stay open";
    EXPECT_FALSE(screen->view()->touchable());
    // All three requests must be dropped silently: none reaches the back end and none opens a
    // popup.
    for (const char* request : {GlobalConstants::EVENT_LEVEL_UP, GlobalConstants::EVENT_RECOVER_HEALTH,
                                GlobalConstants::EVENT_TOUCH_LEVEL_POWER})
        ask(request, power);
    EXPECT_THAT(requests(), IsEmpty());
    EXPECT_EQ(popup(), "none");
    screen->view()->onShown();
    EXPECT_TRUE(screen->view()->touchable());
    // The same request as before now opens its popup, which shows that only the lock had held it
    // back.
    ask(GlobalConstants::EVENT_TOUCH_LEVEL_POWER, power);
    EXPECT_NE(popup(), "none");
}

TEST_F(UnitActionsTest, WhatOtherPartsOfTheGameChangeIsShownOnceTheScreenRests) {
    // Changes the data behind the screen's back and then announces it, as another part of the game
    // would.
    const auto changeLevel = [&](int level) {
        dovan().setCurrentLevel(level);
        savegames->updateSavegame({}, {}, false);
    };
    // Half a second in small steps, because a postponed redraw needs the layer to move on.
    const auto wait = [&] {
        for (int i = 0; i < 5; ++i)
            layer->advance(0.1);
    };
    dovan().setNumEvolutions(3);
    changeLevel(3);
    EXPECT_EQ(screen->view()->shownLevel, 3);

    // The change to level 4 arrives under the lock. The view keeps showing 3 and catches up only
    // after the unlock.
    screen->view()->lockScreenView(); // while something moves
    changeLevel(4);
    wait();
    EXPECT_EQ(screen->view()->shownLevel, 3);
    screen->view()->unlockScreenView();
    wait();
    EXPECT_EQ(screen->view()->shownLevel, 4);

    screen->view()->isSlow = true;
    ask(GlobalConstants::EVENT_LEVEL_UP);
    accept();
    wait();
    // The data already says 5. Redrawing now would give away the result before the animation has
    // shown it.
    EXPECT_EQ(screen->view()->shownLevel, 4) << "its own action shows step by step what has changed";
    screen->view()->onShown();
    EXPECT_EQ(screen->view()->shownLevel, 5);
}

TEST_F(UnitActionsTest, AnOfferGoesOnceItWasTakenOnAnotherDevice) {
    auto& popups = KXGEPopupManager::get();
    const Table power{{GlobalConstants::CPAR_TEMPLATE_POWER_ID, dovan().powers[0]->templateID()},
                      {GlobalConstants::CPAR_INDEX_LEVEL_POWER, dovan().powers[0]->level + 1}};
    for (const bool isEvolvable : {true, false}) { // a power's next level, and the evolution that it needs
        Table touched = power;
        touched.set(GlobalConstants::CPAR_LEVEL_POWER_EVOLVABLE, isEvolvable);
        ask(GlobalConstants::EVENT_TOUCH_LEVEL_POWER, touched);
        // One more coin is announced like any change but doesn't touch what the offer is about, so
        // the popup must stay.
        savegames->saveGame()->basicCoins += 1;
        savegames->updateSavegame({}, {}, false);
        EXPECT_TRUE(popups.currentPopup()) << "other news leave it alone";
        // One more evolution changes what both kinds of offer were based on, so each must close by
        // itself.
        dovan().setNumEvolutions(dovan().numEvolutions() + 1);
        savegames->updateSavegame({}, {}, false);
        EXPECT_FALSE(popups.currentPopup()) << isEvolvable;
    }
}

TEST_F(UnitActionsTest, RewardsAreCollectedWhateverBecomesOfTheUnitBelow) {
    const auto popup = make<KXGEPopupBase>();
    // The popup brings an offer of its own, whose check gives true each time. The level of the
    // unit below changes meanwhile, and collecting must go by the popup and still send its
    // request.
    popup->offer = make<Offer>([] { return true; });
    KXGEPopupManager::get().addPopUp(popup);
    dovan().setCurrentLevel(2);
    const auto reward = make<KXGERewardsVO>();
    reward->id = "r1";
    screen->view()->dispatchEvent(PopupEventReward::EVENT_COLLECT_EVENT_REWARDS, false,
                                  Value::newList({reward}));
    EXPECT_THAT(requests(), ElementsAre("consumeRewards"));
}

TEST_F(UnitActionsTest, WhatChangesWhileAScreenIsMadeReadyIsShownWhenItComes) {
    const auto next = make<UnitScreen>();
    // The callback does nothing, so the screen is prepared but not yet shown when the level
    // changes from 1 to 2. It must read the data again on its way in.
    next->preinitialize([] {}, {});
    dovan().setCurrentLevel(2);
    savegames->updateSavegame({}, {}, false);
    next->initialize(root, {}, {});
    EXPECT_EQ(next->view()->shownLevel, 2);
    // The fixture only disposes its own screen.
    next->dispose();
}

TEST_F(UnitActionsTest, WhatIsRefusedTellsWhy) {
    using Ids = std::vector<std::string>;
    const auto nothing = [] {};
    const auto grathok = make<HeroViewData>(data().getHero("grathok-1"));
    // Carries the hero and the renderer that it was dragged from. One case below leaves the
    // renderer out.
    const Table aboard{{GlobalConstants::CPAR_HERO, grathok},
                       {GlobalConstants::CPAR_SOURCE_RENDERER, make<controls::ItemRenderer>()}};
    const auto power = [&](int level, bool isEvolvable, bool isPending = false) -> Table {
        return {{GlobalConstants::CPAR_TEMPLATE_POWER_ID, dovan().powers[0]->templateID()},
                {GlobalConstants::CPAR_INDEX_LEVEL_POWER, level},
                {GlobalConstants::CPAR_LEVEL_POWER_EVOLVABLE, isEvolvable},
                {GlobalConstants::CPAR_IS_PENDING, isPending}};
    };
    // Both power cases expect the description of level 1, one because the level is named with an
    // evolution pending or not, the other because it is marked as pending.
    const std::string doesFirst = dovan().powers[0]->getDescriptionByLevel(1);
    // One refused request: how to bring it about and which popup should explain it.
    struct Case {
        const char* request;
        Table parameters;
        std::function<void()> prepare;
        Ids units;
        std::string popup;
    };
    // The cases share one player and nothing is reset between them, so the single coin and the
    // filled crew last to the end. Their order matters when one is added or moved.
    const std::vector<Case> cases{
        {GlobalConstants::EVENT_LEVEL_UP,
         {},
         [&] { savegames->saveGame()->basicCoins = 1; },
         {"dovan-1"},
         "default"},
        {GlobalConstants::EVENT_RECOVER_HEALTH, {}, nothing, {"dovan-1"}, "Dovan Harl is in perfect shape."},
        {GlobalConstants::EVENT_ADD_HERO_TO_SHIP,
         {{GlobalConstants::CPAR_HERO, grathok}},
         nothing,
         {"dovan-1"},
         "default"},
        {GlobalConstants::EVENT_ADD_HERO_TO_SHIP,
         aboard,
         [&] { solvanteer().crew.assign(2, data().getHero("dovan-1")); },
         {"dovan-1"},
         "This ship has more room at level 3. Crew members: 1."},
        {GlobalConstants::EVENT_ADD_HERO_TO_SHIP,
         aboard,
         [&] { solvanteer().crew.assign(solvanteer().getMaxSlotsCrew(), data().getHero("dovan-1")); },
         {"dovan-1"},
         "All places are taken. Free one first."},
        {GlobalConstants::EVENT_TOUCH_LEVEL_POWER, power(1, true), nothing, {"dovan-1"}, doesFirst},
        {GlobalConstants::EVENT_TOUCH_LEVEL_POWER, power(1, false, true), nothing, {"dovan-1"}, doesFirst},
        {GlobalConstants::EVENT_REMOVE_HERO_FROM_SHIP, {}, nothing, {"dovan-1"}, "none"},
    };
    for (const Case& each : cases) {
        // The change has to come before updateController(), so that the model is built from it.
        each.prepare();
        screen->ids = each.units;
        screen->updateController();
        ask(each.request, each.parameters);
        EXPECT_EQ(popup(), each.popup) << each.request;
        // A refusal must neither reach the back end nor leave the screen locked.
        EXPECT_THAT(requests(), IsEmpty()) << each.request;
        EXPECT_TRUE(root->touchable()) << each.request;
    }
    screen->view()->showPopupBuyHeal(nullptr, GlobalConstants::TYPE_ITEM_BUY_HERO_HEAL);
    EXPECT_EQ(popup(), "default") << "without kits in the store";
}

TEST_F(UnitActionsTest, WhoLacksCoinsIsLedToTheStore) {
    const auto screens = getModel<ScreenManager>();
    // Any screen will do as the store, since only its id is checked.
    screens->addScreen<UnitScreen>(ScreensIds::STORE);
    savegames->saveGame()->basicCoins = 1;
    ask(GlobalConstants::EVENT_LEVEL_UP);
    const auto offer = std::dynamic_pointer_cast<PopupInfo>(KXGEPopupManager::get().currentPopup());
    ASSERT_TRUE(offer);
    // Stands for a press on the popup's button. The two seconds after it let the change of screens
    // finish.
    offer->buttonCallback();
    for (int i = 0; i < 20; ++i)
        layer->advance(0.1);
    EXPECT_EQ(screens->currentScreenId(), ScreensIds::STORE);
}

TEST_F(UnitActionsTest, KitsHealAsManyAsAreWounded) {
    // Two units are shown but only one is wounded, so one kit must be enough.
    savegames->saveGame()->items["item_heal_hero"]->numElems = 1; // just enough
    screen->ids = {"dovan-1", "grathok-1"};
    screen->updateController();
    global->healthIncreasePerSecond = 1;
    // Moves the last update into the past, so that some recovery is due when the request comes. It
    // has to be counted before the healing is asked for.
    data().lastHealthUpdateTimestamp = getModel<KXGETimingService>()->getTime() - 1000;
    // No unit has level 0, so this number stays only as long as updateUI() isn't called.
    screen->view()->shownLevel = 0;
    ask(GlobalConstants::EVENT_RECOVER_HEALTH);
    EXPECT_EQ(data().getHero("grathok-1")->currentHP(), 8) << "some time has passed";
    EXPECT_EQ(screen->view()->shownLevel, 0) << "a screen may show its units as healed already";
    accept();
    EXPECT_EQ(data().getHero("grathok-1")->currentHP(), data().getHero("grathok-1")->maxHP());
    EXPECT_EQ(screen->steps, "heals");
    // Healing by hand also finishes the lesson about it.
    EXPECT_TRUE(data().isTutorialFinished(TutorialKeys::TUTORIAL_HEAL_CHARACTER)) << "no lesson is needed";
}

TEST_F(UnitActionsTest, NoKitsAreBoughtForWhoHasRecovered) {
    savegames->saveGame()->items["item_heal_hero"]->numElems = 0;
    screen->ids = {"grathok-1"};
    screen->updateController();
    // The recovered case must come first: the requests aren't cleared between the rounds, and one
    // sent earlier would spoil the check for none.
    for (const bool hasRecovered : {true, false}) {
        ask(GlobalConstants::EVENT_RECOVER_HEALTH);
        const auto offer = std::dynamic_pointer_cast<PopupLoading>(KXGEPopupManager::get().currentPopup());
        ASSERT_TRUE(offer);
        const auto grathok = data().getHero("grathok-1");
        // The health changes while the offer is open. At full health the button must buy nothing,
        // at 1 it must send a request.
        grathok->setCurrentHP(hasRecovered ? grathok->maxHP() : 1);
        offer->buttonCallback();
        for (int i = 0; i < 5; ++i)
            layer->advance(0.1);
        EXPECT_EQ(requests().empty(), hasRecovered);
        // Wounded again, or the next round would get no offer.
        grathok->setCurrentHP(1);
    }
}

TEST_F(UnitActionsTest, WithoutAConnectionNothingIsAskedUntilTheNextTry) {
    rules->internetConnectionEnabled = false;
    ask(GlobalConstants::EVENT_LEVEL_UP);
    const auto offline =
        std::dynamic_pointer_cast<ConnectionErrorPopup>(KXGEPopupManager::get().currentPopup());
    ASSERT_TRUE(offline);
    // The failed try must release the lock, or the player couldn't go on.
    EXPECT_TRUE(root->touchable());
    EXPECT_THAT(requests(), IsEmpty());
    rules->internetConnectionEnabled = true;
    // Trying again repeats the original request, so the player needn't press for the level a
    // second time.
    offline->buttonCallback();
    EXPECT_THAT(requests(), ElementsAre("levelUpHero"));
}

TEST_F(UnitActionsTest, RivalsAreTooStrongWhenTheyAreMoreThanTwoLevelsAheadEach) {
    const auto chapter = make<ChapterTemplate>();
    // The same unit stands in every place of a team, so the level of the team is the level of each
    // member.
    const auto team = [&](int members, int level) {
        const auto unit = hero("dovan-1", Value::newTable({{"numEvolutions", 3}}));
        unit->setCurrentLevel(level);
        return GameManager::Units(members, unit);
    };
    // Difficulty 0 is never unbalanced, even 8 levels apart. Otherwise 5 against 7 is 2 ahead and
    // still fair, while 5 against 8 is 3 ahead and too much. Two of level 5 against three of level
    // 9 are 4 ahead each. Empty teams must give false.
    for (const auto& [difficulty, heroes, rivals, isUnbalanced] :
         std::vector<std::tuple<int, GameManager::Units, GameManager::Units, bool>>{
             {0, team(1, 1), team(1, 9), false},
             {1, team(1, 5), team(1, 7), false},
             {1, team(1, 5), team(1, 8), true},
             {1, team(2, 5), team(3, 9), true},
             {1, {}, {}, false}}) {
        chapter->difficulty = difficulty;
        EXPECT_EQ(UnitScreen::isUnbalancedGame(chapter, heroes, rivals), isUnbalanced);
    }
}
