/*
 * Plays file frames on nodes of a scene that is never shown, and checks positions, frame scripts
 * and "end" events after given stretches of time. Playing a label sets a node running, and
 * advancing the scene moves it, runs the scripts of the frames passed and reports the end of the
 * range. Further tests cover copying and disposing of nodes, and an emitter driven by hand.
 */
#include "platform/prism/Scene.h"
#include "platform/runtime/Application.h"

#include <gmock/gmock.h>

using namespace prism;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A scene of thirty file frames a second, in which "walker" moves one unit to the right in each of them.
class PlayingTest : public testing::Test {
protected:
    PlayingTest() {
        scene->frameRate = 30;
        walker->setPoses(std::make_shared<Poses>());
        // Frames 0 to 40, since "run" reaches to 40; each pose's x equals its frame, so x() tells
        // which frame is shown.
        auto poses = std::make_shared<Poses>(41);
        for (int frame = 0; frame < 41; ++frame)
            (*poses)[std::size_t(frame)].translation.x = float(frame);
        walker->setPoses(poses);
        scene->addChild(walker);
        scene->addLabel({"walk", 10, 20});
        scene->addLabel({"run", 30, 40});
        walker->addEventListener("end", walker.get(), [this] { log.push_back("end"); });
    }
    // The scene counts in seconds, at thirty frames each.
    void passFrames(double frames) { scene->advance(frames / 30); }

    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    std::shared_ptr<Scene> scene = make<Scene>(make<GraphicsContext>());
    NodePtr walker = make<Node>("walker");
    std::vector<std::string> log;
};

TEST_F(PlayingTest, SlowDrawingSkipsFramesButNoFrameScript) {
    for (const int frame : {10, 12, 20})
        walker->onFrame(
            frame, [this, frame] { log.push_back(toText(double(frame))); }, false);
    walker->play("walk", 0, Scope::NODE);
    passFrames(0.5);
    EXPECT_THAT(log, ElementsAre("10"));
    EXPECT_EQ(walker->x(), 10);
    // From 10.5 to 13.5: the node shows frame 13, with nothing in between, and the script of frame
    // 12 runs although that frame was never shown. The next 100 frames stop at 20, the end of the
    // range.
    passFrames(3);
    EXPECT_EQ(walker->x(), 13);
    passFrames(100);
    EXPECT_EQ(walker->x(), 20);
    EXPECT_THAT(log, ElementsAre("10", "12", "20", "end"));
}

TEST_F(PlayingTest, BlendsFromWhereverTheNodeStands) {
    walker->setX(100);
    walker->play("walk", 4, Scope::NODE);
    std::vector<double> places;
    for (int frame = 0; frame < 6; ++frame) {
        passFrames(1);
        places.push_back(walker->x());
    }
    // After n of the four blending frames the node has gone n/4 of the way from 100 to the pose of
    // that moment. The first gives 100 + (11 - 100) / 4 = 77.75, the fourth is the pose 14 itself,
    // and from then on the poses rule alone.
    EXPECT_THAT(places, ElementsAre(77.75, 56, 34.75, 14, 15, 16));
}

TEST_F(PlayingTest, ARangeThatIsReplacedReportsNothingMore) {
    walker->onFrame(
        12, [this] { walker->play("run", 0, Scope::NODE); }, true);
    walker->onFrame(
        13, [this] { log.push_back("13"); }, true);
    walker->play("walk", 0, Scope::NODE);
    // Time enough to pass both 13 and 20, but the script at 12 has switched to "run" by then, so
    // neither the script of 13 nor the end of "walk" is reported.
    passFrames(15);
    EXPECT_THAT(log, IsEmpty());
    passFrames(15);
    EXPECT_EQ(walker->x(), 40);
    EXPECT_THAT(log, ElementsAre("end"));
}

TEST_F(PlayingTest, ATreePlaysWithEverythingBelowIt) {
    const auto pivot = make<Node>("pivot");
    const auto smoke = make<Emitter>("smoke"), sparks = make<Emitter>("sparks");
    sparks->visible = false;
    for (const NodePtr& node : {pivot, NodePtr(smoke), NodePtr(sparks)})
        scene->addChild(node);
    // The pivot has a range of its own but no poses, so it keeps its place and still reports its
    // end. The walker has no label and plays by the scene's.
    pivot->addLabel({"walk", 10, 20});
    pivot->setX(7);
    pivot->addEventListener("end", pivot.get(), [this] { log.push_back("pivot ends"); });

    scene->play("walk", 0, Scope::TREE);
    passFrames(10);
    EXPECT_EQ(walker->x(), 20);
    EXPECT_EQ(pivot->x(), 7) << "a node without keys is never moved";
    EXPECT_THAT(log, ElementsAre("end", "pivot ends"));
    EXPECT_FALSE(smoke->inFlight().empty());
    EXPECT_TRUE(sparks->inFlight().empty());
}

TEST_F(PlayingTest, AJumpStaysWhereItWent) {
    walker->onFrame(
        30, [this] { log.push_back("30"); }, true);
    walker->play("walk", 0, Scope::NODE);
    // The jump stops the running range without an "end", and does not run the script of the frame
    // it lands on.
    scene->goTo("run", Scope::TREE);
    passFrames(5);
    EXPECT_EQ(walker->x(), 30);
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(PlayingTest, TimeOfAPauseDoesNotCount) {
    walker->play("walk", 0, Scope::NODE);
    scene->updating = false;
    application->step(1000);
    // Playing alone moves nothing: the walker is still at 0, not at 10, until the scene is
    // updated. After the pause 100 milliseconds are three frames, hence 13; the 1000 before them
    // are lost.
    EXPECT_EQ(walker->x(), 0);
    scene->updating = true;
    application->step(100);
    EXPECT_EQ(walker->x(), 13);
}

TEST(Node, CopiesShareMaterialsUntilOneIsReplaced) {
    const auto card = make<Node>("card"), face = make<Node>("face");
    const auto look = make<Material>("look");
    face->surfaces.push_back({std::make_shared<Geometry>(), look});
    face->visible = false;
    card->addChild(face);
    card->visible = false;

    const NodePtr copy = card->clone();
    // The copied node itself comes out visible even from a hidden original, while nodes below it
    // keep their own setting. It has no parent until it is added somewhere.
    EXPECT_TRUE(copy->visible);
    EXPECT_FALSE(copy->find("face")->visible);
    EXPECT_EQ(copy->parent(), nullptr);
    EXPECT_EQ(copy->material("look"), look);

    const MaterialPtr own = look->clone("own");
    copy->replaceMaterial(look, own);
    EXPECT_THAT(copy->materials(), ElementsAre(own));
    EXPECT_THAT(card->materials(), ElementsAre(look));
}

TEST(Node, DisposedNodesLeaveTheSceneWithAllBelowThem) {
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    const auto scene = make<Scene>(make<GraphicsContext>());
    const auto card = make<Node>("card"), face = make<Node>("face");
    scene->addChild(card);
    card->addChild(face);
    EXPECT_TRUE(face->attached());
    card->dispose();
    // Disposing a second time must do no harm.
    card->dispose();
    EXPECT_FALSE(face->attached());
    EXPECT_THAT(scene->children(), IsEmpty());
}

TEST(Emitter, SendsItsGroupsEvenlyOverTheRun) {
    struct Sparks : Emitter {
        using Emitter::Emitter;
        using Emitter::simulate;
    };
    const auto sparks = make<Sparks>("sparks");
    // Three shots share six particles and 0.9 seconds, so two leave every 0.3 seconds, after a
    // delay of 1. The second step ends at 1.0 with the first pair; the fourth, 1.0 into the run,
    // has had the shots at 0, 0.3, 0.6 and 0.9, which makes 8. Two loops end at 12, and a life of
    // 100 lets none die meanwhile.
    sparks->settings = {.particles = 6, .shots = 3, .duration = 0.9, .loops = 2, .delay = 1, .life = 100};
    // Time before the start must not use up the delay.
    sparks->simulate(5);
    EXPECT_EQ(sparks->inFlight().size(), 0) << "it waits for its start";
    sparks->start();
    std::vector<std::size_t> flying;
    for (int step = 0; step < 8; ++step) {
        sparks->simulate(0.5);
        flying.push_back(sparks->inFlight().size());
    }
    EXPECT_THAT(flying, ElementsAre(0, 2, 4, 8, 10, 12, 12, 12));
    // Stopping removes particles in flight at once, however much life they have left.
    sparks->stop();
    EXPECT_TRUE(sparks->inFlight().empty());
}

}
