#include "game/screens/fight/HeroSelectedItemRenderer.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

constexpr double SECONDS = 0.9;
constexpr lattice::Color YELLOW = 0xFFFF00;
constexpr Point LIGHT_SCALE{1.8, 1.3};
constexpr double SPARKS_SCALE = 1.2;

}

void HeroSelectedItemRenderer::initialize() {
    CardItemRenderer::initialize();
    _card->addEventListener(HeroSelectedView::SELECT_EVENT, this, &HeroSelectedItemRenderer::onCardTapped);
}

void HeroSelectedItemRenderer::onCardTapped() {
    if (cardData())
        dispatchEvent(_type == HeroView::TYPE_HERO_SELECTED_FOCUSABLE ? "show_popup_info" : "triggered",
                      false, cardData());
}

void HeroSelectedItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    playBeamIn(HeroView::TYPE_HERO_SELECTED_FOCUSABLE, arriving, LIGHT_SCALE, SPARKS_SCALE,
               std::move(complete));
}

void HeroSelectedItemRenderer::playOutEffect(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_HIDE);
    playTeleport(LIGHT_SCALE, SPARKS_SCALE);
    if (_card->imageCharacter())
        playColorAnimation(_card->imageCharacter(), SECONDS, {.color = YELLOW, .brightness = 0.5});
    tween::to(_card, SECONDS, {{ALPHA, 0}}, {.onComplete = std::move(complete), .owner = this});
}

void HeroSelectedItemRenderer::playSwipeAnimation(int type, const std::shared_ptr<IHeroViewData>& hero) {
    constexpr double FADE = 0.2;
    const auto copy = addCopy(type, hero);
    tween::to(_card, FADE, {{ALPHA, 0}}, {.ease = "linear"});
    tween::to(copy, FADE, {{ALPHA, 1}}, {.delay = FADE / 2, .ease = "linear"});
}
