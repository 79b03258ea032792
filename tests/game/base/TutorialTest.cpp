/*
 * Plays a lesson of three steps over a real screen and checks which touches get through, when it
 * waits or hides, and what remains once it or its screen has ended. Lesson supplies the steps and
 * the masks around them, while the screen's button and its "pressed" event leave notes in the log
 * that the tests read. teach() shows the lesson and lets it begin, tap() touches the screen, and
 * nextAction() stands for the player having done what a step asks.
 */
#include "game/base/BaseScreenControler.h"
#include "tests/game/base/ScreensTest.h"

using testing::ElementsAre;

namespace {

// Step 0 means that the lesson hasn't begun. Step 2 carries an action, so it ends with
// nextAction() and not with a tap.
struct Lesson : KXGETutorialView {
    explicit Lesson(std::shared_ptr<EventDispatcher> screen) : _screen(std::move(screen)) {
        for (int i = 0; i < 3; ++i)
            addStep({"Press it", {0, 0, 100, 50}});
        addAction(2, [] {}); // waits for the player
    }
    using KXGETutorialView::currentStep;

protected:
    lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep&) override {
        return make<lattice::Sprite>();
    }
    void baseStep(bool clickable) override {
        // Exactly where the fixture puts its button, so the opening of the mask lies over it.
        const Rectangle place{100, 400, 100, 100};
        // Steps 1 and 2 leave the touch to the button below. In step 3 the mask itself answers and
        // sends "pressed" to the screen.
        if (currentStep() < 3)
            createDisablerMask(place, false, true, clickable);
        else
            createDisablerMultiMask({{.place = place, .eventId = "pressed", .dispatcher = _screen}});
    }

private:
    std::shared_ptr<EventDispatcher> _screen;
};

struct Screen : BaseScreenControler {
    KXGEScreenViewPtr createView() override { return make<BaseScreenView>(); }
};
struct OtherScreen : Screen {};

struct TutorialTest : ScreensTest {
    // Initialized after the base, which has emptied the savegame, and before the first screen is
    // shown.
    const KXGEClientDataVOPtr player = addPlayer();
    int completed = 0;

    TutorialTest() {
        screens->addScreen<Screen>("screen");
        screens->addScreen<OtherScreen>("other");
        // The view is needed below, so the screen has to be up before the button is added.
        show("screen");
        const auto button = make<lattice::Quad>(100, 100, 0xFFFFFF);
        button->setPosition(100, 400);
        button->addEventListener("touch", button.get(), [this] { note("button"); });
        view()->addChild(button);
        view()->addEventListener("pressed", button.get(), [this] { note("pressed"); });
    }
    const KXGEScreenViewPtr& view() const { return screens->currentScreen()->view(); }
    std::shared_ptr<Lesson> teach() {
        const auto lesson = make<Lesson>(view());
        view()->showTutorial("lesson", lesson, [this] { ++completed; });
        run(0.5);
        return lesson;
    }
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
    // The opening reaches from 100 to 200 across and from 400 to 500 down: the first point lies
    // inside, the second outside.
    static constexpr Point BRIGHT{150, 450}, DARK{500, 900};
};

}

TEST_F(TutorialTest, StepsEndWithATapOrWithWhatTheyAskFor) {
    const auto lesson = teach();
    EXPECT_EQ(lesson->currentStep(), 1);
    tap(BRIGHT);
    // The listener hears both the beginning and the end of the touch, hence two notes for one tap.
    EXPECT_THAT(told, ElementsAre("button", "button")) << "the screen takes the touch";
    tap(DARK);
    tap(DARK);
    EXPECT_EQ(lesson->currentStep(), 2) << "a tap doesn't do what was asked for";
    lesson->nextAction();
    told.clear();
    tap(DARK);
    EXPECT_EQ(completed, 0);
    tap(BRIGHT);
    EXPECT_THAT(told, ElementsAre("pressed"));
    EXPECT_EQ(completed, 1);
    EXPECT_FALSE(lesson->isOnStage());
    EXPECT_TRUE(player->isTutorialFinished("lesson"));
    // A finished lesson isn't shown again and null is returned, but its callback runs at once,
    // which takes the count from 1 to 2.
    EXPECT_FALSE(view()->showTutorial("lesson", make<Lesson>(view()), [this] { ++completed; }));
    EXPECT_EQ(completed, 2) << "what follows it comes all the same";
}

TEST_F(TutorialTest, ItWaitsForWhatIsInTheWayAndHidesBelowIt) {
    const auto popups = &KXGEPopupManager::get();
    // Added before the lesson, so that it finds its way blocked from the start and stays at step
    // 0.
    popups->addPopUp(make<KXGEPopupBase>());
    const auto lesson = teach();
    EXPECT_EQ(lesson->currentStep(), 0) << "nobody could read it";
    EXPECT_FALSE(lesson->visible());
    popups->removeCurrentPopUp();
    run(0.5);
    EXPECT_EQ(lesson->currentStep(), 1);

    popups->addPopUp(make<KXGEPopupBase>());
    run(0.5);
    EXPECT_FALSE(lesson->visible()) << "the popup can be pressed";
    popups->removeCurrentPopUp();
    run(0.5);
    EXPECT_TRUE(lesson->visible());
    // Hiding must not cost the player a step.
    EXPECT_EQ(lesson->currentStep(), 1);
}

TEST_F(TutorialTest, WhatItHasLedToIsAwaitedWithoutATouch) {
    const auto acting = std::static_pointer_cast<BaseScreenView>(view());
    const auto lesson = teach();
    tap(DARK);
    // The view is busy when the last two steps are passed. The lesson is finished at once, yet the
    // button stays out of reach until endAction().
    acting->beginAction();
    lesson->nextAction();
    lesson->nextAction();
    EXPECT_TRUE(player->isTutorialFinished("lesson"));
    told.clear();
    tap(BRIGHT);
    EXPECT_TRUE(told.empty());
    acting->endAction();
    run(0.1);
    tap(BRIGHT);
    EXPECT_FALSE(told.empty());
}

TEST_F(TutorialTest, ItGoesWithItsScreenAndComesBack) {
    const auto lesson = teach();
    const auto& tutorials = *getModel<KXGETutorialManager>();
    EXPECT_TRUE(tutorials.isRunning());
    show("other");
    EXPECT_FALSE(lesson->isOnStage() || tutorials.isRunning());
    // Leaving isn't finishing, so the lesson can be given again on a later visit.
    EXPECT_FALSE(player->isTutorialFinished("lesson"));
}

TEST_F(TutorialTest, ItKeepsNoScreenThatEndsWithoutLeaving) {
    // Only a weak pointer, so the test itself doesn't keep the view alive. The lesson holds a
    // shared one, so the view can expire only if the lesson is let go too.
    const std::weak_ptr left = view();
    teach();
    screens->dispose(); // the game starts anew
    screens = make<ScreenManager>(root);
    // The container would otherwise still hold the old manager.
    KXGEModelContainer::instance().setModel(ScreenManager::KEY, screens);
    run(0.5);
    EXPECT_TRUE(left.expired());
}
