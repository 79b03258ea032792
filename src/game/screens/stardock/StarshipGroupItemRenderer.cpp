/*
 * Animates a ship's cell as it comes and goes: arrival is left to the shimmer helper, while
 * departure distorts the picture as the card fades and the cell then closes up.
 */
#include "game/screens/stardock/StarshipGroupItemRenderer.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

void StarshipGroupItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playShimmerIn(HeroView::TYPE_DEFAULT, arriving, &HeroView::imageCharacter, std::move(complete));
}

void StarshipGroupItemRenderer::playOutEffect(Callback<> complete) {
    playDistorsionEffect(_card->imageCharacter(), 1);
    const auto shimmer = make<tween::Timeline>();
    shimmer->setOwner(this);
    shimmer->onComplete = std::move(complete);
    shimmer->add(tween::to(_card, 1, {{ALPHA, 0}}, {.ease = "expoIn"}));
    // Follows the fade, so complete runs after about 1.3 seconds: 1 for the card, 0.3 for the
    // width.
    shimmer->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}));
}
