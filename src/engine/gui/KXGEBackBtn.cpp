/*
 * Slides a back button in and out at the left edge and passes its press on as this sprite's own
 * event. The inner button carries position and alpha, while visibility and touch belong to the
 * sprite around it.
 */
#include "engine/gui/KXGEBackBtn.h"

#include "animations/shortcuts.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double SHOW_SECONDS = 0.5, HIDE_SECONDS = 0.3;
constexpr int HIDDEN_X = -100;

}

void KXGEBackBtn::init() {
    Sprite::init();
    const auto textures = getModel<KXGECustomAssetManager>();
    _mainBtn->setIcon(make<lattice::Image>(textures->getTexture(_texture)));
    _mainBtn->setIcon(make<lattice::Image>(textures->getTexture(_downTexture)), controls::states::DOWN);
    // On a phone the corner itself is what is hit.
    _mainBtn->setPaddings(_verticalMargin, _horizontalMargin, _verticalMargin, _horizontalMargin);
    _mainBtn->addEventListener("triggered", this, [this] { dispatchEvent("triggered"); });
    addChild(_mainBtn);
    setVisible(false);
    _mainBtn->setAlpha(0);
}

void KXGEBackBtn::show() {
    setVisible(true);
    setTouchable(true);
    animate(0, 1, SHOW_SECONDS);
}

void KXGEBackBtn::hide() {
    // Touch ends at once, but the sprite stays visible until the button has slid out.
    setTouchable(false);
    animate(HIDDEN_X, 0, HIDE_SECONDS, [this] { setVisible(false); });
}

void KXGEBackBtn::animate(int x, double alpha, double seconds, Callback<> complete) {
    // Otherwise a hide still running would pull against a new show and make the button invisible
    // at its end.
    lattice::juggler().removeTweens(_mainBtn.get());
    moveFadeAnimation(_mainBtn, seconds, x, 0, alpha, {.onComplete = guard(this, std::move(complete))});
}
