/*
 * Keeps the target apart from the number on the screen, so that a count can be broken off and go
 * on from where it stands.
 */
#include "game/gui/widgets/CountingLabel.h"

#include "game/gui/util/abbrNumber.h"
#include "platform/tween/Tweening.h"

void CountingLabel::setNumber(double number) {
    if (_counting) std::exchange(_counting, nullptr)->kill();
    _number = number;
    show(number);
}

void CountingLabel::countTo(double number) {
    constexpr double SECONDS = 0.8;
    // Compared with the target, so asking again for the same number does not restart a running
    // count.
    if (number == _number) return;
    if (_counting) _counting->kill();
    _number = number;
    _counting = tween::to(nullptr, SECONDS, {},
                          {.onUpdate =
                               [this, from = _shown](double, double share) {
                                   // Fast at first, then slower: from 0 to 1000, half the time
                                   // gives 1 - 0.125 = 0.875 and shows 875.
                                   const double way = 1 - std::pow(1 - share, 3);
                                   show(std::round(from + (_number - from) * way));
                               },
                           .owner = this});
}

void CountingLabel::show(double number) {
    _shown = number;
    setText(abbrNumber(number));
}
