/*
 * Runs an endless round of rest and shine: wait() leads to shine(), whose end calls wait() again,
 * so two shines don't overlap. The durations and the drift are read anew in each round, but offset
 * only once, on reaching the stage.
 */
#include "game/gui/widgets/SparkleImage.h"

#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE, lattice::X, lattice::Y;

void SparkleImage::init() {
    Sprite::init();
    setTouchable(false);
    _image->setAlpha(0);
    addChild(_image);
    addEventListener("addedToStage", this, &SparkleImage::start);
}

void SparkleImage::start() {
    // Coming back to the stage must not start a second round beside the first.
    removeEventListener("addedToStage", this, &SparkleImage::start);
    // The pivot is the offset reversed: an offset of -10 puts the pivot 10 into the picture, and
    // its corner 10 before the sparkle's place.
    _image->setPivot(-offset.x, -offset.y);
    wait();
}

void SparkleImage::wait() {
    lattice::juggler().delayCall(this, randomReal(animationWaitMinDuration, animationWaitMaxDuration),
                                 [this] { shine(); });
}

void SparkleImage::shine() {
    constexpr double SMALL = 0.2;
    const double seconds = randomReal(animationMinDuration, animationMaxDuration);
    const auto change = [this](double duration, double scale, double alpha) {
        return tween::to(_image, duration, {{SCALE, scale}, {ALPHA, alpha}}, {.ease = "linear"});
    };
    _image->setPosition(0, 0);
    _image->setScale(SMALL);
    const auto shining = make<tween::Timeline>();
    shining->setOwner(this);
    shining->add(
        tween::to(_image, seconds, {{X, endPosRelative.x}, {Y, endPosRelative.y}}, {.ease = "linear"}), 0);
    // In a shine of 0.6 seconds it grows for 0.15, stays full until 0.4, and fades until the drift
    // ends at 0.6.
    shining->add(change(seconds / 4, 1, 1), 0.01);
    shining->add(change(seconds / 3, SMALL, 0), seconds * 2 / 3);
    shining->onComplete = guard(this, [this] { wait(); });
}
