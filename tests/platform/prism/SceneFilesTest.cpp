/*
 * Loads the game's model and animation files through a real Scene, without a display, and checks
 * that they hold the nodes, meshes, emitters, materials and frame ranges listed here by name. The
 * fixture's load() and loadAnimation() start a read and step the application so that its answer
 * can arrive; the expect helpers then look names up in the loaded tree. The animation tests work
 * on poses alone and compare them with a rest pose by difference(). The last tests leave the
 * content aside and cover the loader itself: missing, cut and falsely sized files, callbacks let
 * go after the answer, and a loader closed early.
 */
#include "platform/prism/Scene.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"
#include "tests/Folders.h"

#include <gmock/gmock.h>

using namespace prism;
using testing::Contains;
using testing::HasSubstr;

namespace {

/// The scene files that ship with the game, held against what the battles look for in them.
class SceneFilesTest : public testing::Test {
protected:
    // The answer lands in isLoaded or error, so a test asserts isLoaded and prints error when it
    // fails. The returned loader is dropped here, and the load still has to finish without anybody
    // holding it.
    void load(const std::string& path) {
        scene->load(
            path, [this] { isLoaded = true; }, [this](const std::string& message) { error = message; });
        EXPECT_FALSE(isLoaded) << "the answer comes later than the call";
        // Callbacks run inside step(), never during the call above. Two steps of 16 ms are all the
        // time a load gets in these tests.
        application->step(16);
        application->step(16);
    }
    // Gives null when no animation has arrived after two steps, which the callers catch with
    // ASSERT_TRUE. The callback writes to a local variable, so the answer has to come before this
    // method returns.
    AnimationPtr loadAnimation(const std::string& path) {
        AnimationPtr animation;
        scene->loadAnimation(
            path, [&](AnimationPtr read) { animation = std::move(read); }, nullptr);
        application->step(16);
        application->step(16);
        return animation;
    }
    void expectNodes(std::initializer_list<const char*> names) {
        for (const char* name : names)
            EXPECT_TRUE(scene->find(name)) << name;
    }
    // A mesh counts as present only if it has at least one surface; an empty node of the same name
    // is not enough.
    void expectMeshes(std::initializer_list<const char*> names) {
        for (const char* name : names) {
            const NodePtr mesh = scene->find(name);
            // ASSERT leaves only this helper, not the test that called it. It keeps the next line
            // from reading through a null node, and the names after the missing one go unchecked.
            ASSERT_TRUE(mesh) << name;
            EXPECT_FALSE(mesh->surfaces.empty()) << name;
        }
    }
    // The cast gives null both for a missing node and for one of another type, so one check covers
    // both.
    void expectEmitters(std::initializer_list<const char*> names) {
        for (const char* name : names)
            EXPECT_TRUE(std::dynamic_pointer_cast<Emitter>(scene->find(name))) << name;
    }

    // Declared before the scene, so it is built first and destroyed last. The application folder
    // is set explicitly because the asset paths are looked up in it.
    std::shared_ptr<runtime::Application> application = make<runtime::Application>(runtime::StartOptions{
        .display = runtime::StartOptions::Display::NONE, .applicationFolder = folders::application()});
    std::shared_ptr<Scene> scene = make<Scene>(make<GraphicsContext>());
    bool isLoaded = false;
    std::string error;
};

TEST_F(SceneFilesTest, TheCardHasAllThatTheCharacterBattleLooksFor) {
    load("assets/character_model.glb");
    ASSERT_TRUE(isLoaded) << error;
    expectNodes({"_FATHER_Dummy_02", "Dummy_02"});
    expectMeshes({"BASE_02",
                  "LifeBar_02",
                  "DATA_LifeBar_01",
                  "Bar_01",
                  "Bar_02",
                  "Bar_03",
                  "START_Bar_01",
                  "START_Bar_02",
                  "START_Bar_03",
                  "END_Bar_01",
                  "END_Bar_002",
                  "END_Bar_003",
                  "fondo_minigems",
                  "gem_1",
                  "gem_6",
                  "CHARACTER_02",
                  "CHARACTER_REVERSE",
                  "Power Full_Bar_01",
                  "Power Full_Bar_002",
                  "Power Full_Bar_003",
                  "BASE_ICON_01",
                  "BASE_ICON_002",
                  "BASE_ICON_003",
                  "laser001",
                  "EFFECT_CURE",
                  "EFFECT_POISON",
                  "EFFECT_TELE",
                  "SCORE"});
    expectEmitters({"Particles_shine1", "Particles_shine_laser2", "Particles_glow_impact", "Particles_ice"});
    // Each of these nodes must carry its emitter as the very first child, since it is taken by
    // position and not by name.
    for (const char* name : {"BASE_ICON_01", "BASE_ICON_002", "BASE_ICON_003", "Power Full_Bar_01"})
        EXPECT_TRUE(std::dynamic_pointer_cast<Emitter>(scene->find(name)->children().at(0))) << name;
    for (const char* name : {"laser001", "SCORE", "EFFECT_CURE", "EFFECT_POISON", "EFFECT_TELE"})
        EXPECT_FALSE(scene->find(name)->visible) << name << " shows before its first use";

    // Both materials need the same stack: a texture in slot 0, a second texture in slot 1 that
    // starts fully transparent, and a transform in slot 2. Another order of layers in the model
    // would fail here even with all layers present.
    for (const char* name : {"card_user", "test user"}) {
        const MaterialPtr look = scene->material(name);
        ASSERT_TRUE(look) << name;
        EXPECT_TRUE(look->layer<TextureLayer>(0));
        EXPECT_EQ(look->layer<TextureLayer>(1)->alpha, 0);
        EXPECT_TRUE(look->layer<TransformLayer>(2));
    }
    EXPECT_TRUE(scene->find("SCORE")->material("scorenumber"));
    EXPECT_TRUE(scene->find("EFFECT_CURE")->material("cure"));
    // The label becomes part of the file name, so "white" asks for the texture "white_mini.png".
    for (const char* label : {"white", "yellow", "red", "purple", "blue", "orange"})
        EXPECT_TRUE(scene->texture(std::string(label) + "_mini.png")) << label;
}

TEST_F(SceneFilesTest, ACardStandsWhereTheFlatLayerHasIt) {
    load("assets/character_model.glb");
    scene->camera = std::dynamic_pointer_cast<Camera>(scene->find("CameraOK"));
    ASSERT_TRUE(scene->camera);
    // The expected points below hold for this zoom only; with another value the same card would
    // land elsewhere on the screen.
    scene->camera->zoom = 0.1825;
    // The test moves a copy, which belongs to no scene until addChild. Until then there is no
    // screen point, and screenPoint answers with an empty optional.
    const NodePtr card = scene->find("_FATHER_Dummy_02")->clone();
    EXPECT_FALSE(scene->screenPoint(*card)) << "it is not in the scene yet";
    scene->addChild(card);
    card->setX(225);
    // Scene z runs against screen y with an offset of 15: y = 15 - z. For y = 330 the card goes to
    // z = -315, while x is the same in both.
    card->setZ(15 - 330);
    const std::optional<Point> place = scene->screenPoint(*card);
    ASSERT_TRUE(place);
    EXPECT_NEAR(place->x, 225, 0.5);
    EXPECT_NEAR(place->y, 330, 0.5);
}

// One row ties an attack to its frames and its target. The figure moves from `from` to `to`, the
// beam's range is laserFrom to laserTo, and the beam leaves its rest pose around `show`. The
// target is the offset from the attacker, with `right` along x and `down` along z, so a negative
// `down` means a target further up.
struct Attack {
    const char* label;
    int from, to, laserFrom, laserTo, show, hide;
    double right, down;
};
// Offsets follow a grid with columns 190 apart. AGROUP targets stand whole columns away, at 190 or
// 380, and BGROUP targets are shifted by half a column, at 95 or 285. Rows above are at -300, rows
// below at 340, and the COMMON_side attacks stay in their own row at 0.
constexpr Attack ATTACKS[] = {
    {"COMMON_up", 24, 44, 795, 848, 818, 824, 0, -300},
    {"AGROUP_diagonalLeftUp1", 0, 21, 903, 957, 925, 931, -190, -300},
    {"AGROUP_diagonalLeftUp2", 72, 94, 958, 1011, 979, 985, -380, -300},
    {"AGROUP_diagonalRightUp1", 48, 68, 850, 903, 872, 878, 190, -300},
    {"AGROUP_diagonalRightUp2", 97, 117, 1011, 1064, 1034, 1039, 380, -300},
    {"BGROUP_diagonalLeftUp1", 264, 284, 1226, 1280, 1249, 1253, -95, -300},
    {"BGROUP_diagonalLeftUp2", 288, 309, 1173, 1226, 1196, 1201, -285, -300},
    {"BGROUP_diagonalRightUp1", 216, 236, 1065, 1119, 1088, 1093, 95, -300},
    {"BGROUP_diagonalRightUp2", 240, 261, 1119, 1172, 1142, 1147, 285, -300},
    {"COMMON_down", 336, 356, 1497, 1550, 1518, 1524, 0, 340},
    {"AGROUP_diagonalLeftDown1", 312, 335, 1658, 1712, 1682, 1686, -190, 340},
    {"AGROUP_diagonalLeftDown2", 386, 406, 1712, 1766, 1735, 1739, -380, 340},
    {"AGROUP_diagonalRightDown1", 360, 380, 1550, 1604, 1571, 1576, 190, 340},
    {"AGROUP_diagonalRightDown2", 410, 430, 1605, 1658, 1625, 1631, 380, 340},
    {"BGROUP_diagonalLeftDown1", 435, 455, 1819, 1874, 1844, 1849, -95, 340},
    {"BGROUP_diagonalLeftDown2", 507, 527, 1766, 1819, 1788, 1792, -285, 340},
    {"BGROUP_diagonalRightDown1", 455, 479, 1874, 1927, 1896, 1901, 95, 340},
    {"BGROUP_diagonalRightDown2", 483, 503, 1928, 1981, 1950, 1955, 285, 340},
    {"COMMON_sideLeft1", 121, 141, 1281, 1334, 1302, 1307, -190, 0},
    {"COMMON_sideLeft2", 145, 165, 1335, 1388, 1357, 1361, -380, 0},
    {"COMMON_sideRight1", 168, 188, 1433, 1496, 1465, 1470, 190, 0},
    {"COMMON_sideRight2", 192, 212, 1389, 1433, 1412, 1416, 380, 0},
};

/// How far a pose is from another one, in any way.
double difference(const Transform& a, const Transform& b) {
    return glm::length(a.translation - b.translation) +
           100 * (1 - std::abs(glm::dot(a.rotation, b.rotation))) + 100 * glm::length(a.scale - b.scale);
}

TEST_F(SceneFilesTest, EveryAttackReachesItsTargetAndComesHome) {
    const AnimationPtr animation = loadAnimation("assets/character_animations.glb");
    ASSERT_TRUE(animation);
    const Poses& figure = *animation->poses.at("CHARACTER_02");
    const Poses& beam = *animation->poses.at("laser001");
    // Frame 2000 serves as the rest pose of both figure and beam, and every attack is measured
    // against it.
    const Transform &rest = figure.at(2000), &beamRest = beam.at(2000);
    for (const Attack& attack : ATTACKS) {
        SCOPED_TRACE(attack.label);
        // The figure must be at rest at both ends of its own range and also at both ends of the
        // beam's range, so that an attack can start or stop there without a jump.
        for (const int frame : {attack.from, attack.to, attack.laserFrom, attack.laserTo})
            EXPECT_LT(difference(poseAt(figure, frame), rest), 0.01) << frame;
        // Fifteen frames in, the figure has to be at its target. The shortest range has 20 frames,
        // so this lies inside each of them: COMMON_up starts at 24 and is read at frame 39, where
        // it must be 300 up.
        const glm::vec3 way = poseAt(figure, attack.from + 15).translation - rest.translation;
        EXPECT_NEAR(way.x, attack.right, 1);
        EXPECT_NEAR(way.z, attack.down, 1);

        const Transform& shot = poseAt(beam, attack.show + 1);
        // Follows a point 100 units along the beam's own x axis, scaled first and then turned, and
        // expects it on the target. For COMMON_sideRight1 at (190, 0) that takes a stretch of 1.9
        // and no turn in the plane.
        const glm::vec3 end = shot.rotation * (shot.scale * glm::vec3(100, 0, 0));
        EXPECT_NEAR(end.x, attack.right, 1);
        EXPECT_NEAR(end.z, attack.down, 1);
        // One frame before `show` the beam is still at rest, so its stretch has to appear between
        // show - 1 and show + 1.
        EXPECT_LT(difference(poseAt(beam, attack.show - 1), beamRest), 0.01);
    }
}

TEST_F(SceneFilesTest, ImpactsMoveWhatTheyHitAndLeaveItAtRest) {
    const AnimationPtr animation = loadAnimation("assets/character_animations.glb");
    ASSERT_TRUE(animation);
    struct Impact {
        const char *node, *label;
        int from, to;
    };
    // Figure and card are separate nodes with poses of their own, and each impact below moves the
    // one it is listed with.
    constexpr const char *FIGURE = "CHARACTER_02", *CARD = "Dummy_02";
    for (const auto& [node, label, from, to] :
         std::initializer_list<Impact>{{FIGURE, "IMPACT_CIRCLE_GENERAL_UP", 570, 583},
                                       {FIGURE, "IMPACT_CIRCLE_GENERAL_DOWN", 583, 596},
                                       {FIGURE, "ATTACK_FLIP", 755, 775},
                                       {FIGURE, "IMPACT_GENERAL", 780, 790},
                                       {CARD, "DEATH", 628, 653},
                                       {CARD, "IMPACT_GENERAL_SHAKE", 656, 672},
                                       {CARD, "IMPACT_GENERAL_JUMP", 676, 688},
                                       {CARD, "IMPACT_GENERAL_ROTATION", 692, 711},
                                       {CARD, "IMPACT_GENERAL_DOWN", 712, 732},
                                       {CARD, "IMPACT_GENERAL_DOWN_B", 735, 753},
                                       {CARD, "INTRO", 1981, 2000}}) {
        SCOPED_TRACE(label);
        const Poses& poses = *animation->poses.at(node);
        // Rest is read from frame 0 here, which lies outside all the ranges listed above.
        const Transform& rest = poses.at(0);
        const bool startsAtRest = difference(poseAt(poses, from), rest) < 0.01;
        const bool endsAtRest = difference(poseAt(poses, to), rest) < 0.01;
        // INTRO is the one range that begins away from rest, and DEATH the one that ends away from
        // it. Comparing with EXPECT_EQ also demands that these two really do so.
        EXPECT_EQ(startsAtRest, std::string(label) != "INTRO");
        EXPECT_EQ(endsAtRest, std::string(label) != "DEATH");
        // A third of the way in, the node must have clearly moved, or the range would show
        // nothing. DEATH is read at 628 + 25 / 3 = 636, with whole-number division.
        EXPECT_GT(difference(poseAt(poses, from + (to - from) / 3), rest), 1);
    }
}

TEST_F(SceneFilesTest, TheDiplomacySceneHasAllThatTheBattleLooksFor) {
    load("assets/scene.glb");
    ASSERT_TRUE(isLoaded) << error;
    EXPECT_TRUE(std::dynamic_pointer_cast<Camera>(scene->find("Camera001")));
    expectMeshes({"neuronas_bg", "neuronas_flash", "neuronas_flash_red", "carta_propia", "carta_rival",
                  "door_left", "door_rigth", "white_red", "yellow_red", "red_red", "purple_green",
                  "blue_green", "orange_green", "white_gem", "yellow_gem", "red_gem", "purple_gem",
                  "blue_gem", "orange_gem"});
    expectEmitters({"Particles_neuronas", "Particles_humo"});
    // The background must have no children, so whatever is done to it touches no other node.
    EXPECT_TRUE(scene->find("neuronas_bg")->children().empty());

    // Two card materials plus six colours times three kinds make 20 names, such as "white_gem",
    // "white_red" and "white_green".
    std::vector<std::string> names{"user2", "rival"};
    for (const std::string label : {"white", "yellow", "red", "purple", "blue", "orange"})
        for (const char* kind : {"_gem", "_red", "_green"})
            names.push_back(label + kind);
    for (const std::string& name : names) {
        // The assertion ends the test at the first missing material, because the next line reads
        // through it.
        ASSERT_TRUE(scene->material(name)) << name;
        EXPECT_TRUE(scene->material(name)->layer<TextureLayer>(0)) << name;
    }
    // The material reached through the mesh must be the very object the scene gives out by name; a
    // change to one is then seen on the other.
    for (const char* name : {"white_gem", "purple_green"})
        EXPECT_EQ(scene->find(name)->material(name), scene->material(name));
    EXPECT_EQ(scene->find("carta_propia")->material("user2"), scene->material("user2"));

    std::vector<MaterialPtr> streams;
    for (const char* name : {"dummy_Pstreet", "dummy_Pstreet001", "dummy_Pstreet002", "dummy_Pstreet005",
                             "dummy_Pstreet004", "dummy_Pstreet003"}) {
        const NodePtr street = scene->find(name);
        // Both the dummy and the "street" below it must exist before the material is read.
        ASSERT_TRUE(street && street->find("street")) << name;
        const MaterialPtr stream = street->materials().at(0);
        EXPECT_TRUE(stream->layer<TextureLayer>(1));
        // Compares pointers, not contents: two streets with equal but separate materials pass,
        // while a shared one fails.
        EXPECT_THAT(streams, testing::Not(Contains(stream))) << name << " would fade with another one";
        streams.push_back(stream);
    }
}

TEST_F(SceneFilesTest, TheDiplomacySceneIsInvisibleAtFirstAndStandsAfterItsEntrance) {
    load("assets/scene.glb");
    // Visibility is judged by the scale along x, as the animation hides things by shrinking them.
    // A scale of exactly 0.5 still counts as hidden.
    const auto isSeen = [this](const char* name) { return scene->find(name)->scaleX() > 0.5; };
    scene->goTo(0, Scope::TREE);
    // A mesh squeezed to nothing along x or z covers no area, so one zero factor is enough. The
    // meshes named "street" are exempt from this.
    for (const NodePtr& mesh : scene->meshes())
        EXPECT_TRUE(mesh->name == "street" || mesh->scaleX() * mesh->scaleZ() == 0) << mesh->name;

    scene->frameRate = 60;
    scene->addLabel({"entrance_animation", 0, 236});
    scene->play("entrance_animation", 0, Scope::TREE);
    // 236 frames at 60 per second take about 3.933 seconds. 3.94 seconds make 236.4 frames, just
    // past the end of the label, so the entrance is over.
    scene->advance(3.94);
    for (const char* name :
         {"neuronas_bg", "carta_propia", "carta_rival", "white_red", "orange_green", "red_gem"})
        EXPECT_TRUE(isSeen(name)) << name;
    EXPECT_FALSE(isSeen("neuronas_flash"));
    // Frame 299 lies behind the entrance, and by then the gem has to be hidden again.
    scene->goTo(299, Scope::TREE);
    EXPECT_FALSE(isSeen("red_gem"));
}

TEST_F(SceneFilesTest, AFileThatIsMissingOrDamagedEndsInTheError) {
    load("assets/nothing.glb");
    EXPECT_THAT(error, HasSubstr("nothing.glb"));

    const std::string whole = runtime::File("assets/scene.glb").read().value();
    // Cuts the real file at several places. 11 bytes is one short of the 12-byte header of a
    // binary glTF file, and the last case lacks a single byte at the end.
    for (const std::size_t length :
         {std::size_t(0), std::size_t(11), std::size_t(400), whole.size() / 2, whole.size() - 1})
        EXPECT_THROW(SceneFile(std::string_view(whole).substr(0, length)), Error) << length;

    // Builds a small binary glTF file with a JSON part and four bytes of data. `claimed` is the
    // length written for the data part and may differ from the four bytes that follow.
    const auto fileOf = [](std::string document, std::uint32_t claimed) {
        // Chunks must end on a multiple of four, and JSON is padded with spaces: 70 bytes grow to
        // 72. This has to come before the sizes are taken.
        document.resize((document.size() + 3) / 4 * 4, ' ');
        const std::string content = "data";
        // 28 is the 12-byte file header plus 8 bytes of header for each of the two chunks.
        const std::uint32_t sizes[] = {std::uint32_t(28 + document.size() + content.size()),
                                       std::uint32_t(document.size()), claimed};
        // Copies the number as it lies in memory, which matches the little-endian order of the
        // format on a little-endian machine.
        const auto bytes = [&](int number) {
            return std::string(reinterpret_cast<const char*>(&sizes[number]), 4);
        };
        // The explicit lengths keep the zero bytes, at which a plain C string would end.
        return std::string("glTF\2\0\0\0", 8) + bytes(0) + bytes(1) + "JSON" + document + bytes(2) +
               std::string("BIN\0", 4) + content;
    };
    // Here the data part is honest, but the view asks for 2,000,000,000 bytes out of a buffer of
    // 4.
    const std::string large = R"({"asset": {"version": "2.0"}, "buffers": [{"byteLength": 4}],
        "bufferViews": [{"buffer": 0, "byteLength": 2000000000}],
        "images": [{"bufferView": 0, "mimeType": "image/png"}]})";
    EXPECT_THROW(SceneFile(fileOf(large, 4)), Error);
    // Here buffer and chunk agree on 12 bytes, yet only 4 follow, so comparing the two claims with
    // each other would not reveal it.
    EXPECT_THROW(SceneFile(fileOf(R"({"asset": {"version": "2.0"}, "buffers": [{"byteLength": 12}]})", 12)),
                 Error);
}

// Both callbacks hold the screen. The loader is still alive at the end, so a count of 1 shows that
// it dropped them after answering and not merely when it was destroyed.
TEST_F(SceneFilesTest, ALoaderDoesNotKeepWhomItHasAnswered) {
    const auto screen = make<EventDispatcher>();
    const auto loader = scene->load(
        "assets/scene.glb", [screen] {}, [screen](const std::string&) {});
    application->step(16);
    application->step(16);
    EXPECT_EQ(screen.use_count(), 1);
}

TEST_F(SceneFilesTest, AClosedLoaderAnswersNothing) {
    const auto loader = scene->load(
        "assets/character_model.glb", [this] { isLoaded = true; }, [this] { error = "failed"; });
    // Closed before the first step, while the answer is still pending. Neither callback may run
    // afterwards, and the scene must stay empty.
    loader->close();
    application->step(16);
    application->step(16);
    EXPECT_FALSE(isLoaded);
    EXPECT_EQ(error, "");
    EXPECT_TRUE(scene->children().empty());
}

}
