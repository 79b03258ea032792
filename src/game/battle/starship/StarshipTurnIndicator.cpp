/*
 * Shows whose turn it is with a title that slides in from the right and, for the rival, a cover
 * that fades in over the scene. Each title has its own tweens, and a new show or hide first ends
 * those still running on the parts it moves. The callbacks follow their own timing and don't
 * always wait for the animation's end.
 */
#include "game/battle/starship/StarshipTurnIndicator.h"

#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double OVERLAP = 8, TITLE_X = -4, OVERSHOOT = 1;

// Seconds
constexpr double SLIDE = 0.4, USER_READY = 0.1, USER_STAYS = 1, USER_FADE = 1;
constexpr double RIVAL_DELAY = 0.5, COVER_DELAY = 0.2, COVER_FADE = 1;
constexpr double HIDE = 0.5, HIDDEN = 0.4;

}

void StarshipTurnIndicator::init() {
    TurnIndicator::init();
    // Leaves only the lowest 8 of a title below y = 0: one 60 high goes to -52.
    for (const auto& title : {_userTitle, _rivalTitle})
        title->setY(OVERLAP - title->height());
}

void StarshipTurnIndicator::slideIn(const lattice::SpritePtr& title, double delay, Callback<> onArrived) {
    // Without this, a fade still running from the last turn would go on and make the new title
    // vanish. Alpha is reset because that fade ends at 0.
    tween::killTweens(title.get());
    title->setAlpha(1);
    title->setX(_cover->width());
    tween::to(title, SLIDE, {{lattice::X, TITLE_X}},
              {.delay = delay, .ease = tween::backOut(OVERSHOOT), .onComplete = std::move(onArrived)});
}

void StarshipTurnIndicator::showUserTurn(Callback<> onComplete) {
    // The title arrives at 0.4 s, stays until 1.4 and is gone at 2.4.
    slideIn(
        _userTitle, 0, guard(this, [this] {
            tween::to(_userTitle, USER_FADE, {{lattice::ALPHA, 0}}, {.delay = USER_STAYS, .ease = "linear"});
        }));
    // Reports after 0.1 s, while the title is still sliding, so the user's turn isn't held up by
    // it.
    lattice::juggler().delayCall(this, USER_READY, [onComplete] { onComplete(); });
}

void StarshipTurnIndicator::showRivalTurn(Callback<> onComplete) {
    slideIn(_rivalTitle, RIVAL_DELAY, {});
    tween::killTweens(_cover.get());
    _cover->setAlpha(0);
    // The cover fades from 0.2 to 1.2 s and the title slides from 0.5 to 0.9. Completion hangs on
    // the cover because it finishes last.
    tween::to(_cover, COVER_FADE, {{lattice::ALPHA, 1}},
              {.delay = COVER_DELAY, .ease = "linear", .onComplete = std::move(onComplete)});
}

void StarshipTurnIndicator::hideRivalTurn(Callback<> onComplete) {
    for (const lattice::DisplayObjectPtr& part :
         {lattice::DisplayObjectPtr(_rivalTitle), lattice::DisplayObjectPtr(_cover)}) {
        // Also stops a title that is still waiting out its delay, which would otherwise slide in
        // during the fade.
        tween::killTweens(part.get());
        tween::to(part, HIDE, {{lattice::ALPHA, 0}}, {.ease = "linear"});
    }
    // Reports at 0.4 s, 0.1 before the fade is over, so what follows overlaps its last part.
    lattice::juggler().delayCall(this, HIDDEN, [onComplete] { onComplete(); });
}
