/*
 * Builds tweens into timelines: the glow and the blinking get one of their own, while the
 * entrances of a ground and a list are added to a timeline that the caller passes in. Each
 * entrance has an init function that sets the hidden start, and it must run first, since the
 * entrance only leads back from there.
 */
#include "game/gui/effects/AnimationUtils.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::X, lattice::Y;

namespace {

constexpr double RISE = 100; // of a ground

}

tween::TimelinePtr AnimationUtils::glowSweep(const lattice::DisplayObjectPtr& glow, double endX,
                                             const Sweep& sweep) {
    constexpr double DIM = 0.3;
    glow->setAlpha(DIM);
    // Starts just left of x = 0: a glow 80 wide begins at −80.
    glow->setX(-glow->width());
    const auto timeline = make<tween::Timeline>();
    timeline->setOwner(glow.get());
    timeline->add(tween::to(glow, sweep.seconds, {{X, endX}}, {.ease = "linear"}), 0);
    bool isBright = false;
    for (const double moment : sweep.turns) {
        // The turns alternate, beginning with bright. BUTTON_SWEEP brightens at 0.3 and dims at
        // 0.6, each fade ending as the next begins. DOOR_SWEEP has dimmed by 0.6 and rests until
        // 0.8. Four turns leave the glow dim at the end.
        isBright = !isBright;
        timeline->add(tween::to(glow, sweep.turnSeconds, {{ALPHA, isBright ? 1 : DIM}}, {.ease = "linear"}),
                      moment);
    }
    return timeline;
}

tween::TimelinePtr
AnimationUtils::blinkingInfinitelyWithAcceleration(const lattice::DisplayObjectPtr& target) {
    target->setAlpha(1);
    const auto blinking = make<tween::Timeline>();
    blinking->setOwner(target.get());
    blinking->runs = 0;
    // A blink is two runs, out and back, so the count is doubled and each group ends at full
    // alpha, where the next one starts. Five slow blinks take 10 seconds and three fast ones 1.8,
    // after which the round repeats.
    for (const auto& [times, seconds] : {std::pair{5, 1.0}, {3, 0.3}})
        blinking->add(tween::to(target, seconds, {{ALPHA, 0}},
                                {.ease = "linear", .runs = 2 * times, .alternate = true}));
    return blinking;
}

void AnimationUtils::initBackgroundFadeAndUpperMovement(const lattice::DisplayObjectPtr& background) {
    background->setAlpha(0);
    background->setY(background->y() + RISE);
}

void AnimationUtils::backgroundFadeAndUpperMovement(const lattice::DisplayObjectPtr& background,
                                                    const tween::TimelinePtr& timeline,
                                                    const tween::Place& place) {
    timeline->add(tween::to(background, 0.3, {{ALPHA, 1}}, {.ease = "linear"}), place);
    // The goal is worked out now, not when the tween starts. A ground meant for y 200 was put at
    // 300 by the init function, and 300 − 100 leads back to 200; without that call it would end
    // 100 too high.
    timeline->add(tween::to(background, 0.5, {{Y, background->y() - RISE}}, {.ease = "expoOut"}), place);
}

void AnimationUtils::initListFadeAndScroll(const std::shared_ptr<controls::List>& list) {
    list->setAlpha(0);
    list->setHorizontalScrollPosition(std::numeric_limits<int>::max()); // the next layout limits it
}

void AnimationUtils::listHorizontalFadeAndScroll(const std::shared_ptr<controls::List>& list, int scrollPos,
                                                 const tween::TimelinePtr& timeline,
                                                 const tween::Place& place, double duration) {
    // The tween joins this timeline only during play, so the wait gives it its length beforehand.
    // The callback holds a plain pointer to it, because a shared one would make the timeline own
    // itself.
    const auto scroll = make<tween::Timeline>();
    scroll->wait(duration, 0);
    // Only then the list surely knows how long it is.
    scroll->call(guard(scroll,
                       [list, scroll = scroll.get(), scrollPos, duration] {
                           // Item 4 with a step of 150 asks for 600; if the list scrolls no
                           // further than 450, it stops there.
                           const double target =
                               std::min(scrollPos * list->scrollStep(), list->maxHorizontalScrollPosition());
                           scroll->add(tween::to(list, duration, {{controls::HORIZONTAL_SCROLL, target}},
                                                 {.ease = "strongOut"}),
                                       0);
                       }),
                 0);
    timeline->add({tween::to(list, 1, {{ALPHA, 1}}, {.ease = "linear"}), scroll}, place);
}
