/*
 * Lets the gems fall from 250 above their places while they fade in, each with its own start time.
 */
#include "game/battle/BoardAnimations.h"

#include "platform/tween/Tweening.h"

namespace {

constexpr double COLUMN_DELAYS[] = {0.25, 0, 0.1875, 0.125, 0.3125, 0.2125, 0.0625, 0.2875}; // seconds
constexpr double ROW_DELAY = 0.075, FALL_SECONDS = 0.25;
constexpr double HEIGHT = 250;

}

void BoardAnimations::randomFall(const KXEngine& engine, double delay, Callback<> onComplete) {
    AllDone landed(std::move(onComplete));
    for (const KXGemPtr& gem : engine.gems()) {
        const double place = gem->y();
        // The column's delay, plus 0.075 for each row counted from the bottom. In column 0 of 6
        // rows and without a further delay, row 5 starts at 0.325 s and row 0 at 0.7 s.
        const double start = delay + COLUMN_DELAYS[std::size_t(gem->pos().x) % std::size(COLUMN_DELAYS)] +
                             (engine.grid().rows() - gem->pos().y) * ROW_DELAY;
        gem->setY(place - HEIGHT);
        gem->setAlpha(0);
        tween::to(gem, FALL_SECONDS, {{lattice::Y, place}, {lattice::ALPHA, 1}},
                  {.delay = start, .ease = "strongOut", .onComplete = landed.expect()});
    }
    landed.close();
}
