/*
 * Shows the picture of a ship's state and, after a shot or a blink, sets a timer that leads back
 * to the still picture. Both setters go through showState(), which keeps at most one such timer.
 */
#include "game/battle/starship/Idle.h"

#include "platform/lattice/Juggler.h"

namespace {

constexpr double MOMENT = 1; // seconds

}

void Idle::setStarshipView(int state) {
    _state = state;
    showState();
}

void Idle::setDamage(bool isDamaged) {
    _isDamaged = isDamaged;
    showState();
}

void Idle::showState() {
    // A timer left from an earlier state would otherwise cut the new one short.
    if (const auto before = std::exchange(_return, nullptr)) lattice::juggler().remove(before);
    if (_state == STARSHIP_STATUS_SHOOT_LOW || _state == STARSHIP_STATUS_SHOOT_HIGHT ||
        _state == STARSHIP_STATUS_BLINK)
        _return = lattice::juggler().delayCall(this, MOMENT, [this] {
            setStarshipView(_isDamaged ? STARSHIP_STATUS_DAMAGE : STARSHIP_STATUS_NEW);
        });
    // This must come after the timer is set, as the check above knows only the general blink and
    // not the two it turns into.
    if (_state == STARSHIP_STATUS_BLINK)
        _state = _isDamaged ? STARSHIP_STATUS_BLINK_DAMAGE : STARSHIP_STATUS_BLINK_NEW;
    showFrame(_state);
}
