/*
 * Plays the coming and going of a hero in a crew place, using the beam effects of the base class.
 * Both effects work on copies above the card and call complete when their timeline ends.
 */
#include "game/gui/lists/HeroCompartmentItemRenderer.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

constexpr double SECONDS = 1.2;

}

void HeroCompartmentItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playBeamIn(HeroView::TYPE_HERO_COMPARTMENT, arriving, {}, std::move(complete))->wait(SECONDS, 0);
}

void HeroCompartmentItemRenderer::playOutEffect(Callback<> complete) {
    // Copied before show() empties the card, which would take away the type and data needed here.
    const auto leaver = addCopy(_card->type(), _card->data);
    // addCopy() returns an invisible card, but this one has to hide the change beneath it.
    leaver->setAlpha(1);
    show(_card, HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE, nullptr);
    playBeamOut(leaver);
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    // Keeps the timeline open until 1.2 seconds, although the fade ends at 0.9.
    beam->wait(SECONDS, 0);
    beam->add(tween::to(leaver, 0.9, {{ALPHA, 0}}), 0);
}
