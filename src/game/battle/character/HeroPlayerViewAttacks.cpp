/*
 * Plays what befalls the cards in battle: attacks, hits, numbers, healing, paralysis and poison.
 * playAttack picks one of three sequences of one shape: the attacker moves on timers, and at the
 * moment of contact the defender runs takeHit and an impact animation that carries the caller's
 * callback. Those moments are constants counted in frames, so they must fit the animations in the
 * scene. The methods rely on the nodes, materials and bars that drawInitialUI has set up, and
 * behaviorTrigger on the icons assigned by updateBehaviors.
 */
#include "engine/utils/KXGESoundManager.h"
#include "game/base/Prism3DManager.h"
#include "game/battle/character/CardNumber.h"
#include "game/battle/character/HeroPlayerView.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/effects/PrismUtils.h"
#include "platform/lattice/Stage2D.h"
#include "platform/tween/Tweening.h"

// Hits, healing and behaviours on the cards.

using Helper = CharacterAnimationHelper;
using Behavior = KXGEHeroBehavior;
using prism::TextureLayer;
using prism::TransformLayer;

namespace {

constexpr double START_DELAY = 0.2;
// Must agree with FRAMES_PER_SECOND in HeroPlayerView.cpp, by which play times its callbacks.
constexpr double FRAME = 1 / 30.0; // seconds
// Contact counted from the start of the move: 15 frames are 0.5 seconds, 14 about 0.47, 31 about
// 1.03.
constexpr double SIMPLE_HIT = 15 * FRAME, FLIP_HIT = 14 * FRAME, LASER_HIT = 31 * FRAME;
constexpr double TINT_SECONDS = 0.1;
constexpr double NUMBER_SECONDS = 0.8;
constexpr int NUMBER_WIDTH = 196, NUMBER_HEIGHT = 290;
constexpr double NUMBER_Z = -145, NUMBER_RISE = 50;
constexpr Rectangle NUMBER_AREA{0, 195, NUMBER_WIDTH, 60};
const lattice::TextFormat NUMBER_FORMAT{
    .font = "ExoExtraBold", .size = 40, .glow = lattice::Glow{.color = 0xFFFFFF, .alpha = 1}};
constexpr double ICE_SECONDS = 0.5, ICE_ALPHA = 2;

}

void HeroPlayerView::playAttack(HeroPlayerView& defender, Attack attack, Callback<> onComplete) {
    switch (attack) {
    case Attack::SIMPLE:
        return playSimple(defender, std::move(onComplete));
    case Attack::WITH_FLIP:
        return playWithFlip(defender, std::move(onComplete));
    case Attack::LASER:
        return playLaser(defender, std::move(onComplete));
    }
}

// The move is looked up by side and sprite name of both cards: a user's card named 1 against a
// rival's named 3 gives "U1R3". The names must therefore be set before an attack.
std::string HeroPlayerView::labelOfMove(const HeroPlayerView& defender) const {
    const auto codeOf = [](const HeroPlayerView& card) {
        return (card.type() == KXPlayer::USER ? "U" : "R") + card.name();
    };
    return _setup.animations->getLabelByMove(codeOf(*this) + codeOf(defender));
}

// Called on the card that is hit; the direction depends on the attacker's side.
const char* HeroPlayerView::circleImpactFrom(const HeroPlayerView& attacker) const {
    return attacker.type() == KXPlayer::USER ? Helper::IMPACT_CIRCLE_GENERAL_UP
                                             : Helper::IMPACT_CIRCLE_GENERAL_DOWN;
}

void HeroPlayerView::playSimple(HeroPlayerView& defender, Callback<> onComplete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_HIT_SIMPLE);
    playParticle("Particles_shine1");
    wait(START_DELAY, [this, label = labelOfMove(defender)] { play(label); });
    // The shared pointer keeps the defender alive until the hit, which falls at 0.2 + 0.5 = 0.7
    // seconds. The caller's callback goes with the impact animation, so it comes after the hit has
    // been taken.
    wait(START_DELAY + SIMPLE_HIT, [this, target = shared(&defender), onComplete] {
        target->takeHit();
        target->play(target->circleImpactFrom(*this), onComplete);
    });
}

void HeroPlayerView::playWithFlip(HeroPlayerView& defender, Callback<> onComplete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_HIT_FLIP);
    playParticle("Particles_shine1");
    wait(START_DELAY, [this, label = labelOfMove(defender)] { play(label); });
    wait(START_DELAY + FLIP_HIT, [target = shared(&defender), onComplete] {
        target->takeHit();
        target->play(Helper::IMPACT_GENERAL_SHAKE, onComplete);
    });
    // The attacker turns over and shows its back meanwhile.
    const double flip = START_DELAY + FLIP_HIT + FRAME;
    const prism::NodePtr reverse = find("CHARACTER_REVERSE");
    // The flip starts one frame after contact, at 0.2 + 15 / 30 = 0.7 seconds. The back, hidden
    // since initializeLooks, is shown from 0.85 to 1.45.
    wait(flip, [this] { play(Helper::ATTACK_FLIP); });
    wait(flip + 0.15, [reverse] { reverse->visible = true; });
    wait(flip + 0.75, [reverse] { reverse->visible = false; });
}

void HeroPlayerView::playLaser(HeroPlayerView& defender, Callback<> onComplete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_HIT_LASER);
    playParticle("Particles_shine_laser2");
    const std::string label = Helper::LASER_PREFIX + labelOfMove(defender);
    wait(START_DELAY, [this, label] { play(label); });
    // show and hide are counted on the same scale as from, hence the subtraction: from 100 and
    // show 110 light the beam at 0.2 + 10 / 30 = 0.53 seconds. Without such an animation no beam
    // appears, but the hit below still comes.
    if (const auto* laser = _setup.animations->getAnimation(label)) {
        wait(START_DELAY + (laser->show - laser->from) * FRAME, [this] { _beam->visible = true; });
        wait(START_DELAY + (laser->hide - laser->from) * FRAME, [this] { _beam->visible = false; });
    }
    wait(START_DELAY + LASER_HIT, [this, target = shared(&defender), onComplete] {
        target->takeHit();
        // Two animations start on the defender together; only the second carries the callback,
        // which must come once.
        target->play(Helper::IMPACT_GENERAL_ROTATION);
        target->play(target->circleImpactFrom(*this), onComplete);
    });
}

void HeroPlayerView::takeHit() {
    playParticle("Particles_glow_impact");
    flashImpact();
}

/// For a moment the frame is white and the figure red.
void HeroPlayerView::flashImpact() {
    const auto tint = [](const prism::MaterialPtr& material, std::array<double, 4> full) {
        for (const auto& layer : material->layers) {
            const auto transform = std::dynamic_pointer_cast<TransformLayer>(layer);
            if (!transform) continue;
            // A share of 0 leaves the colour as it is and 1 gives the full tint: for 255, half a
            // share is 1 + 254 * 0.5 = 128.
            const auto blend = [transform, full](double share) {
                for (std::size_t i = 0; i < full.size(); ++i)
                    transform->multiplier[i] = 1 + (full[i] - 1) * share;
            };
            // The tween changes no property and only drives onUpdate. The formula folds its
            // progress into a peak: 0.25 gives 0.5, 0.5 gives 1, 0.75 gives 0.5, so the flash
            // rises for 0.1 seconds and falls for 0.1. onComplete then sets the multipliers to
            // exactly 1.
            tween::to(transform, 2 * TINT_SECONDS, {},
                      {.onUpdate = [blend](double, double share) { blend(1 - std::abs(2 * share - 1)); },
                       .onComplete = [blend] { blend(0); }});
        }
    };
    tint(_cardMaterial, {255, 255, 255, 1});
    tint(_figureMaterial, {255, 0, 0, 1});
}

void HeroPlayerView::showImpact(Callback<> onComplete) {
    playParticle("Particles_glow_impact");
    wait(0.15, [this, onComplete] {
        flashImpact();
        play(Helper::IMPACT_GENERAL_ROTATION, onComplete);
    });
}

void HeroPlayerView::showDamage(int damage, Callback<> onComplete) {
    // Zero counts as a gain, here and in showNumber, where it would be a green "+0".
    const std::string sound = damage > 0 ? SoundNames::SFX_UNFILL_BAR : SoundNames::SFX_FILL_BAR;
    const auto sounds = findModel<KXGESoundManager>();
    if (sounds) sounds->playSound(sound, 999);
    // The bar stops its sound when its own animation ends, while the caller's callback is timed by
    // the number, so the two need not end together.
    _bars->animateDamage(damage, [sounds, sound] {
        if (sounds) sounds->stopSound(sound);
    });
    showNumber(damage);
    wait(NUMBER_SECONDS, [onComplete] { onComplete(); });
}

void HeroPlayerView::showNumber(int damage) {
    const std::string text = (damage > 0 ? "-" : "+") + std::to_string(std::abs(damage));
    lattice::TextFormat format = NUMBER_FORMAT;
    format.color = damage > 0 ? 0xFF0000 : 0x00FF00;
    const auto texture = CardNumber::draw(text, format, NUMBER_WIDTH, NUMBER_HEIGHT, NUMBER_AREA);
    const prism::NodePtr number = find("SCORE");
    const prism::MaterialPtr material = number->surfaces.at(0).material;
    material->layer<TextureLayer>(0)->texture = texture;
    // The old texture is disposed only after the material has the new one, so the mesh never
    // points at a disposed picture.
    if (const auto old = std::exchange(_numberTexture, texture)) old->dispose();

    tween::killTweens(number.get()); // the number before it may still rise
    number->visible = true;
    // Position, scale and visibility are all set afresh, because a tween that was killed leaves
    // the number halfway up.
    number->setY(100);
    number->setZ(NUMBER_Z);
    number->drawLayer = 150;
    number->setScaleX(4);
    number->setScaleY(5);
    number->setScaleZ(5);
    for (const auto& layer : material->layers)
        if (const auto color = std::dynamic_pointer_cast<prism::ColorLayer>(layer)) {
            tween::killTweens(color.get());
            color->alpha = 1;
            // The fade fills the end of the rise: a delay of 0.6 plus 0.2 seconds makes the 0.8 of
            // NUMBER_SECONDS.
            tween::to(color, 0.2, {{prism::ALPHA<prism::ColorLayer>, 0}}, {.delay = NUMBER_SECONDS - 0.2});
        }
    // Rises from y 100 to 210 while z goes from -145 to -95, then is hidden and put back for the
    // next number.
    tween::to(number, NUMBER_SECONDS, {{prism::Y, 210}, {prism::Z, NUMBER_Z + NUMBER_RISE}},
              {.ease = "quadOut", .onComplete = [number] {
                   number->visible = false;
                   number->setY(100);
               }});
}

void HeroPlayerView::showCureEffect(Callback<> onComplete) {
    PrismUtils::startSpritesheetAnimation(find("EFFECT_CURE"), 1, std::move(onComplete));
}

void HeroPlayerView::showParalyzedEffect(Callback<> onComplete) {
    if (!hero()->isAlive() || !hero()->isParalized()) return onComplete();
    const auto& scene = Prism3DManager::instance().scene();
    // The point is converted from the viewport's measure to the stage's: x = 300 in a viewport
    // 1200 wide becomes 160 on a stage 640 wide. Without a point or a stage only the message is
    // left out.
    if (const auto place = scene->screenPoint(*find("BASE_02")); place && stage())
        _lockedMsg->show(hero()->turnsParalized,
                         {place->x * stage()->width() / scene->viewport.width,
                          place->y * stage()->height() / scene->viewport.height},
                         scale());
    play(Helper::IMPACT_GENERAL_SHAKE);
    const auto ice = std::dynamic_pointer_cast<prism::Emitter>(find("Particles_ice"));
    // With an emitter lasting 1 second the layer starts to fade in after 0.75; without an emitter
    // there is no wait.
    wait(ice ? ice->settings.duration - 0.25 : 0, [this, onComplete] {
        tween::to(_figureMaterial->layer<TextureLayer>(1), ICE_SECONDS,
                  {{prism::ALPHA<TextureLayer>, ICE_ALPHA}}, {.onComplete = onComplete});
    });
}

// Takes back only the looks, the message and layer 1 of the figure; the hero's turns of paralysis
// are not touched.
void HeroPlayerView::showHeroUnParalyzed(Callback<> onComplete) {
    _lockedMsg->removeFromParent();
    tween::to(_figureMaterial->layer<TextureLayer>(1), 0.25, {{prism::ALPHA<TextureLayer>, 0}},
              {.onComplete = std::move(onComplete)});
}

void HeroPlayerView::showBehaviorStarted(const Behavior& behavior, Callback<> onComplete) {
    if (behavior.type != Behavior::POISONED) return onComplete();
    // The icons are refreshed only when the sheet has played, so the poison's icon follows its
    // effect. The guard covers a card that is gone by then.
    PrismUtils::startSpritesheetAnimation(find("EFFECT_POISON"), 1, guard(this, [this, onComplete] {
                                              updateBehaviors();
                                              onComplete();
                                          }));
}

void HeroPlayerView::showBehaviorLaunched(const Behavior& behavior, Callback<> onComplete) {
    if (behavior.type != Behavior::POISONED) return onComplete();
    PrismUtils::startSpritesheetAnimation(find("EFFECT_POISON"), 0.75);
    // showDamage takes losses as positive, so the value is negated: -5 becomes a damage of 5 and
    // shows as a red "-5". The sheet runs alongside and is not waited for.
    showDamage(-toInteger(behavior.value), std::move(onComplete));
}

void HeroPlayerView::behaviorTrigger(const std::string& behaviorType) {
    // A behaviour that got no icon slot in updateBehaviors has no node here, and nothing happens.
    const prism::NodePtr icon = _activeBehaviors[behaviorType];
    const auto emitters = icon ? icon->emitters() : std::vector<prism::EmitterPtr>();
    if (emitters.empty()) return;
    const prism::EmitterPtr& burst = emitters.front();
    burst->settings.particles = burst->settings.shots = 5;
    burst->settings.duration = 2;
    burst->settings.loops = 1;
    // The burst throws copies of the behaviour's own icon.
    burst->texture() = _setup.library3D->item(format(TextureNames::BEHAVIOR_ICON, behaviorType));
    burst->visible = true;
    burst->start();
}
