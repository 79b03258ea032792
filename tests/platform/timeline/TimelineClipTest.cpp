/*
 * Plays small timelines, written as JSON in the tests, and checks the frames, the events and the
 * placing of objects. open() parses the text, puts a clip on the stage of a started layer and logs
 * what it tells; passFrames() then moves the layer's time, and the clip with it. The timelines run
 * at 100 frames a second, which passFrames() counts on.
 */
#include "platform/timeline/TimelineClip.h"
#include "platform/lattice/Layer.h"

#include <gmock/gmock.h>

using namespace timeline;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A clip of a hundred frames a second on the stage, which writes down what it tells.
class TimelineClipTest : public testing::Test {
protected:
    TimelineClipTest() { layer->start(); }
    void open(const std::string& text) {
        clip = make<TimelineClip>(make<Timeline>(Description::parse(text), nullptr));
        layer->stage()->addChild(clip);
        for (const char* type : {"a", "b", "c", TimelineClip::SEQUENCE_END})
            clip->addEventListener(type, clip.get(), [this](Event& event) { log.push_back(event.type); });
    }
    void passFrames(double frames) { layer->advance(frames / 100); }

    lattice::LayerPtr layer = make<lattice::Layer>();
    std::shared_ptr<TimelineClip> clip;
    std::vector<std::string> log;
};

// The sequence covers frames 3, 4 and 5, both ends included, so a round takes three frames and
// tells a, b and c.
constexpr const char* SHOT = R"({"frames": 8, "fps": 100, "size": [100, 50],
    "sequences": [{"name": "shot", "from": 3, "to": 5}],
    "events": [{"frame": 3, "name": "a"}, {"frame": 4, "name": "b"}, {"frame": 5, "name": "c"}]})";
constexpr const char* END = TimelineClip::SEQUENCE_END;

TEST_F(TimelineClipTest, TellsEveryFrameAndThenTheEnd) {
    open(SHOT);
    passFrames(3);
    EXPECT_EQ(clip->frame(), 1) << "it stands until it is played";
    clip->loop = false;
    clip->gotoAndPlay("shot");
    // Jumping tells nothing by itself; the event of the first frame comes with the next step.
    EXPECT_THAT(log, IsEmpty());
    // Frames 3, 4 and 5 begin after 0, 1 and 2 frames, so all have been told by 2.5. The end waits
    // for 3, when the last one has been shown for its full time.
    passFrames(2.5);
    EXPECT_THAT(log, ElementsAre("a", "b", "c"));
    passFrames(0.5);
    EXPECT_THAT(log, ElementsAre("a", "b", "c", END));
    passFrames(20);
    EXPECT_EQ(clip->frame(), 5);
    EXPECT_EQ(log.size(), 4u);
}

TEST_F(TimelineClipTest, ALoopEndsInEveryRound) {
    open(SHOT);
    clip->gotoAndPlay("shot");
    // Two rounds of three frames and one frame more: the third round has just reached frame 4.
    passFrames(7);
    EXPECT_EQ(clip->frame(), 4);
    EXPECT_THAT(log, ElementsAre("a", "b", "c", END, "a", "b", "c", END, "a", "b"));
}

TEST_F(TimelineClipTest, AListenerThatJumpsEndsTheStep) {
    open(SHOT);
    clip->addEventListener(END, clip.get(), [this] { clip->gotoAndPlay(5); });
    clip->gotoAndPlay("shot");
    // Enough time for many rounds, but the jump made by the listener drops what is left of the
    // step. Otherwise a listener that always jumps back would be called again and again here.
    passFrames(100);
    EXPECT_THAT(log, ElementsAre("a", "b", "c", END));
    passFrames(1);
    EXPECT_THAT(log, ElementsAre("a", "b", "c", END, "c", END));
}

TEST_F(TimelineClipTest, AFrameOutsideTheSequencePlaysTheWholeTimeline) {
    open(SHOT);
    clip->gotoAndPlay("shot");
    // 99 is brought down to the last frame, 8. That lies outside "shot", so the sequence is given
    // up and the next frame is 1.
    clip->gotoAndPlay(99);
    EXPECT_EQ(clip->frame(), 8);
    passFrames(1);
    EXPECT_EQ(clip->frame(), 1);
}

TEST_F(TimelineClipTest, WhatIsMissingEndsInTheNextStep) {
    open(SHOT);
    // Whoever waits for the end of a sequence gets it, once, even if there is none of that name.
    clip->gotoAndPlay("nothing");
    EXPECT_THAT(log, IsEmpty());
    passFrames(1);
    passFrames(1);
    EXPECT_THAT(log, ElementsAre(END));

    const auto empty = make<TimelineClip>(nullptr);
    int ends = 0;
    empty->addEventListener(END, empty.get(), [&] { ++ends; });
    layer->stage()->addChild(empty);
    empty->gotoAndPlay("shot");
    passFrames(1);
    EXPECT_EQ(ends, 1);
}

TEST_F(TimelineClipTest, ObjectsMoveBetweenTheirKeysAndCodeMayMoveThemFurther) {
    open(R"({"frames": 9, "fps": 100, "size": [100, 50], "objects": [
        {"id": "half", "mask": true, "polygon": [[0, 0], [9, 0], [9, 9]], "keys": [{"frame": 1}]},
        {"id": "ship", "pivot": [2, 3], "maskedBy": "half", "keys": [
            {"frame": 2, "x": 10, "rotation": 90},
            {"frame": 6, "x": 30, "y": 8, "scaleX": 2, "hold": true},
            {"frame": 8, "y": 0}]}]})");
    const auto ship = clip->object("ship"), half = clip->object("half");
    EXPECT_FALSE(ship->visible()) << "nothing shows before the first key";
    const auto middle = [&] { return ship->matrix().apply({2, 3}); };

    // Halfway from frame 2 to 6: x is (10 + 30) / 2 = 20 and y is (0 + 8) / 2 = 4. The key at 6
    // names no rotation, so the 90 degrees stay.
    clip->gotoAndStop(4);
    EXPECT_NEAR(middle().x, 20, 1e-9);
    EXPECT_NEAR(middle().y, 4, 1e-9);
    const lattice::Point right = ship->matrix().apply({3, 3});
    EXPECT_NEAR(right.y - middle().y, 1.5, 1e-9) << "turned clockwise, half stretched";
    clip->gotoAndStop(7);
    EXPECT_NEAR(middle().y, 8, 1e-9) << "held";
    // What code sets outlives the change of frame: the key at 8 asks for 0, yet the object stands
    // at 100.
    ship->setY(100);
    clip->gotoAndStop(8);
    EXPECT_NEAR(middle().y, 100, 1e-9);

    half->setY(-5);
    clip->gotoAndStop(2);
    EXPECT_NEAR(half->matrix().apply({0, 0}).y, -5, 1e-9);
    // The width comes from the size in the description, not from what is drawn.
    EXPECT_EQ(clip->width(), 100);
}

}
