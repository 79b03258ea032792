/*
 * Plays the effects with which a hero enters, leaves or is swapped in a team slot, and turns taps
 * on the card into the slot's events. The effects only change what is seen; the slot's record
 * stays as it is.
 */
#include "game/screens/fight/HeroSelectedItemRenderer.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

constexpr double SECONDS = 0.9;
constexpr lattice::Color YELLOW = 0xFFFF00;

}

const HeroSelectedItemRenderer::Teleport HeroSelectedItemRenderer::TELEPORT{
    .lightScale = {1.8, 1.3}, .sparksScale = 1.2, .sparksHeight = 0.5};

void HeroSelectedItemRenderer::initialize() {
    CardItemRenderer::initialize();
    _card->addEventListener(HeroSelectedView::SELECT_EVENT, this, &HeroSelectedItemRenderer::onCardTapped);
}

void HeroSelectedItemRenderer::onCardTapped() {
    // An empty slot has no card data, so a tap on it sends nothing.
    if (cardData())
        dispatchEvent(_type == HeroView::TYPE_HERO_SELECTED_FOCUSABLE ? "show_popup_info" : "triggered",
                      false, cardData());
}

void HeroSelectedItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    constexpr double FADE = 0.3;
    // Runs before playBeamIn, so it fades only what the container already held.
    for (const auto& former : _auxContainer->children()) // who makes room
        tween::to(former, FADE, {{ALPHA, 0}});
    playBeamIn(HeroView::TYPE_HERO_SELECTED_FOCUSABLE, arriving, TELEPORT, std::move(complete));
}

void HeroSelectedItemRenderer::playOutEffect(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_HIDE);
    playTeleport(TELEPORT);
    if (_card->imageCharacter())
        playColorAnimation(_card->imageCharacter(), SECONDS, {.color = YELLOW, .brightness = 0.5});
    // Sound, light and colour run alongside; the end of this fade alone reports completion.
    tween::to(_card, SECONDS, {{ALPHA, 0}}, {.onComplete = std::move(complete), .owner = this});
}

void HeroSelectedItemRenderer::playSwipeAnimation(int type, const std::shared_ptr<IHeroViewData>& hero) {
    constexpr double FADE = 0.2;
    const auto copy = addCopy(type, hero);
    tween::to(_card, FADE, {{ALPHA, 0}}, {.ease = "linear"});
    // The two fades overlap: the old card is gone at 0.2 seconds, while the copy comes from 0.1 to
    // 0.3.
    tween::to(copy, FADE, {{ALPHA, 1}}, {.delay = FADE / 2, .ease = "linear"});
}
