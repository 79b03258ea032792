/*
 * Plays fingers on a small tree, a card at the origin with a face of 300 × 300 inside it, and
 * checks who hears of them. Touch events rise from the face to the card, while taps, swipes and
 * buttons turn them into single calls. Handlers write into told, so each expectation checks the
 * order of calls as well as their number.
 */
#include "platform/lattice/Button.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Swipe.h"
#include "platform/lattice/Tap.h"
#include "platform/lattice/Texture.h"
#include "tests/platform/lattice/LayerTest.h"

namespace lattice {

using testing::ElementsAre;
using testing::IsEmpty;

struct TouchTest : LayerTest {
    SpritePtr card = add(make<Sprite>());
    std::shared_ptr<Quad> face = make<Quad>(300, 300);

    TouchTest() { card->addChild(face); }
    void tap(Point place) {
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
    }
};

TEST_F(TouchTest, ASwipeComesBeforeTheEndAndADragIsNoTap) {
    face->addEventListener("touch", face.get(), [&](Event& event) {
        const auto& finger = static_cast<TouchEvent&>(event);
        // Indexed by the value of the phase, so the order must be that of TouchPhase; "bmec"
        // further down relies on the same order.
        constexpr const char* NAMES[] = {"began", "moved", "ended", "cancelled"};
        note(NAMES[static_cast<int>(finger.phase)]);
        EXPECT_EQ(finger.isOver(card.get()), finger.phase == TouchPhase::BEGAN);
    });
    make<Tap>(card, [&] { note("tap"); });
    const auto disabled = make<Swipe>(face, [&] { note("wrong"); });
    make<Swipe>(card, [&](Swipe& swipe) {
        EXPECT_EQ(swipe.start(), (Point{250, 100}));
        // The finger went from (250, 100) to (310, 90), yet the smaller part, -10 upwards, is
        // dropped from the offset.
        EXPECT_EQ(swipe.offset(), (Point{60, 0}));
        note("swipe");
    });
    // Both are decided before the first handler runs.
    make<Swipe>(face, [&] { note("counted"); });
    disabled->setEnabled(false);

    touch(Phase::BEGAN, {250, 100});
    touch(Phase::MOVED, {310, 90}); // off the card, which keeps the touch
    touch(Phase::ENDED, {400, 90});
    // Three touches give four phases: the end came at a new place, so a move to it is reported
    // first. No "tap" appears, as the finger had travelled.
    EXPECT_THAT(told, ElementsAre("began", "moved", "counted", "swipe", "moved", "ended"));
}

TEST_F(TouchTest, OnlyTheInnermostEnabledTapFires) {
    make<Tap>(card, [&] { note("outer"); });
    const auto inner = make<Tap>(face, [&] { note("inner"); });
    tap({10, 10});
    inner->setEnabled(false);
    tap({10, 10});
    make<Tap>(face); // without a handler it still swallows
    tap({10, 10});
    EXPECT_THAT(told, ElementsAre("inner", "outer"));
}

TEST_F(TouchTest, AFingerPressesTheNearestButtonBesideIt) {
    const auto place = [this](const char* name, double x, double y) {
        const auto button = add(make<Button>(Texture::fromColor(40, 40, 0)), x, y);
        button->addEventListener("triggered", button.get(), [this, name] { note(name); });
    };
    place("left", 400, 400);
    place("right", 460, 400);
    place("covered", 400, 600);
    add(make<Quad>(640, 100), 0, 590);
    for (const Point finger :
         {Point{448, 420}, Point{452, 420}, Point{378, 462}, Point{420, 465}, Point{420, 585}})
        tap(finger);
    // The gap between the buttons runs from 440 to 460, so 448 is 8 from the left one and 12 from
    // the right one, and 452 the reverse. Each axis is measured by itself: 22 aside and 22 below
    // still counts, 25 straight below does not. At 585 the finger is only 15 above the third
    // button, but the quad covers that button.
    EXPECT_THAT(told, ElementsAre("left", "right", "left"));

    touch(Phase::BEGAN, {378, 420});
    touch(Phase::MOVED, {370, 420}); // too far away to be meant
    touch(Phase::ENDED, {370, 420});
    EXPECT_EQ(told.size(), 3U);
}

TEST_F(TouchTest, APressFromBeforeALockTriggersNothing) {
    const auto button = make<Button>(Texture::fromColor(100, 50, 0));
    card->addChild(button);
    button->addEventListener("triggered", button.get(), [&] { note("triggered"); });
    make<Tap>(card, [&] { note("tap"); });

    touch(Phase::BEGAN, {10, 10});
    // Locking in mid-press spoils that press for good: neither the button nor the tap around it
    // answers the release. After unlocking, a whole new tap reaches both, the button first.
    card->setTouchable(false);
    touch(Phase::ENDED, {10, 10});
    EXPECT_THAT(told, IsEmpty());
    card->setTouchable(true);
    tap({10, 10});
    EXPECT_THAT(told, ElementsAre("triggered", "tap"));

    told.clear();
    touch(Phase::BEGAN, {10, 10});
    // Still on the card but outside the button, and too far from the start to be a tap.
    touch(Phase::ENDED, {200, 200});
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(TouchTest, AHandlerMayDisposeWhatIsUnderTheFinger) {
    // The card goes at the first touch, so the end finds no target. The fixture still holds the
    // card, which keeps the pointer valid for the rest of the test.
    face->addEventListener("touch", face.get(), [&] { card->dispose(); });
    make<Tap>(card, [&] { note("tap"); });
    tap({10, 10});
    EXPECT_THAT(told, IsEmpty());
    EXPECT_EQ(stage->numChildren(), 0U);
}

TEST_F(TouchTest, FingersKeepTheirTargets) {
    const auto other = add(make<Quad>(100, 100), 400, 0);
    for (const auto& object : {face, other})
        object->addEventListener("touch", object.get(), [&, object = object.get()](Event& event) {
            note((object == face.get() ? "face " : "other ") +
                 std::to_string(static_cast<TouchEvent&>(event).id));
        });
    touch(Phase::BEGAN, {10, 10}, 1);
    touch(Phase::BEGAN, {410, 10}, 2);
    // The finger is now over the other quad, but the face, where it began, still gets the move.
    touch(Phase::MOVED, {410, 20}, 1);
    EXPECT_THAT(told, ElementsAre("face 1", "other 2", "face 1"));
}

TEST_F(TouchTest, ATakenFingerIsCancelledBelowAndTapsNothing) {
    const auto hear = [&](const DisplayObjectPtr& object, const std::string& name, bool takes) {
        object->addEventListener("touch", object.get(), [=, this](Event& event) {
            auto& finger = static_cast<TouchEvent&>(event);
            note(name + "bmec"[static_cast<int>(finger.phase)]);
            if (takes && finger.phase == TouchPhase::MOVED) finger.take(card);
        });
    };
    hear(face, "face ", false);
    hear(card, "card ", true);
    make<Tap>(card, [&] { note("tap"); });
    touch(Phase::BEGAN, {10, 10});
    touch(Phase::MOVED, {10, 12});
    card->removeChild(face); // the card goes on with its finger
    touch(Phase::ENDED, {10, 12});
    // The card takes the finger during "card m". The cancellation starts at the face and rises
    // through the card too; from then on the card alone hears the finger, even with the face
    // removed.
    EXPECT_THAT(told, ElementsAre("face b", "card b", "face m", "card m", "face c", "card c", "card e"));
}

}
