#pragma once

#include "engine/utils/KXGESoundManager.h"
#include "engine/utils/TimelineAssetsManager.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Sprite.h"

/// The space above the board, in which both ships meet. A diagonal divides it: the player's ship flies in the
/// lower left, the rival's in the upper right.
struct SpaceScene : Object {
    static constexpr double SPACE_WIDTH = 640, SPACE_HEIGHT = 574;

    SpaceScene(std::shared_ptr<KXGECustomAssetManager> assetManager,
               std::shared_ptr<TimelineAssetsManager> timelineManager, double sceneTop)
        : assets(std::move(assetManager)), timelines(std::move(timelineManager)), top(sceneTop) {}

    std::shared_ptr<KXGECustomAssetManager> assets;
    std::shared_ptr<TimelineAssetsManager> timelines;
    double top;                                                      // on the stage; below 0 on short ones
    lattice::SpritePtr battleContainer = make<lattice::Sprite>();    // both sides; hits shake it
    lattice::SpritePtr overlayFullFXLayer = make<lattice::Sprite>(); // for what crosses the divide

    /// On tall stages the rival's space reaches up to their edge.
    double roomAbove() const { return std::max(0.0, top); }

    /// New outlines of the halves, for masks.
    static lattice::ShapePtr userHalf() {
        return lattice::polygonMask(
            {{640, 574}, {0, 574}, {0, 21}, {220, 21}, {429, 450}, {576, 450}, {590, 463}, {640, 463}});
    }
    static lattice::ShapePtr rivalHalf(double roomAbove = 0) {
        return lattice::polygonMask({{0, -roomAbove},
                                     {640, -roomAbove},
                                     {640, 458},
                                     {594, 458},
                                     {580, 444},
                                     {432, 444},
                                     {222, 15},
                                     {0, 15}});
    }
};
using SpaceScenePtr = std::shared_ptr<SpaceScene>;
