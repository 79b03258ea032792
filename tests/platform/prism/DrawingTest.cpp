/*
 * Draws a prism scene and the flat layer into the same offscreen frame and checks single pixels of
 * the result. A listener for "render" draws both in the order that isInFront asks for, and at()
 * runs one frame before it reads, so a change made before the call is visible in its answer.
 * Meshes are squares 100 wide, red above and green below on a blue ground, so that a color tells
 * which part of which thing is seen. One test uses the same squares for taps.
 */
#include "platform/lattice/Bitmap.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/prism/Scene.h"
#include "tests/platform/lattice/LayerTest.h"

#include <GLES3/gl3.h>

using namespace prism;
using testing::ElementsAre;

namespace {

constexpr lattice::Color RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF;

/// A scene in which one unit is one pixel of the flat layer's stage, with both drawn into each frame.
class PrismDrawingTest : public LayerTest {
protected:
    PrismDrawingTest() {
        scene->backgroundColor = BLUE;
        scene->camera = make<Camera>("camera", 0.32);
        // The camera hangs 1000 above the middle of the stage, (320, 568), and looks straight
        // down. From there 0.32 × 1000 = 320 is half the stage's width, which makes a unit at
        // height 0 one pixel.
        scene->camera->place(
            {{320, 1000, 568}, glm::angleAxis(glm::radians(-90.f), glm::vec3(1, 0, 0)), {1, 1, 1}});
        scene->addChild(scene->camera);
        scene->addEventListener("render", scene.get(), [this](Event& event) {
            event.preventDefault();
            // Depths left in the buffer could hide parts of the scene. Whichever of the two is
            // drawn last lies on top.
            glClear(GL_DEPTH_BUFFER_BIT);
            if (!isInFront) scene->draw();
            layer->nextFrame(0.01);
            if (isInFront) scene->draw();
        });
    }
    ~PrismDrawingTest() override { scene->dispose(); }

    static MaterialPtr redAboveGreen() {
        const auto bitmap = make<lattice::Bitmap>(1, 2);
        // The bytes of a pixel run blue, green, red, alpha, so the upper one is red.
        const std::uint8_t pixels[] = {0, 0, 255, 255, 0, 255, 0, 255};
        std::copy(std::begin(pixels), std::end(pixels), bitmap->pixels());
        const auto material = make<Material>("look");
        material->transparent = true;
        material->append(make<TextureLayer>(lattice::Texture::fromBitmap(*bitmap)));
        return material;
    }
    /// A hundred pixels square; its middle stands on the given point of the stage.
    NodePtr addMesh(double x, double y, const MaterialPtr& material) {
        auto geometry = std::make_shared<Geometry>();
        geometry->vertices = {
            {{-50, 0, -50}, {0, 0}}, {{-50, 0, 50}, {0, 1}}, {{50, 0, 50}, {1, 1}}, {{50, 0, -50}, {1, 0}}};
        // Both triangles run counterclockwise as the camera above sees them.
        geometry->indices = {0, 1, 2, 0, 2, 3};
        const auto mesh = make<Node>("mesh");
        mesh->surfaces.push_back({geometry, material});
        mesh->setX(x);
        mesh->setZ(-y);
        scene->addChild(mesh);
        return mesh;
    }
    lattice::Color at(int x, int y) {
        application->step(10);
        std::uint8_t pixel[4];
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        // GL counts rows from the bottom, so stage row 0 is row 1135 here.
        glReadPixels(x, 1135 - y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
        EXPECT_EQ(glGetError(), GLenum(GL_NO_ERROR));
        return lattice::Color(pixel[0]) << 16 | lattice::Color(pixel[1]) << 8 | pixel[2];
    }

    std::shared_ptr<Scene> scene = make<Scene>(make<GraphicsContext>());
    bool isInFront = true;
};

TEST_F(PrismDrawingTest, SharesTheScreenWithTheFlatLayerInBothOrders) {
    addMesh(200, 300, redAboveGreen());
    add(make<lattice::Quad>(30, 1136, WHITE), 200);
    // The second round shows that neither drawer leaves behind a state that spoils the other's
    // next frame.
    for (int frame = 0; frame < 2; ++frame) {
        isInFront = true;
        EXPECT_EQ(at(210, 270), RED);
        EXPECT_EQ(at(210, 330), GREEN);
        EXPECT_EQ(at(210, 500), WHITE);
        EXPECT_EQ(at(10, 10), BLUE);
        isInFront = false;
        EXPECT_EQ(at(210, 270), WHITE);
        EXPECT_EQ(at(170, 270), RED);
    }
}

TEST_F(PrismDrawingTest, WhatStandsStillStaysInItsPlaceWhileOthersMove) {
    addMesh(200, 300, redAboveGreen());
    addMesh(500, 900, redAboveGreen());
    const NodePtr moving = addMesh(400, 600, redAboveGreen());
    // The mover ends at 429 and covers 379 to 479 across, while the others must keep their edges
    // at 150 and 250, and at 550 and 950. The points tested lie a few pixels to either side of
    // such edges.
    for (int frame = 0; frame < 30; ++frame) {
        moving->setX(400 + frame);
        at(0, 0);
    }
    EXPECT_EQ(at(151, 251), RED);
    EXPECT_EQ(at(148, 251), BLUE);
    EXPECT_EQ(at(548, 948), GREEN);
    EXPECT_EQ(at(548, 952), BLUE);
    EXPECT_EQ(at(380, 570), RED);
    EXPECT_EQ(at(376, 570), BLUE);
}

TEST_F(PrismDrawingTest, ASnapshotCoversTheSceneExactly) {
    const NodePtr mesh = addMesh(200, 300, redAboveGreen());
    add(make<lattice::Image>(scene->snapshot()));
    // Hidden after the snapshot was taken, so the colors below can only come from the image.
    mesh->visible = false;
    EXPECT_EQ(at(160, 255), RED);
    EXPECT_EQ(at(240, 345), GREEN);
    EXPECT_EQ(at(145, 300), BLUE);
    EXPECT_EQ(at(255, 300), BLUE);
}

TEST_F(PrismDrawingTest, ARenewedSnapshotShowsWhatHasMovedAndAllElse) {
    const NodePtr moving = addMesh(200, 300, redAboveGreen());
    addMesh(500, 900, redAboveGreen());
    const auto snapshot = scene->snapshot();
    add(make<lattice::Image>(snapshot));
    moving->setX(230);
    // The image was made before this and is not told of it: the texture it holds is itself
    // redrawn. The mesh now spans 180 to 280, so 155 must turn blue and 275 red.
    scene->renew(snapshot);
    scene->visible = false;
    EXPECT_EQ(at(155, 255), BLUE);
    EXPECT_EQ(at(275, 255), RED);
    EXPECT_EQ(at(275, 345), GREEN);
    EXPECT_EQ(at(455, 855), RED);
    EXPECT_EQ(at(545, 945), GREEN);
}

TEST_F(PrismDrawingTest, LayersWorkOneAfterTheOther) {
    const MaterialPtr look = redAboveGreen();
    addMesh(200, 300, look);
    const auto color = make<ColorLayer>();
    const auto transform = make<TransformLayer>();
    look->append(color);
    // Layers multiply: 0.502 × 255 is 128, or 0x80, on the red half, and the green half falls to
    // 0. The later multiplier of 255 lifts 128 far past the top, where it is cut to full red.
    color->color = {0.502, 0, 0};
    EXPECT_EQ(at(200, 270), 0x800000u);
    EXPECT_EQ(at(200, 330), 0u);
    look->append(transform);
    transform->multiplier = {255, 1, 1, 1};
    EXPECT_EQ(at(200, 270), RED);
    color->alpha = 0;
    EXPECT_EQ(at(200, 270), BLUE);
    // The alpha of 0 hid only what came before it; the same texture layer added once more at the
    // end is drawn afresh.
    look->append(look->layers[0]);
    EXPECT_EQ(at(200, 270), RED) << "what follows shows again";

    look->layers.resize(1);
    const auto first = look->layer<TextureLayer>(0);
    first->alpha = 0.2;
    // 0.2 × 255 = 51 is 0x33, and 0.8 × 255 = 204 is 0xCC.
    EXPECT_EQ(at(200, 270), 0x3300CCu) << "a fifth red, the rest blue";
    first->mask[0] = 1.5;
    EXPECT_EQ(at(200, 270), BLUE) << "no texel is as opaque as the mask asks";
    first->mask[0] = 0;
    first->alpha = 1;
    first->tiles = {1, 2};
    // Two tiles stand one above the other, and half of the way through them begins the second. The
    // first would be red here.
    first->frame = 0.5;
    EXPECT_EQ(at(200, 305), GREEN) << "the second tile fills the mesh";
}

TEST_F(PrismDrawingTest, HigherLayersCoverLowerOnesWhereverTheyStand) {
    const MaterialPtr plain = make<Material>("plain");
    plain->append(make<ColorLayer>());
    plain->transparent = true;
    addMesh(200, 300, redAboveGreen())->drawLayer = 1;
    const NodePtr nearer = addMesh(200, 300, plain);
    nearer->setY(200);
    // Raised by 200 the white mesh is 800 from the camera and looks 1.25 times as large. It covers
    // about 107 to 232 across and 170 to 295 down, so it does lie over this point. Red wins by its
    // draw layer alone; once the layers are equal, the nearer mesh wins.
    EXPECT_EQ(at(200, 270), RED);
    nearer->drawLayer = 1;
    EXPECT_EQ(at(200, 270), WHITE);
}

TEST_F(PrismDrawingTest, AMeshIsTappedWhereNothingFlatLiesAbove) {
    const NodePtr lower = addMesh(200, 300, redAboveGreen()), upper = addMesh(240, 300, redAboveGreen());
    lower->addEventListener("tap", lower.get(), [this] { note("lower"); });
    upper->addEventListener("tap", upper.get(), [this] { note("upper"); });
    const auto tap = [this](Point from, Point to) {
        touch(Phase::BEGAN, from);
        touch(Phase::ENDED, to);
    };
    tap({160, 300}, {165, 305});
    tap({220, 300}, {220, 300});
    tap({160, 300}, {270, 300});
    tap({500, 300}, {500, 300});
    // The meshes span 150 to 250 and 190 to 290. At 220 both are hit and the later one answers;
    // from 160 to 270 the finger ends on another mesh than it began on, and at 500 there is none,
    // so neither counts.
    EXPECT_THAT(told, ElementsAre("lower", "upper"));
    const auto cover = add(make<lattice::Quad>(640, 1136, WHITE));
    tap({220, 300}, {220, 300});
    EXPECT_EQ(told.size(), 2u);
    cover->setTouchable(false);
    tap({220, 300}, {220, 300});
    EXPECT_EQ(told.size(), 3u);
}

}
