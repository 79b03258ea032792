/*
 * Plays through the life of popups with real touches on a running layer: opening, being tapped too
 * early, answering and closing. The fixture hands a root sprite to the shared popup manager, and
 * the tests then compare its current popup with the notes collected in `told`. Time moves only
 * when a test advances the layer, so a tap can be placed exactly before or after a popup has
 * opened. Models a popup looks up must be registered before it is made.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGENotificationManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGELocalSettings.h"
#include "game/catalogue/EventType.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/account/SettingSelectables.h"
#include "game/gui/popups/battle/PopupGameSettings.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/GameManager.h"
#include "game/rules/StatsManager.h"
#include "tests/game/gui/shown.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;

namespace {

struct PopupsTest : LayerTest {
    KXGEPopupManager& popups = KXGEPopupManager::get();

    // The formats and the asset manager come first because popups look them up while they build
    // themselves. The loading class is set so that the manager can create a waiting popup on its
    // own.
    PopupsTest() {
        TextFormat::registerFormats();
        const auto assets = make<KXGECustomAssetManager>();
        assets->addTexture("btn_red_x", lattice::Texture::fromColor(60, 60, 0xFF0000));
        KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, assets);
        const auto root = add(make<lattice::Sprite>());
        popups.initialize(root);
        popups.loadingClass = ClassRecord::of<PopupLoading>();
    }
    // The manager outlives the test, so popups left open here would still be there for the next
    // one.
    ~PopupsTest() override { popups.disposeAll(); }

    template <class Popup>
    std::shared_ptr<Popup> open(std::shared_ptr<Popup> popup) {
        popups.addPopUp(popup);
        // A step of no length lets the popup be added without moving its opening forward; tests
        // choose for themselves how far it gets.
        layer->advance(0);
        return popup;
    }
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
    /// Long enough for any popup to open or close.
    void wait() {
        // Ten steps of 0.1 make one second. Small steps let a callback start something that still
        // runs within the same wait.
        for (int i = 0; i < 10; ++i)
            layer->advance(0.1);
    }
    static constexpr Point LOWEST_BUTTON{320, 690}, LEFT_BUTTON{200, 690};
};

// Makes the inherited function callable from a test without going through a particular popup.
struct OnlineAction : PopupBase {
    using PopupBase::checkInternetConnection;
};

}

TEST_F(PopupsTest, AFrameThatIsClosedWhileItOpensClosesOnceItIsOpen) {
    const auto popup = open(make<PopupInfo>());
    popup->onExitCallback = [&] { note("exit"); };
    // A quarter of a second falls into the opening, so the exit below is remembered and carried
    // out later: the popup is still current right after it.
    layer->advance(0.25);
    popup->exit();
    EXPECT_EQ(popups.currentPopup(), popup);
    wait();
    EXPECT_EQ(popups.currentPopup(), nullptr);
    EXPECT_TRUE(popup->disposed());
    EXPECT_THAT(told, ElementsAre("exit"));
}

TEST_F(PopupsTest, AQuestionIsAnsweredOnce) {
    const auto question = make<PopupConfirmation>(nullptr, "Sell?", "Really?");
    question->onConfirmCallback = [&](bool isYes) { note(isYes ? "yes" : "no"); };
    open(question);
    layer->advance(0.3);
    tap(LEFT_BUTTON); // nobody has read it yet
    wait();
    EXPECT_THAT(told, testing::IsEmpty());
    // The first of these taps answers; the second meets a popup that is already closing and must
    // not add another "yes".
    tap(LEFT_BUTTON);
    tap(LEFT_BUTTON);
    wait();
    EXPECT_THAT(told, ElementsAre("yes"));
    EXPECT_EQ(popups.currentPopup(), nullptr);
}

TEST_F(PopupsTest, AMessageWithAnActionStaysUntilTheActionClosesIt) {
    const auto popup = make<PopupInfo>();
    // With a callback of its own the button leaves the closing to that callback. This one doesn't
    // close anything, so the popup stays, and the second tap doesn't repeat the action.
    popup->buttonCallback = [&] { note("action"); };
    open(popup);
    wait();
    tap(LOWEST_BUTTON);
    tap(LOWEST_BUTTON);
    wait();
    EXPECT_THAT(told, ElementsAre("action"));
    EXPECT_EQ(popups.currentPopup(), popup);
}

TEST_F(PopupsTest, AWaitingPopupCanTurnIntoAMessage) {
    const auto popup = open(make<PopupLoading>());
    wait();
    // The same object changes its looks, so the manager's current popup stays the same while a
    // button appears that wasn't there before.
    popup->changeTypePopup(PopupLoading::TYPE_ERROR);
    wait();
    EXPECT_EQ(popups.currentPopup(), popup);
    tap({320, 715});
    wait();
    EXPECT_EQ(popups.currentPopup(), nullptr) << "the new button closes it";
}

TEST_F(PopupsTest, WhatNeedsTheInternetWaitsForIt) {
    const auto game = make<GameManager>();
    KXGEModelContainer::instance().setModel(GameManager::KEY, game);
    // Without a connection the action is held back and a popup asks to try again.
    game->internetConnectionEnabled = false;
    OnlineAction::checkInternetConnection([&] { note("online"); });
    layer->advance(0.1);
    const Point retry{320, 648};
    tap(retry); // before it is open
    wait();
    EXPECT_NE(popups.currentPopup(), nullptr) << "asks once more";
    EXPECT_TRUE(told.empty());
    // The tap near the corner misses the popup's button and must change nothing; the retry after
    // it finds the connection and runs the held action once.
    game->internetConnectionEnabled = true;
    tap({10, 10});
    tap(retry);
    wait();
    EXPECT_THAT(told, ElementsAre("online"));
    EXPECT_EQ(popups.currentPopup(), nullptr);
}

TEST_F(PopupsTest, WhoLeavesABattleInItsPauseGivesItUp) {
    KXGEModelContainer::instance().setModel(StatsManager::KEY, make<StatsManager>());
    const auto battle = make<EventDispatcher>();
    battle->addEventListener(EventType::FORCE_GAME_FINISHED, battle.get(), [&] { note("given up"); });
    const auto pause = open(make<PopupGameSettings>(getModel<KXGECustomAssetManager>(), battle));
    wait();
    const auto leave = findShown<VXScaleButton>(pause);
    ASSERT_TRUE(leave);
    // The event is sent to the button itself, so the test doesn't depend on where the button is
    // placed.
    leave->dispatchEvent("triggered");
    wait();
    EXPECT_THAT(told, ElementsAre("given up"));
    EXPECT_EQ(popups.currentPopup(), nullptr);
}

TEST_F(PopupsTest, ASwitchOfTheSettingsActsAtOnce) {
    const auto notifications = make<KXGENotificationManager>();
    auto& models = KXGEModelContainer::instance();
    models.setModel(KXGENotificationManager::KEY, notifications);
    models.setModel(StatsManager::KEY, make<StatsManager>());
    // The setting is stored outside the test, so it is set here to make sure that the switch turns
    // notifications off.
    KXGELocalSettings::instance().setNotificationsEnabled(true);
    std::vector<controls::ButtonPtr> switches;
    forEachShown(make<SettingSelectables>(), [&](const lattice::DisplayObjectPtr& shown) {
        if (const auto button = std::dynamic_pointer_cast<controls::Button>(shown))
            switches.push_back(button);
    });
    // The switches were collected in the order in which they are shown; the last one belongs to
    // the notifications.
    switches.back()->dispatchEvent("triggered");
    EXPECT_FALSE(notifications->enabled);
    // The container is shared between tests, so the manager is taken out again.
    models.setModel(KXGENotificationManager::KEY, nullptr);
}
