#include "game/screens/crew/HeroGroupItemRenderer.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

void HeroGroupItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playBeamIn(HeroView::TYPE_DEFAULT, arriving, {2, 1.5}, 1.5, std::move(complete));
}

void HeroGroupItemRenderer::playOutEffect(Callback<> complete) {
    playBeamOut(_card, {1.5, 1}, 1);
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->add(tween::to(_card, 0.9, {{ALPHA, 0}}));
    beam->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}));
}
