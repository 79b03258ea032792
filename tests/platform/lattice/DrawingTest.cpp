/*
 * Draws real frames with OpenGL and reads pixels back, covering batching, reuse of earlier frames,
 * masks, filters, render textures and lost contexts. A test builds a scene on the layer's stage,
 * calls draw and compares single pixels, or compares whole pictures made in two ways. Two tests
 * build random scenes from fixed seeds, so a failure can be repeated. The last test needs no
 * pixels: it checks how the stage is fitted to various screens and how touches are mapped back.
 */
#include "platform/lattice/Bitmap.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/DisplacementFilter.h"
#include "platform/lattice/Graphics.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/InvertedMask.h"
#include "platform/lattice/Overlay.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/TextField.h"
#include "platform/lattice/TiledImage.h"
#include "platform/lattice/TouchEvent.h"
#include "tests/platform/lattice/LayerTest.h"

#include <GLES3/gl3.h>

#include <random>

namespace lattice {

constexpr Color BLACK = 0, RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF;

struct DrawingTest : LayerTest {
    // Clears to opaque black first, so BLACK in the checks below means that nothing was drawn
    // there. A leftover OpenGL error fails the test that caused it.
    void draw() {
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        layer->nextFrame(0.01);
        EXPECT_EQ(glGetError(), GLenum(GL_NO_ERROR));
    }
    static Color at(int x, int y) {
        std::uint8_t pixel[4];
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        // OpenGL counts rows from the bottom of the 1136 high screen, hence 1135 - y. Alpha is
        // read but dropped from the result.
        glReadPixels(x, 1135 - y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
        return Color(pixel[0]) << 16 | Color(pixel[1]) << 8 | pixel[2];
    }
    /// Red above green.
    static TexturePtr twoTones() {
        const auto bitmap = make<Bitmap>(1, 2);
        // The bytes of a pixel run blue, green, red, alpha.
        const std::uint8_t pixels[] = {0, 0, 255, 255, 0, 255, 0, 255};
        std::copy(std::begin(pixels), std::end(pixels), bitmap->pixels());
        return Texture::fromBitmap(*bitmap);
    }
};

TEST_F(DrawingTest, NeighboursOfOneTextureTakeOneCallAndStillOnesAreNotTakenDownAgain) {
    const TexturePtr texture = twoTones();
    const auto still = add(make<Sprite>());
    for (int i = 0; i < 50; ++i)
        still->addChild(make<Image>(texture));
    const auto moving = add(make<Scale9Image>(texture, Rectangle{0, 0.5, 1, 1}), 100);
    moving->setSize(40, 40);
    draw();
    // Fifty images and the scaled one share a texture and so fit into one draw call. In the first
    // frame all quads are newly recorded.
    EXPECT_EQ(layer->statistics().drawCalls, 1);
    EXPECT_EQ(layer->statistics().quads, layer->statistics().recordedQuads);

    draw();
    EXPECT_EQ(layer->statistics().recordedQuads, 0);
    moving->setX(200);
    draw();
    // The 50 images that stood still are drawn from the earlier recording, so the frame's total
    // exceeds the new recordings by at least that many.
    EXPECT_GE(layer->statistics().quads, 50 + layer->statistics().recordedQuads);
    EXPECT_EQ(at(210, 39), GREEN);
    EXPECT_EQ(at(110, 39), BLACK);
    EXPECT_EQ(at(0, 1), GREEN);
}

/// Frames reuse what stood still. Whatever changes, they look like a drawing that was made from nothing.
TEST_F(DrawingTest, ReusedFramesLookLikeFreshOnes) {
    // The fixed seed gives the same scene and the same changes in each run.
    std::minstd_rand generator(7);
    const auto random = [&](int end) { return static_cast<int>(generator() % end); };
    const auto grey = make<ColorFilter>();
    grey->adjustSaturation(-1);
    const auto shifted = make<DisplacementFilter>(twoTones());
    shifted->setStrengthX(10);
    const FilterPtr filters[] = {grey, shifted};
    // The stage is the first box, so objects can also land directly on it.
    std::vector<SpritePtr> boxes{stage};
    std::vector<DisplayObjectPtr> objects;
    for (int i = 0; i < 40; ++i) {
        DisplayObjectPtr object;
        if (i % 3 == 0) object = boxes.emplace_back(make<Sprite>());
        if (i % 3 == 1) object = make<Quad>(20 + random(30), 20, static_cast<Color>(random(0x1000000)));
        if (i % 3 == 2)
            object = make<TextField>(60, 20, "text",
                                     TextFormat{"ExoMedium", 18, static_cast<Color>(random(0x1000000))});
        // When object i is added there are i / 3 + 2 boxes, and the index goes up to i / 3. The
        // newest box is thus left out, which keeps a new sprite from being added to itself: for i
        // = 3 the choice is between 0 and 1, and the new box is 2.
        boxes[random(i / 3 + 1)]->addChild(object);
        objects.push_back(object);
    }
    const auto change = [&](const DisplayObjectPtr& object) {
        const SpritePtr& box = boxes[random(static_cast<int>(boxes.size()))];
        switch (random(10)) {
        case 0:
            return object->setPosition(random(60), random(60));
        case 1:
            return object->setAlpha(random(3) / 2.0);
        case 2:
            return object->setVisible(random(3) > 0);
        case 3:
            return object->setMask(random(2) ? nullptr : polygonMask({{0, 0}, {40, 5}, {30, 40}}));
        case 4:
            return object->setClipRect(random(2) ? std::nullopt : std::optional(Rectangle{5, 5, 40, 30}));
        case 5:
            return object->setRotation(random(2) * 0.3);
        case 6:
            return object->removeFromParent();
        case 7:
            // Moves the mask and leaves the object alone, so the change must be noticed through
            // the mask. The void() gives both branches the same type.
            return object->mask() ? object->mask()->setX(random(20)) : void();
        case 8:
            return object->setFilter(random(2) ? nullptr : filters[random(2)]);
        case 9:
            // Adding an object to a box inside it would throw, so such a draw is skipped.
            return object->contains(box.get()) ? void() : box->addChild(object);
        }
    };

    const auto photograph = [&] {
        std::vector<std::uint8_t> pixels(200 * 200 * 4);
        draw();
        // Reads the top left 200 by 200 pixels, again counted from below.
        glReadPixels(0, 1136 - 200, 200, 200, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        return pixels;
    };
    for (int frame = 0; frame < 400; ++frame) {
        for (int i = random(3); i > 0; --i)
            change(objects[random(static_cast<int>(objects.size()))]);
        const auto reused = photograph();
        // Three of four frames are drawn without a comparison, so reused parts can grow several
        // frames old before they are checked against a fresh drawing.
        if (frame % 4) continue;
        Graphics::countGoneTexture(); // nothing that was taken down before counts
        ASSERT_TRUE(reused == photograph()) << "frame " << frame;
    }
}

/// Of large pictures only what is seen is drawn, and masked only where a mask cuts it. Small ones are drawn
/// as they come, and have to look the same.
TEST_F(DrawingTest, LargePicturesLookLikeManySmallOnes) {
    constexpr int TILE = 50;
    const auto bitmap = make<Bitmap>(TILE, TILE);
    for (int i = 0; i < TILE * TILE; ++i) {
        // The largest value is 49 * 5 = 245, which still fits a byte, so each pixel of the tile
        // has its own colour.
        const std::uint8_t pixel[] = {std::uint8_t(i % TILE * 5), std::uint8_t(i / TILE * 5), 90, 255};
        std::copy(std::begin(pixel), std::end(pixel), bitmap->pixels() + i * 4);
    }
    const TexturePtr texture = Texture::fromBitmap(*bitmap);
    // Both calls with one seed must build the same scene, so the number and order of random draws
    // may not depend on isSmall.
    const auto photograph = [&](unsigned seed, bool isSmall) {
        std::minstd_rand generator(seed);
        const auto random = [&](int end) { return static_cast<int>(generator() % end); };
        stage->disposeChildren();
        for (int i = 0; i < 12; ++i) {
            const bool isGround = i < 2; // both together fill the stage
            // Sizes are in tiles of 50. The grounds are 650 wide and 600 and 550 high; the second
            // starts at 600, so they reach 1150 and cover the 640 by 1136 stage.
            const double across = isGround ? 13 : 1 + random(12), down = isGround ? 12 - i : 1 + random(20);
            const DisplayObjectPtr picture = [&]() -> DisplayObjectPtr {
                if (isSmall) return make<TiledImage>(texture);
                const auto whole = make<Image>(texture);
                // The part is larger than the texture, so a single image repeats it across and
                // down as the tiled one does.
                whole->setTexturePart({0, 0, across, down});
                return whole;
            }();
            picture->setSize(across * TILE, down * TILE);
            picture->setAlpha(!isGround && random(2) ? 0.5 : 1);
            if (random(3) == 0) {
                const auto grey = make<ColorFilter>();
                grey->adjustSaturation(-1);
                picture->setFilter(grey);
            }
            // The conditional yields a plain Sprite pointer, so the cast below finds out which of
            // the two was made.
            const auto box = add(random(4) ? make<Sprite>() : make<InvertedMask>());
            box->addChild(picture);
            if (const auto holed = std::dynamic_pointer_cast<InvertedMask>(box))
                holed->addHole({double(random(300)), double(random(300)), 200, 300}, random(2) * 100);
            if (!isGround && random(2))
                box->setMask(polygonMask({{30, 0}, {400, 0}, {double(random(600)), 900}, {0, 700}, {0, 30}}));
            isGround ? box->setPosition(0, i * 12 * TILE) : box->setPosition(random(400), random(800));
            if (i == 5 && seed % 2)
                picture->setBlendMode(BlendMode::ADD); // so bright that it is cut off at white
            // A dark, half transparent layer over the first boxes, which the later ones are drawn
            // on top of.
            if (i == 6) add(make<Quad>(640, 1136, BLACK, 0.7));
        }
        draw();
        std::vector<std::uint8_t> pixels(640 * 1136 * 4);
        glReadPixels(0, 0, 640, 1136, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        return pixels;
    };
    for (unsigned seed = 1; seed <= 20; ++seed) {
        const auto large = photograph(seed, false), small = photograph(seed, true);
        int difference = 0;
        for (std::size_t i = 0; i < large.size(); ++i)
            difference = std::max(difference, std::abs(large[i] - small[i]));
        EXPECT_LE(difference, 3) << "scene " << seed; // rounding
    }
}

TEST_F(DrawingTest, MasksCutInEveryCombinationAndFollowTheirShapes) {
    const auto outer = add(make<Sprite>(), 100, 100);
    const auto inner = make<Quad>(100, 100, RED);
    outer->addChild(inner);
    // On the screen this mask spans 100 to 160 both ways, and the inner one 100 to 140 across.
    // Only where both overlap is red seen: 150 across misses the inner mask, 170 down misses the
    // outer.
    outer->setMask(polygonMask({{0, 0}, {60, 0}, {60, 60}, {0, 60}}));
    const ShapePtr moving = polygonMask({{0, 0}, {40, 0}, {40, 100}, {0, 100}});
    inner->setMask(moving);
    draw();
    EXPECT_EQ(at(120, 150), RED);
    EXPECT_EQ(at(150, 150), BLACK);
    EXPECT_EQ(at(120, 170), BLACK);

    // The inner mask now spans 140 to 180, so 150 appears and 120 disappears. 170 is still cut by
    // the outer mask, though its object did not change.
    moving->setX(40);
    draw();
    EXPECT_EQ(at(120, 150), BLACK);
    EXPECT_EQ(at(150, 150), RED);
    EXPECT_EQ(at(170, 150), BLACK);

    const auto dim = make<InvertedMask>();
    dim->addChild(make<Quad>(100, 100, BLUE));
    // On the screen the hole spans 140 to 160 across and 100 to 120 down. It lets both the picture
    // and touches through to the red quad below, while the outer mask still cuts the blue one.
    dim->addHole({40, 0, 20, 20}, 0);
    outer->addChild(dim);
    draw();
    EXPECT_EQ(at(150, 110), RED);
    EXPECT_EQ(at(150, 130), BLUE);
    EXPECT_EQ(stage->hitTest({150, 110}), inner);
    EXPECT_EQ(at(170, 130), BLACK);
}

TEST_F(DrawingTest, FiltersChangeWithoutAnyOtherChange) {
    const auto quad = add(make<Quad>(50, 50, RED));
    const auto colors = make<ColorFilter>();
    quad->setFilter(colors);
    draw();
    EXPECT_EQ(at(10, 10), RED);
    // Changes the filter and not the quad, which must still be drawn anew.
    colors->tint(BLUE);
    draw();
    EXPECT_EQ(at(10, 10), BLUE);
    colors->adjustBrightness(1);
    draw();
    EXPECT_EQ(at(10, 10), WHITE);

    const auto shift =
        make<DisplacementFilter>(Texture::fromColor(50, 50, RED)); // half the strength to the right
    quad->setFilter(shift);
    draw();
    EXPECT_EQ(at(40, 10), RED);
    // The map is full red, so each pixel is taken from 40 / 2 = 20 further right. At 20 that is
    // 40, inside the quad; at 40 it is 60, past its width of 50.
    shift->setStrengthX(40);
    draw();
    EXPECT_EQ(at(20, 10), RED);
    EXPECT_EQ(at(40, 10), BLACK); // nothing wraps
}

TEST_F(DrawingTest, RenderTexturesKeepWhatWasDrawnTheRightWayUp) {
    const auto picture = make<Image>(twoTones());
    picture->setSize(20, 20);
    const auto texture = make<RenderTexture>(100, 50);
    texture->draw(*picture);
    // Adds a second copy at the given place without clearing the first.
    texture->draw(*picture, {50, 10});
    add(make<Image>(texture));
    draw();
    EXPECT_EQ(at(10, 3), RED);
    EXPECT_EQ(at(10, 17), GREEN);
    EXPECT_EQ(at(60, 27), GREEN);
    EXPECT_EQ(at(60, 5), BLACK);
    // Filled cells of 10 by 10 are joined along a row but not down, so each 20 by 20 picture gives
    // two strips.
    EXPECT_EQ(texture->filledParts(10),
              (std::vector<Rectangle>{{0, 0, 20, 10}, {0, 10, 20, 10}, {50, 10, 20, 10}, {50, 20, 20, 10}}));

    texture->drawWith([] { // OpenGL counts from below
        glEnable(GL_SCISSOR_TEST);
        // Covers rows 25 to 50 from below, which is the upper half of the texture. Row 10 turns
        // blue and row 40 stays empty.
        glScissor(0, 25, 100, 25);
        glClearColor(0, 0, 1, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        // The scissor test would go on cutting whatever is drawn next, so it is switched off
        // again.
        glDisable(GL_SCISSOR_TEST);
    });
    layer->stage()->childAt(0)->setY(1); // a new snapshot is shown by what moved
    draw();
    EXPECT_EQ(at(10, 10), BLUE);
    EXPECT_EQ(at(10, 40), BLACK);
}

TEST_F(DrawingTest, NothingThatOthersLeaveInTheContextCounts) {
    add(make<Quad>(100, 100, RED));
    // With these settings any drawing that relied on the current state would vanish: depth and
    // stencil tests never pass, both faces are culled and the viewport is one pixel.
    const auto leaveDisorder = [] {
        glEnable(GL_DEPTH_TEST);
        glDepthFunc(GL_NEVER);
        glEnable(GL_STENCIL_TEST);
        glStencilFunc(GL_NEVER, 1, 1);
        glEnable(GL_CULL_FACE);
        glCullFace(GL_FRONT_AND_BACK);
        glBlendEquation(GL_FUNC_REVERSE_SUBTRACT);
        glViewport(0, 0, 1, 1);
        glUseProgram(0);
    };
    leaveDisorder();
    draw();
    EXPECT_EQ(at(50, 50), RED);
    // The second round reaches the path that reuses recordings, which has to set up the state just
    // as the first does.
    leaveDisorder();
    draw(); // still objects too
    EXPECT_EQ(at(50, 50), RED);
}

TEST_F(DrawingTest, ADisposedTextureLeavesAnEmptyPicture) {
    const TexturePtr texture = twoTones();
    add(make<Image>(texture))->setSize(20, 20);
    draw();
    EXPECT_EQ(at(10, 2), RED);
    texture->dispose();
    // OpenGL may hand out the freed texture name again. A recording that kept the bare number
    // would then show blue.
    const TexturePtr next = Texture::fromColor(1, 1, BLUE); // may get the same number
    draw();
    EXPECT_EQ(at(10, 2), BLACK);
}

TEST_F(DrawingTest, TexturesComeBackAfterTheContextWasLost) {
    add(make<Image>(Texture::fromColor(50, 50, GREEN)));
    add(make<TextField>(100, 60, "█", TextFormat{"_Sans", 60, RED}), 100);
    draw();
    // Both kinds have to return: a texture made from a colour and one drawn from text.
    layer->restoreTextures();
    draw();
    EXPECT_EQ(at(10, 10), GREEN);
    EXPECT_EQ(at(130, 30), RED);
}

TEST(LayerTest, AWideScreenGetsBandsOnBothSides) {
    struct Case {
        int width, height;
        double stageHeight, x, viewportWidth;
    };
    // A 1080 wide screen scales by 1080 / 640 = 1.6875, and 1920 / 1.6875 = 1137.8 is cut to 1137.
    // On the 1536 wide one, the bands share 1536 - 1364.8 = 171.2, so the left is 85.6, rounded to
    // 86.
    for (const Case& c : {Case{640, 1136, 1136, 0, 640}, Case{1536, 2048, 960, 86, 1364.8},
                          Case{1080, 1920, 1137, 0, 1080}}) {
        const auto screen = make<runtime::Stage>(c.width, c.height, 160);
        const auto layer = make<Layer>(screen);
        EXPECT_EQ(layer->stage()->height(), c.stageHeight);
        EXPECT_EQ(layer->viewport().x, c.x);
        EXPECT_DOUBLE_EQ(layer->viewport().width, c.viewportWidth);

        Point touched;
        const auto face = make<Quad>(640, 100);
        face->addEventListener("touch", face.get(),
                               [&](Event& event) { touched = static_cast<TouchEvent&>(event).position(); });
        layer->stage()->addChild(face);
        layer->start();
        // A quarter of the way across the viewport must come out as 640 / 4 = 160 on the stage,
        // whatever the band and the scale.
        runtime::TouchInput finger(0, runtime::TouchInput::Phase::BEGAN, {c.x + c.viewportWidth / 4, 10});
        screen->dispatchEvent(finger);
        layer->advance(0.01);
        EXPECT_NEAR(touched.x, 160, 1e-9) << c.width;
    }
}

}
