/*
 * Provides the fixture for tests that show a screen: a running layer with a root sprite, a fixed
 * clock, disabled tutorials, and managers for screens and popups. show() builds a screen and gives
 * it time to come up; tap(), press(), acceptPopup() and retry() act as the player; answerAll()
 * lets the back end reply. Time moves in run(), which the helpers call as well, so a test that
 * looks at an animation or a delayed popup has to let enough of it pass first.
 */
#pragma once

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/gui/buttons/VXButton.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/popups/PopupLoading.h"
#include "game/rules/TimingService.h"
#include "platform/lattice/Layer.h"
#include "platform/tween/Tweening.h"
#include "tests/game/RulesTest.h"
#include "tests/game/gui/shown.h"

/// The player of RulesTest in front of a screen, past the guided first session.
struct UnitScreensTest : RulesTest {
    // Time stands still at 1000 however long run() steps, so a card stamped with 1000 does not age
    // during a test.
    struct Clock : TimingService {
        double getTime() const override { return 1000; }
    };

    lattice::LayerPtr layer = make<lattice::Layer>(application->stage());
    lattice::SpritePtr root = make<lattice::Sprite>();
    KXGEScreenControllerPtr screen;

    UnitScreensTest() {
        useTexts();
        layer->start();
        layer->stage()->addChild(root);
        auto& models = KXGEModelContainer::instance();
        models.setModel(KXGETimingService::KEY, make<Clock>());
        models.setModel(KXGECustomAssetManager::KEY, make<KXGECustomAssetManager>());
        const auto tutorials = make<TutorialManager>();
        tutorials->enabled = false;
        models.setModel(KXGETutorialManager::KEY, tutorials);
        models.setModel(ScreenManager::KEY, make<ScreenManager>(root));
        KXGEPopupManager::get().initialize(root);
    }
    ~UnitScreensTest() override {
        // Popups and the screen go before the layer that displays them. Some tests have already
        // disposed of their screen and leave the pointer set, so dispose() may be called a second
        // time here.
        KXGEPopupManager::get().disposeAll();
        if (screen) screen->dispose();
        layer->dispose();
        Locale::restart();
    }

    template <class Screen>
    std::shared_ptr<Screen> show(const Table& parameters = {}, const Table& result = {}) {
        const auto shown = make<Screen>();
        screen = shown;
        *shown->extraParams = parameters;
        *shown->result = result;
        // The parameters and the result have to be in place before this call. initialize() follows
        // when preinitialize() reports back, so a screen that waits for the back end is still off
        // the stage when show() returns.
        shown->preinitialize([this, shown] { shown->initialize(root, {}, {}); }, {});
        run(3);
        return shown;
    }
    void run(double seconds) {
        // A round is 0.05 seconds for tweens and layer and a single step for the application:
        // run(0.1) makes two rounds, run(0) none.
        for (double time = 0; time < seconds; time += 0.05) {
            application->step(1);
            tween::step(0.05);
            layer->advance(0.05);
        }
    }
    void tap(Point place) {
        for (const auto phase : {runtime::TouchInput::Phase::BEGAN, runtime::TouchInput::Phase::ENDED}) {
            runtime::TouchInput input(0, phase, place);
            application->stage()->dispatchEvent(input);
            run(0.05);
        }
    }
    /// The button of the screen that has this text.
    void press(const std::string& text) {
        std::shared_ptr<VXButton> wanted;
        forEachShown(screen->view(), [&](const lattice::DisplayObjectPtr& shown) {
            const auto button = std::dynamic_pointer_cast<VXButton>(shown);
            if (button && contains(shownTexts(button), text)) wanted = button;
        });
        if (!wanted) throw Error("There is no button " + text);
        wanted->dispatchEvent("triggered");
        run(1);
    }
    /// What the popup on top says; its button is pressed.
    std::string accept(const std::shared_ptr<PopupLoading>& popup) {
        if (!popup) return "none";
        const std::string title = popup->title.value_or("default");
        popup->buttonCallback();
        run(1);
        return title;
    }
    std::string acceptPopup() {
        // A popup that is no PopupLoading gives "none" as well, just like no popup at all.
        return accept(std::dynamic_pointer_cast<PopupLoading>(KXGEPopupManager::get().currentPopup()));
    }
    /// The connection is lost before a tap, and something else changes until it is back.
    void retry(const std::function<void()>& tap, const std::function<void()>& change) {
        rules->internetConnectionEnabled = false;
        tap();
        run(1);
        // Comes before the button of the popup is pressed, so the repeated attempt meets the
        // changed data.
        change();
        rules->internetConnectionEnabled = true;
        const auto offline =
            std::dynamic_pointer_cast<ConnectionErrorPopup>(KXGEPopupManager::get().currentPopup());
        if (!offline) throw Error("Nobody is told that there is no connection");
        offline->buttonCallback();
        run(1);
    }
    std::vector<std::string> answerAll() {
        // Qualified because accept(popup) above hides the accept() of RulesTest.
        const auto actions = RulesTest::accept();
        run(4);
        return actions;
    }
};
