/*
 * Sets a 640 by 1344 picture as the background of a scene on offscreen stages of four heights, and
 * checks its width after scaling and that it stays centred.
 */
#include "game/screens/scenes/DialogsScrollableZone.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Quad.h"
#include "platform/runtime/Application.h"

#include <gmock/gmock.h>

TEST(ScenePictureTest, HigherStagesSeeMoreOfItAndKeepItsSides) {
    struct Case {
        int stageHeight;
        double pictureWidth;
    };
    // At 960 the picture keeps its own width. At 1600 it has to grow to cover the height: 1600 /
    // 1344 * 640 gives 762.
    for (const auto [stageHeight, pictureWidth] : {Case{960, 640}, {1136, 757}, {1422, 757}, {1600, 762}}) {
        SCOPED_TRACE(stageHeight);
        const auto application = make<runtime::Application>(runtime::StartOptions{
            .display = runtime::StartOptions::Display::OFFSCREEN, .width = 640, .height = stageHeight});
        const auto layer = make<lattice::Layer>(application->stage());
        layer->start();
        const auto zone = make<DialogsScrollableZone>(3, stageHeight / 3);
        const auto picture = make<lattice::Quad>(640, 1344);
        zone->setSize(640, stageHeight);
        zone->setBackground(picture);
        layer->stage()->addChild(zone);

        const Rectangle place = picture->bounds(zone.get());
        EXPECT_NEAR(place.width, pictureWidth, 1);
        EXPECT_NEAR(place.x + place.width / 2, 320, 0.01);
        EXPECT_NEAR(place.y + place.height / 2, stageHeight / 2.0, 0.01);
        // As the picture is centred, a top edge at or above 0 means that it reaches the bottom
        // too.
        EXPECT_LE(place.y, 0.01);
        layer->dispose();
    }
}
