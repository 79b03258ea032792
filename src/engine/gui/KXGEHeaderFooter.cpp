/*
 * Slides a bar between its hidden and its shown place while fading it; show and hide both run
 * through move. init puts it at the hidden place before draw builds the content.
 */
#include "engine/gui/KXGEHeaderFooter.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"

void KXGEHeaderFooter::init() {
    Sprite::init();
    setPosition(0, endingY());
    setAlpha(0);
    setVisible(false);
    draw();
}

void KXGEHeaderFooter::show() {
    move(startingY(), 1, _params.showAnimDuration, _params.showTransition, [this] { setTouchable(true); });
}

void KXGEHeaderFooter::hide() {
    move(endingY(), 0, _params.hideAnimDuration, _params.hideTransition, [this] { setVisible(false); });
}

void KXGEHeaderFooter::move(int y, double alpha, double seconds, std::string_view transition,
                            Callback<> complete) {
    lattice::juggler().removeTweens(this);
    // The bar takes no touches while it moves; only a completed show turns them on again.
    setTouchable(false);
    setVisible(true);
    moveFadeAnimation(shared(this), seconds, 0, y, alpha,
                      {.transition = transition, .onComplete = guard(this, complete)});
}
