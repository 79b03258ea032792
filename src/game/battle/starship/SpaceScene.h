#pragma once

#include "engine/utils/KXGESoundManager.h"
#include "engine/utils/TimelineAssetsManager.h"
#include "platform/lattice/Scale3Image.h"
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

    /// On tall stages the space reaches up to their edge, and the divide rises more steeply.
    double roomAbove() const { return std::max(0.0, top); }

    /// New outlines of the halves, for masks.
    lattice::ShapePtr userHalf() const {
        const double above = roomAbove();
        return lattice::polygonMask({{640, 574},
                                     {0, 574},
                                     {0, 21 - above},
                                     {220, 21 - above},
                                     {429, 450},
                                     {576, 450},
                                     {590, 463},
                                     {640, 463}});
    }
    lattice::ShapePtr rivalHalf() const {
        const double above = roomAbove();
        return lattice::polygonMask({{0, -above},
                                     {640, -above},
                                     {640, 458},
                                     {594, 458},
                                     {580, 444},
                                     {432, 444},
                                     {222, 15 - above},
                                     {0, 15 - above}});
    }
    /// One of the pictures that follow the divide, over the whole space. Its corners keep their shape.
    std::shared_ptr<lattice::Scale3Image> addPicture(lattice::Sprite& parent, const char* name) const {
        constexpr double UPPER_CORNER = 30, LOWER_CORNERS = 137;
        const auto picture = make<lattice::Scale3Image>(assets->getTexture(name), UPPER_CORNER,
                                                        SPACE_HEIGHT - UPPER_CORNER - LOWER_CORNERS,
                                                        lattice::Scale3Textures::Direction::VERTICAL);
        picture->setHeight(SPACE_HEIGHT + roomAbove());
        picture->setY(-roomAbove());
        parent.addChild(picture);
        return picture;
    }

    // The same in upright bands, which are drawn much faster than what a mask cuts. Where they meet, the
    // divide hides their steps.
    std::vector<Rectangle> bandsOfHalf(bool isHero) const;
    std::vector<Rectangle> bandsOfDivide() const;
    /// One of the same pictures, seen in these bands.
    lattice::ImagePtr addPicture(lattice::Sprite& parent, const char* name,
                                 std::vector<Rectangle> bands) const;
};
using SpaceScenePtr = std::shared_ptr<SpaceScene>;
