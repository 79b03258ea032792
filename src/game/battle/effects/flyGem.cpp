/*
 * Sends a picture along a curve with a ribbon behind it, and removes both on arrival.
 */
#include "game/battle/effects/flyGem.h"

#include "platform/lattice/Flight.h"
#include "platform/lattice/RibbonTrail.h"
#include "platform/tween/Tweening.h"

void flyGem(lattice::Sprite& layer, const lattice::ImagePtr& gem, std::string_view trailPicture,
            std::vector<Point> points, double seconds) {
    const auto trail = make<lattice::RibbonTrail>(lattice::Texture::fromPicture(trailPicture));
    gem->centerPivot();
    // The trail is added first so that it lies under the gem.
    layer.addChild(trail);
    layer.addChild(gem);
    trail->reset({gem->x(), gem->y()});
    trail->follow(gem);
    trail->start();
    // The gem fades to 0.2, not to nothing, so it has to be disposed of at the end. The callback
    // holds both objects until then.
    tween::to(gem, seconds, {lattice::through(std::move(points), 1.25), {lattice::ALPHA, 0.2}},
              {.ease = "sineOut", .onComplete = [gem, trail] {
                   gem->dispose();
                   trail->dispose();
               }});
}
