/*
 * Checks single widgets and effects of the interface on a running layer: buttons, bars, lists,
 * tables and the tweens that move them. Results are read from the widgets' positions and texts or
 * from the notes that callbacks leave in `told`. Tweens follow tween::step and layout follows the
 * layer's advance, so a test moves whichever clock its widget needs, or both in turn.
 */
#include "game/gui/bars/BarHealComponent.h"
#include "game/gui/bars/BarPendingHeroComponent.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/effects/ImageWithGlow.h"
#include "game/gui/effects/TweenUtil.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/slantedOutline.h"
#include "game/gui/widgets/FramedTable.h"
#include "platform/lattice/Quad.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;

struct GuiWidgetsTest : LayerTest {
    // The widgets look up their text formats while they are built, so these must exist before a
    // test makes one.
    GuiWidgetsTest() { TextFormat::registerFormats(); }

    void press(const lattice::DisplayObjectPtr& object) {
        const Rectangle bounds = object->bounds(nullptr);
        const Point middle{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
        touch(Phase::BEGAN, middle);
        touch(Phase::ENDED, middle);
    }
};

TEST_F(GuiWidgetsTest, OnlyAnEnabledButtonIsHeardAroundIt) {
    const auto screen = add(make<lattice::Sprite>());
    screen->addEventListener("triggered", screen.get(), [this] { note("pressed"); });
    const auto rich = make<VXScaleButton>(ScaleButton::BLUE, "Engage");
    const auto plain = make<ScaleButton>(ScaleButton::RED, "Leave");
    // The buttons must not overlap, or a press on one could land on the other.
    plain->setY(200);
    screen->addChild(rich);
    screen->addChild(plain);
    press(rich);
    press(plain); // is heard only on itself
    EXPECT_THAT(told, ElementsAre("pressed"));
    // A disabled button swallows the press, so the count stays at 1 until it is enabled again.
    rich->disable();
    press(rich);
    EXPECT_EQ(told.size(), 1U);
    rich->enable();
    press(rich);
    EXPECT_EQ(told.size(), 2U);
}

TEST_F(GuiWidgetsTest, CaptionAndAmountStayWithinTheButton) {
    const auto button = add(make<VXScaleButton>(ScaleButton::GREEN, "Ersatzteile besorgen"));
    button->updateQuantity("1250");
    // Caption and amount share this row, and it is the row that shrinks when both together are too
    // wide.
    const auto row = button->contentLabel()->parent();
    layer->advance(0.1);
    EXPECT_LT(row->bounds(nullptr).right(), 220);
    EXPECT_GT(row->bounds(nullptr).x, 0);
    const double shrunk = row->scale();
    button->hideQuantity();
    button->updateText("Los");
    // The scale is worked out anew for each content, so a short caption alone grows back and isn't
    // held at the old size.
    EXPECT_GT(row->scale(), shrunk);
}

TEST_F(GuiWidgetsTest, HealthCountsToItsNewValue) {
    const auto bar = add(make<BarHealComponent>(nullptr));
    bar->value = 100;
    bar->maximun = 500;
    bar->updateUI();
    bar->animateToValue(400, 500, false, [this] { note("there"); });
    // A step of no length starts the tween, so that the next step counts in full.
    tween::step(0);
    tween::step(0.25);
    // A quarter of a second is half the way from 100 to 400, which is 250. The further 0.3 seconds
    // go past the end, and the number stops at 400.
    EXPECT_EQ(bar->shownText(), "250/500");
    tween::step(0.3);
    EXPECT_EQ(bar->shownText(), "400/500");
    EXPECT_THAT(told, ElementsAre("there"));
    EXPECT_EQ(bar->value, 100) << "the caller sets it";
}

TEST_F(GuiWidgetsTest, AWaitingUnitShowsItsShareOfAWeek) {
    BarPendingHeroComponent bar(260, 32, {});
    constexpr double HOUR = 60 * 60 * 1000;
    // A week has 168 hours: 84 are 50 percent, and 0.8 are about 0.48 percent, shown as 0.
    for (const auto& [hours, percent] : {std::pair{168.0, 100}, {84.0, 50}, {0.8, 0}, {0.0, 0}}) {
        bar.setTimeLeft(hours * HOUR);
        EXPECT_EQ(bar.value, percent) << hours;
    }
}

TEST_F(GuiWidgetsTest, JoinedButtonsShareTheirSlant) {
    using Assets = VXAssetsManager;
    struct Pair {
        const char *left, *right;
        // The first pair overlaps from x 257 to 343, and its seam runs from 341 at the top to 255
        // at the bottom. In the overlap just the outlines decide which button is hit; the second
        // pair leans the other way.
        double offset, seamAbove, seamBelow, height; // of the right one; where the seam crosses their edges
    };
    for (const Pair& pair : {Pair{Assets::TEXTURE_NAME_BUTTON_SPLIT_LEFT,
                                  Assets::TEXTURE_NAME_BUTTON_SPLIT_RIGHT, 257, 341, 255, 86},
                             Pair{Assets::BTN_CHARACTER, Assets::BTN_WEAPONS, 175, 173, 218, 48}}) {
        const auto add = [&](const char* skin, double x) {
            const auto button = this->add(make<controls::Button>(), x);
            button->setSkin(make<lattice::Quad>(343, pair.height));
            button->setOutline(slantedOutline(skin));
            button->addEventListener("triggered", button.get(), [this, skin] { note(skin); });
            return button;
        };
        const auto left = add(pair.left, 0), right = add(pair.right, pair.offset);
        // Touches 4 to the left and 4 to the right of the seam, one unit inside the upper and the
        // lower edge, where a wrong slant would show most.
        for (const auto& [seam, y] : {std::pair{pair.seamAbove, 1.0}, {pair.seamBelow, pair.height - 1}})
            for (const double side : {-4, 4}) {
                touch(Phase::BEGAN, {seam + side, y});
                touch(Phase::ENDED, {seam + side, y});
            }
        EXPECT_THAT(std::exchange(told, {}), ElementsAre(pair.left, pair.right, pair.left, pair.right));
        // The next pair is put in the same place, so this one has to leave first.
        left->removeFromParent();
        right->removeFromParent();
    }
}

TEST_F(GuiWidgetsTest, TheLastWordToTheSplitButtonsCounts) {
    const auto buttons = add(make<CrewStardockSplitButtons>(nullptr));
    buttons->show([this] { note("shown"); });
    tween::step(0);
    tween::step(0.1);
    // Comes while the buttons are still moving in. The hiding must replace the showing, including
    // its callback, so "shown" is never noted.
    buttons->hide([this] { note("hidden"); });
    for (int i = 0; i < 10; ++i)
        tween::step(0.1);
    EXPECT_THAT(told, ElementsAre("hidden"));
    EXPECT_EQ(buttons->childAt(1)->x(), 640);
}

TEST_F(GuiWidgetsTest, TweensCanBeStoppedOnALivingTree) {
    const auto box = add(make<lattice::Sprite>()), leaf = make<lattice::Sprite>();
    const auto picture = make<lattice::Quad>(10, 10);
    box->addChild(leaf);
    leaf->addChild(picture);
    // The box and the picture two levels below it get the same tween; the picture checks that the
    // search goes deeper than direct children.
    for (const lattice::DisplayObjectPtr& object : std::vector<lattice::DisplayObjectPtr>{box, picture})
        tween::to(object, 1, {{lattice::X, 100}}, {.ease = "linear"});
    tween::step(0);
    // Stops what moves below the box but not the box itself, which at half a second of a linear
    // second has reached 50.
    TweenUtil::removeTweens(box);
    tween::step(0.5);
    EXPECT_EQ(picture->x(), 0);
    EXPECT_EQ(box->x(), 50) << "the box itself goes on";
}

TEST_F(GuiWidgetsTest, AListComesFromItsFarEnd) {
    struct Tile : controls::ItemRenderer {
        void initialize() override { addChild(make<lattice::Quad>(100, 100)); }
    };
    const auto list = add(make<controls::List>([] { return make<Tile>(); }));
    list->setLayout(controls::HorizontalLayout{});
    list->setSize(300, 100);
    list->setCollection(make<controls::ListCollection>(List(10)));
    // Ten tiles of 100 in a window of 300 leave 700 to scroll, so the list starts at 700.
    // Scrolling to index 2 later ends at 200.
    AnimationUtils::initListFadeAndScroll(list);
    layer->advance(0.1);
    EXPECT_EQ(list->horizontalScrollPosition(), 700);
    const auto entrance = make<tween::Timeline>();
    entrance->timeScale = 1.4;
    AnimationUtils::listHorizontalFadeAndScroll(list, 2, entrance, 1.3, 1.25);
    double seconds = 0;
    // The limit of 5 seconds ends the loop even if the timeline doesn't finish. Expected are 1.3 +
    // 1.25 = 2.55 seconds, divided by the speed of 1.4: about 1.82.
    for (; !entrance->isOver() && seconds < 5; seconds += 0.02) {
        tween::step(0.02);
        layer->advance(0.02);
    }
    EXPECT_NEAR(seconds, 2.55 / 1.4, 0.05) << "the entrance ends with the list, at its own speed";
    EXPECT_EQ(list->horizontalScrollPosition(), 200);
    EXPECT_EQ(list->alpha(), 1);
}

TEST_F(GuiWidgetsTest, ACallComesAfterTheFadeThatATouchHasStartedWithIt) {
    const auto button = add(make<lattice::Quad>(100, 100));
    // Begins at 1, so the test also fails if the call doesn't come at all.
    double alphaAtTheCall = 1;
    button->addEventListener("touch", button.get(), [&](Event& event) {
        if (static_cast<lattice::TouchEvent&>(event).phase != lattice::TouchPhase::ENDED) return;
        tween::to(button, 0.1, {{lattice::ALPHA, 0}});
        // Fade and call last equally long but hang on different clocks. The call must find the
        // fade finished, or it would act on a button still partly visible.
        lattice::juggler().delayCall(nullptr, 0.1, [&] { alphaAtTheCall = button->alpha(); });
    });
    runtime::TouchInput down(0, Phase::BEGAN, {50, 50}), up(0, Phase::ENDED, {50, 50});
    // No frame passes between the two events, so fade and call start outside a frame. At 24 frames
    // a second 0.1 falls between the second and the third, and five frames are plenty.
    application->stage()->dispatchEvent(down);
    application->stage()->dispatchEvent(up);
    for (int i = 0; i < 5; ++i) {
        tween::step(1 / 24.0);
        layer->advance(1 / 24.0);
    }
    EXPECT_EQ(alphaAtTheCall, 0);
}

TEST_F(GuiWidgetsTest, TheLightOnACoverWaitsFourSeconds) {
    const auto texture = lattice::Texture::fromColor(100, 100, 0xFFFFFF);
    const auto cover = add(make<ImageWithGlow>(texture, texture, true));
    const auto light = cover->childAt(1);
    const double start = light->x();
    // Starts the waiting time. At 3.9 seconds the light has not moved; at 4.2 it is on its way.
    tween::step(0);
    tween::step(3.9);
    EXPECT_EQ(light->x(), start);
    tween::step(0.3);
    EXPECT_GT(light->x(), start);
}

TEST_F(GuiWidgetsTest, ATableShowsAsManyWholeRowsAsFit) {
    constexpr double ROW = 52;
    // Thirteen rows fit. Of 40 rows 27 are left over, which makes 27 * 52 = 1404 to scroll, a
    // whole number of rows.
    for (const auto& [rows, hidden] : {std::pair{5, 0}, {13, 0}, {40, 27}}) {
        const auto table = add(make<FramedTable>(std::vector<FramedTable::Column>{}, [] {
            const auto row = make<controls::ItemRenderer>();
            row->setSize(580, ROW);
            return row;
        }));
        const auto collection = make<controls::ListCollection>();
        for (int i = 0; i < rows; ++i)
            collection->add(i);
        table->list->setCollection(collection);
        layer->advance(0.1);
        EXPECT_EQ(table->list->maxVerticalScrollPosition(), hidden * ROW) << rows;
        // The table has to end above the lowest 112 of a stage 1136 high, however many rows it
        // holds.
        EXPECT_LE(table->bounds(nullptr).bottom(), 1136 - 112) << rows;
    }
}
