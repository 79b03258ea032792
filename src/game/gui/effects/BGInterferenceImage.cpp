/*
 * Lays a line over a box's tile and moves it in two independent loops: climb() drives its height
 * and flicker() its alpha. Each loop starts itself again through the juggler after a random wait.
 * Starting and stopping both drop the pending waits first, so that a call left over from before
 * can't start another loop.
 */
#include "game/gui/effects/BGInterferenceImage.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/pictures/PolygonImage.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::Y;

BGInterferenceImage::BGInterferenceImage(lattice::DisplayObjectPtr imageTile, bool autoPlay,
                                         std::vector<Point> outline)
    : _imageTile(std::move(imageTile)), _autoPlay(autoPlay), _outline(std::move(outline)) {}

void BGInterferenceImage::init() {
    Sprite::init();
    const auto box = make<PolygonImage>(_outline, _imageTile);
    addChild(box);
    _line = make<lattice::Image>(VXAssetsManager::getTextureFromGui("interferencia_line_animation"));
    _line->setTouchable(false);
    _line->setAlpha(0);
    addChild(_line);
    // The line starts below the box and ends above it, so something has to cut it off there: a
    // plain rectangle, or a mask in the shape of the outline.
    if (_outline.empty()) {
        setClipRect(contentBounds());
    } else {
        box->addBorder(0x10BCFF);
        setMask(lattice::polygonMask(_outline));
    }
    if (_autoPlay) playInterferenceAnimation();
}

double BGInterferenceImage::randomWaitTime() {
    return randomReal(2, 3.5);
}

void BGInterferenceImage::playInterferenceAnimation() {
    // A call during play starts afresh: waits and tweens go first, or two climbs would pull at the
    // same line.
    stopWaiting();
    tween::killTweens(_line.get());
    _isPlaying = true;
    _line->setAlpha(1);
    climb();
    flicker();
}

void BGInterferenceImage::stopInterferenceAnimation() {
    stopWaiting();
    // The running climb is not killed; when it completes, it finds this flag false and plans no
    // further one.
    _isPlaying = false;
    // The flicker also drives the alpha and would work against the fade below. It is null until
    // the first play.
    if (_flickering) _flickering->kill();
    tween::to(_line, 0.3, {{ALPHA, 0}}); // while the line climbs on
}

void BGInterferenceImage::stopWaiting() {
    lattice::juggler().remove(std::exchange(_nextClimb, nullptr));
    lattice::juggler().remove(std::exchange(_nextFlicker, nullptr));
}

void BGInterferenceImage::climb() {
    _line->setY(HEIGHT);
    tween::to(_line, randomReal(2, 4), {{Y, -_line->height()}},
              {.ease = "linear", .onComplete = guard(this, [this] {
                                     if (_isPlaying)
                                         _nextClimb = lattice::juggler().delayCall(this, randomWaitTime(),
                                                                                   [this] { climb(); });
                                 })});
}

void BGInterferenceImage::flicker() {
    // Dips from the present alpha to 0.3 and back, then waits one to two seconds. The tween is
    // kept so that stopInterferenceAnimation() can kill it.
    _flickering =
        tween::to(_line, randomReal(0.2, 0.3), {{ALPHA, 0.3}},
                  {.ease = "linear", .runs = 2, .alternate = true, .onComplete = guard(this, [this] {
                                                                       _nextFlicker =
                                                                           lattice::juggler().delayCall(
                                                                               this, randomReal(1, 2),
                                                                               [this] { flicker(); });
                                                                   })});
}
