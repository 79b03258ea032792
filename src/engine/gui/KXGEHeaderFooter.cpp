#include "engine/gui/KXGEHeaderFooter.h"

#include "animations/MoveFadeAnimation.h"

void KXGEHeaderFooter::init() {
    Sprite::init();
    setPosition(0, endingY());
    setAlpha(0);
    setVisible(false);
    draw();
}

void KXGEHeaderFooter::show() {
    move(startingY(), 1, _params.showAnimDuration, [this] { setTouchable(true); });
}

void KXGEHeaderFooter::hide() {
    move(endingY(), 0, _params.hideAnimDuration, [this] { setVisible(false); });
}

void KXGEHeaderFooter::move(int y, double alpha, double seconds, Callback<> complete) {
    if (_animation) _animation->dispose();
    setTouchable(false);
    setVisible(true);
    _animation = make<MoveFadeAnimation>(shared(this), seconds, 0, y, alpha, guard(this, complete));
}
