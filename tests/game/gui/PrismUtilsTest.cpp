/*
 * Checks two effects on 3D nodes: fading the materials below a pivot and playing a sprite sheet on
 * a mesh. Fades move with tween::step, the sheet with the layer's time, so each test drives the
 * clock its effect hangs on.
 */
#include "game/gui/effects/PrismUtils.h"

#include "platform/lattice/Layer.h"
#include "platform/tween/Tweening.h"

#include <gtest/gtest.h>

TEST(PrismUtils, FadesAllButTheExceptions) {
    const auto pivot = make<prism::Node>(), child = make<prism::Node>();
    pivot->addChild(child);
    std::vector<std::shared_ptr<prism::ColorLayer>> layers;
    for (const char* name : {"face", "cure"}) {
        const auto material = make<prism::Material>(name);
        material->append(layers.emplace_back(make<prism::ColorLayer>()));
        child->surfaces.push_back({nullptr, material});
    }
    // With no duration the fade is done at once, without a step of the tweens.
    PrismUtils::fadePivot3d(pivot, true, 0);
    EXPECT_EQ(layers[0]->alpha, 0);
    PrismUtils::alphaPivot3d(pivot, 0.6);
    PrismUtils::fadePivot3d(pivot, false, 2, {"cure"});
    tween::step(0);
    tween::step(1);
    // Halfway through 2 seconds the alpha is 0.5. A rise from the 0.6 set before couldn't give
    // that, so the fade brings its own starting value. The material "cure" is excepted and keeps
    // 0.6.
    EXPECT_NEAR(layers[0]->alpha, 0.5, 0.01);
    EXPECT_EQ(layers[1]->alpha, 0.6);
    // The fade has another second to go and would otherwise run on into later tests.
    tween::killAll();
}

TEST(PrismUtils, RunsThroughASpriteSheet) {
    const auto layer = make<lattice::Layer>();
    layer->start();
    const auto mesh = make<prism::Node>();
    const auto material = make<prism::Material>("sheet");
    const auto sheet = make<prism::TextureLayer>();
    sheet->tiles = {4, 4};
    material->append(sheet);
    mesh->surfaces.push_back({nullptr, material});
    bool hasEnded = false;
    PrismUtils::startSpritesheetAnimation(mesh, 1, [&] { hasEnded = true; });
    layer->advance(0.5);
    EXPECT_TRUE(mesh->visible);
    // A sheet of 4 by 4 has 16 tiles, and the frame runs from 0 to 15/16: half of that is 7.5/16.
    // At the end the mesh hides itself.
    EXPECT_NEAR(sheet->frame, 7.5 / 16, 0.001);
    layer->advance(0.5);
    EXPECT_EQ(sheet->frame, 15.0 / 16);
    EXPECT_FALSE(mesh->visible);
    EXPECT_TRUE(hasEnded);
}
