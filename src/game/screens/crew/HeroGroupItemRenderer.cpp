/*
 * Gives hero cells their way of coming and going: an arriving hero is passed to the shared beam
 * with sizes of its own, a leaving one fades while its cell narrows.
 */
#include "game/screens/crew/HeroGroupItemRenderer.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

void HeroGroupItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playBeamIn(HeroView::TYPE_DEFAULT, arriving,
               {.lightScale = {2, 1.5}, .sparksScale = 1.5, .sparksHeight = 0.5}, std::move(complete));
}

void HeroGroupItemRenderer::playOutEffect(Callback<> complete) {
    // Runs beside the timeline below, which alone decides when complete is called.
    playBeamOut(_card, {.framesPerSecond = 20, .sparksScale = 1, .sparksHeight = 0.5});
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->add(tween::to(_card, 0.9, {{ALPHA, 0}}));
    beam->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}));
}
