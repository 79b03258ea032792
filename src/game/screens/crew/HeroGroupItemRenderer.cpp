#include "game/screens/crew/HeroGroupItemRenderer.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

namespace {

constexpr lattice::Color YELLOW = 0xFFFF00;

}

void HeroGroupItemRenderer::playInEffect(const Value& arriving, Callback<> complete) {
    const auto hero = arriving.object<IHeroViewData>();
    const auto newcomer = addCopy(HeroView::TYPE_DEFAULT, hero);
    const auto glow = addCopy(HeroView::TYPE_DEFAULT, hero);
    playColorAnimation(glow->imageCharacter(), 1.5,
                       {.color = YELLOW, .tint = 0.8, .brightness = 0.6, .isRising = false});
    KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_SHOW);
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->add(tween::to(_card, 0.3, {{ALPHA, 0}}), 0);
    beam->call([this] { playTeleport({2, 1.5}, 1.5); }, 0.3);
    beam->add(tween::to(newcomer, 0.6, {{ALPHA, 1}}, {.ease = "linear"}), 0.3);
    beam->add(tween::to(glow, 0.3, {{ALPHA, 1}}, {.ease = "linear"}), 0.3);
    beam->add(tween::to(glow, 0.3, {{ALPHA, 0}}, {.ease = "linear"}), 0.6);
}

void HeroGroupItemRenderer::playOutEffect(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_HIDE);
    playTeleport({1.5, 1}, 1);
    playColorAnimation(_card->imageCharacter(), 0.9, {.color = YELLOW, .brightness = 0.5});
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->add(tween::to(_card, 0.9, {{ALPHA, 0}}));
    beam->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}));
}
