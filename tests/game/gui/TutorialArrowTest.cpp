/*
 * Checks how a tutorial step points at a place on the screen and where it puts its text. A step is
 * built from its description and the bounds of the place, waits for the textures, starts, and is
 * then moved on frame by frame. The arrow must leave the marked button usable, and the text must
 * keep clear of the hand and of the lit place. Every frame drives both the tweens and the layer.
 */
#include "game/gui/tutorial/TutorialArrow.h"

#include "engine/globals/KXGEEventType.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/tutorial/HandComponent.h"
#include "game/gui/tutorial/Tutorial.h"
#include "game/gui/tutorial/TutorialComponent.h"
#include "platform/lattice/Quad.h"
#include "platform/tween/Tweening.h"
#include "tests/game/gui/shown.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;

namespace {

struct TutorialArrowTest : LayerTest {
    std::shared_ptr<KXGECustomAssetManager> textures = make<KXGECustomAssetManager>();

    TutorialArrowTest() {
        useTexts();
        // The step finds its pictures by name; plain white ones of 120 by 150 are enough, as only
        // positions are compared.
        for (const char* name : {TextureNames::ARROW_RECRUIT, TextureNames::POPUP_BG_DAMAGE, "hand"})
            textures->addTexture(name, lattice::Texture::fromColor(120, 150, 0xFFFFFF));
        KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, textures);
    }
    // The container lives longer than the test and would keep its textures.
    ~TutorialArrowTest() override {
        KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, nullptr);
    }
    // Tweens and the layer have separate clocks; both move by 0.05 seconds, with the tweens first
    // so that the layer sees their new values.
    void frame() {
        tween::step(0.05);
        layer->advance(0.05);
    }
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
};

}

TEST_F(TutorialArrowTest, ItMarksAPlaceThatTheScreenKeeps) {
    const auto button = add(make<lattice::Quad>(100, 100), 200, 600);
    button->addEventListener("touch", button.get(), [this] { note("button"); });
    const KXGETutorialBound place{.place = {200, 600, 100, 100}, .direction = TutorialBounds::ARROW};
    const auto step = add(make<Tutorial>(
        TutorialStep{.key = TutorialKeys::TUTORIAL_03_01_STARDOCK, .texts = 1}, tutorialBounds({{place}})));
    step->addEventListener(KXGEEventType::TUTORIAL_FINISHED, step.get(), [this] { note("finished"); });
    step->wait(textures);
    step->start();
    for (int i = 0; i < 10; ++i)
        frame();

    const auto arrow = findShown<TutorialArrow>(step);
    ASSERT_TRUE(arrow);
    // The button reaches from x 200 to 300, so the arrow's middle stands at 250.
    EXPECT_EQ(arrow->x() + TutorialArrow::WIDTH / 2, 250);
    // The starting values lie outside the arrow's range, so the first frame replaces both. The y
    // axis points down: the highest position is the smallest y.
    double highest = 1000, lowest = 0;
    for (int i = 0; i < 40; ++i) {
        frame();
        highest = std::min(highest, arrow->y());
        lowest = std::max(lowest, arrow->y());
    }
    // At the top of its swing the arrow's lower edge touches the button at y 600; from there it
    // dips 20 further down. The 40 frames, 2 seconds in total, cover a whole swing.
    EXPECT_NEAR(highest + TutorialArrow::HEIGHT, 600, 1);
    EXPECT_NEAR(lowest - highest, 20, 1);

    tap({250, 650});
    // The listener hears the beginning and the end of the touch, hence two notes. The step lets
    // the touch through and isn't finished by it.
    EXPECT_THAT(told, ElementsAre("button", "button"));
    told.clear();
    // This tap hits nothing but the step itself, which ends it.
    tap({500, 900});
    EXPECT_THAT(told, ElementsAre("finished"));
}

TEST_F(TutorialArrowTest, TheTextGivesWayToTheHandAndToWhatIsLit) {
    // Asks for the text at y 400 each time, so that the results show when the step moves it away
    // from there. The direction is the angle of the hand, or -1 for none.
    const auto start = [this](const Rectangle& place, int direction) {
        const KXGETutorialBound bound{
            .place = place, .direction = direction, .dispatcher = make<EventDispatcher>()};
        const auto step =
            add(make<Tutorial>(TutorialStep{.key = TutorialKeys::TUTORIAL_CHARACTER_RIVAL_SELECT,
                                            .texts = 1,
                                            .tops = {400},
                                            .waiting = {1}},
                               tutorialBounds({{bound}})));
        step->wait(textures);
        step->start();
        for (int i = 0; i < 10; ++i)
            frame();
        return step;
    };
    // The place ends at y 350 and the hand comes from below, so the text has to move under the
    // hand and not just under the place.
    const auto fromBelow = start({200, 100, 150, 250}, 270);
    const auto hand = findShown<HandComponent>(fromBelow);
    ASSERT_TRUE(hand);
    EXPECT_GE(findShown<TutorialComponent>(fromBelow)->y(), hand->bounds(fromBelow.get()).bottom());
    // A step left on the stage would stay beneath the next one.
    fromBelow->dispose();

    // The place covers y 200 to 450, so a text at 400 would lie on it; it moves to 450 or lower.
    const auto fromAbove = start({200, 200, 150, 250}, 90);
    EXPECT_GE(findShown<TutorialComponent>(fromAbove)->y(), 450);
    fromAbove->dispose();

    // The lit place begins at y 450. A text that starts at 400 could reach into it, so here its
    // lower edge counts.
    const auto toRead = start({50, 450, 540, 300}, -1);
    EXPECT_LE(findShown<TutorialComponent>(toRead)->bounds(toRead.get()).bottom(), 450);
}
