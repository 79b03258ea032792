/*
 * Puts a ship together from its animation, shots and effects, and runs its intro, floating and
 * attacks. An attack stores its effect and callback, stops the floating and starts the ship's
 * scene along with the shots. The impact events of the shots then pass the damage to the target,
 * and their end resumes the floating and calls back. There is room for one attack, so the next
 * must wait for that callback. Shots, recharge and paralysis lie in the scene's overlay rather
 * than in this sprite, which is why they are moved separately.
 */
#include "game/battle/starship/StarShip.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

#include <cmath>

// How the ship is built, comes, floats and fires. StarShipHits.cpp has what it suffers.

namespace {

constexpr double SHIP_MOVEMENT_OFFSET = 20;
const double SHIP_MOVEMENT_SIDEWAYS = SHIP_MOVEMENT_OFFSET * std::abs(std::tan(28));
constexpr double USER_FLOAT_SECONDS = 5, RIVAL_FLOAT_SECONDS = 3, USER_FLOAT_DELAY = 0.5;
constexpr double DAMAGE_IMAGE_SCALE = 2;

constexpr auto HIGHT_IMPACT_SOUND = "sfx_vxkx_ship_hi_impact", LOW_IMPACT_SOUND = "sfx_vxkx_ship_lo_impact";
constexpr double HULL_AFTER_SHIELD = 0.5; // seconds

/// Six curves that follow each other: the ship hesitates on its way.
double starshipMovEase(double time) {
    // Each curve begins where the one before it ends, so the ship never jumps. Some bend
    // backwards: a quarter through the time it is at 0.255, after 0.276 had been reached.
    constexpr struct {
        double start, bend, end;
    } CURVES[] = {{0, 0.352, 0.276},    {0.276, 0.2, 0.344},  {0.344, 0.488, 0.446},
                  {0.446, 0.404, 0.48}, {0.48, 0.556, 0.752}, {0.752, 0.948, 1}};
    const double place = time * std::size(CURVES);
    // Time 1 gives place 6, one past the last curve. The limit keeps index 5, and t becomes 1,
    // which yields the end value 1.
    const std::size_t index = std::min(std::size_t(place), std::size(CURVES) - 1);
    const auto& [start, bend, end] = CURVES[index];
    const double t = place - double(index);
    return (1 - t) * (1 - t) * start + 2 * t * (1 - t) * bend + t * t * end;
}

}

void StarShip::init() {
    Sprite::init();
    const std::string& id = _ship->templateID();
    const std::string animation = id + (_isHero ? "_st_u_sc" : "_st_r_sc");
    const auto& overlay = _scene->overlayFullFXLayer;

    _shipScene = make<StarshipScenes>(_scene->timelines->getAsset(animation));
    _container->setTouchable(false);
    _container->addChild(_shipScene);

    _shots = make<StarshipShots>(_scene, id, animation);
    // Both impacts do the same and differ only in the sound for a hull that is hit directly.
    for (const auto& [impact, sound] :
         {std::pair(StarshipShots::EVENT_IMPACT_LOW_SHOT, LOW_IMPACT_SOUND),
          std::pair(StarshipShots::EVENT_IMPACT_HIGHT_SHOT, HIGHT_IMPACT_SOUND)})
        _shots->addEventListener(impact, this, [this, sound = sound] { onShotArrived(sound); });
    _shots->addEventListener(timeline::TimelineClip::SEQUENCE_END, this, &StarShip::onShotEnded);
    overlay->addChild(_shots);

    _shieldRecharge = make<ShieldRechargeFX>(_scene->timelines->getAsset("nebulosa"), _isHero);
    overlay->addChild(_shieldRecharge);

    _damageImage = make<lattice::Image>(
        _scene->assets->getTexture(_isHero ? "effect_damage_user" : "effect_damage_rival"));
    _damageImage->setScale(DAMAGE_IMAGE_SCALE);
    _damageImage->setVisible(false);
    _damageImage->setTouchable(false);
    addChild(_damageImage);
    _damageBlink = make<DamageBlinkFX>(
        DamageBlinkFX::Steps{
            .start = guard(this, [this] { onBlinkStarted(); }),
            .step = guard(this, [this](Point distance, double alpha) { onBlinkStep(distance, alpha); }),
            .finish = guard(this, [this] { onBlinkFinished(); })},
        _isHero);
    addChild(_damageBlink);

    _paralyzingLayer = make<ParalyzingLayer>(_ship, !_isHero, _scene);
    overlay->addChild(_paralyzingLayer);
    // During the intro the ship flies in the overlay, above its own effects and free to cross the
    // divide. showIntroAnimationEnds takes it from there.
    overlay->addChild(_container);
}

void StarShip::onDispose() {
    Sprite::onDispose();
    // There may be no particles at this point.
    if (_particles) _particles->dispose();
}

void StarShip::showIntroAnimation(Callback<> onComplete) {
    _shipScene->playSceneIntro(std::move(onComplete));
}

void StarShip::showIntroAnimationEnds(Callback<> onComplete) {
    addChild(_container);
    if (_isHero) // the board stays free
        _container->setClipRect(
            Rectangle{0, 0, SpaceScene::SPACE_WIDTH, SpaceScene::SPACE_HEIGHT - _starshipOffset});
    _shipScene->playSceneIntroEnds(guard(this, [this, onComplete] {
        startFloating(_isHero ? USER_FLOAT_DELAY : 0);
        onComplete();
    }));
}

/// There and back for ever, towards the other ship.
void StarShip::startFloating(double delay) {
    // The player's ship floats to the right and up, the rival's to the left and down.
    const double way = _isHero ? 1 : -1;
    _floating =
        tween::to(_shipScene, _isHero ? USER_FLOAT_SECONDS : RIVAL_FLOAT_SECONDS,
                  {{lattice::X, way * SHIP_MOVEMENT_SIDEWAYS}, {lattice::Y, -way * SHIP_MOVEMENT_OFFSET}},
                  {.delay = delay, .ease = starshipMovEase, .runs = 0, .alternate = true});
}

void StarShip::stopFloating() {
    if (_floating) _floating->kill();
    // A killed tween leaves the ship somewhere on its way. Back at its origin it fires from a
    // fixed place, and the next floating starts from there.
    _shipScene->setPosition(0, 0);
}

void StarShip::showAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack) {
    _effect = effect;
    _onCompleteAttack = std::move(onCompleteAttack);
    effect->damageLevelType == 1 ? hightShot() : lowShot();
}

void StarShip::showFakePowerAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack) {
    _effect = effect;
    _onCompleteAttack = std::move(onCompleteAttack);
    // Takes the strong shot whatever damage level the effect has.
    hightShot();
}

void StarShip::lowShot() {
    stopFloating();
    _shipScene->playSceneLowShot();
    _shots->lowShoot();
}

void StarShip::hightShot() {
    stopFloating();
    _shipScene->playSceneHightShot();
    _shots->hightShoot();
}

/// What goes through the shield reaches the hull a moment later.
void StarShip::onShotArrived(const char* hullSound) {
    // The target isn't owned and may be gone by now. Then the hit is dropped, but the attack still
    // ends and calls back.
    const auto target = _target.lock();
    if (!target) return;
    // Losses are negative. With -30 for the shield and -10 for the hull, the shield is hit now and
    // the hull half a second later. With 0 for the shield, the hull is hit at once.
    const int shield = _effect ? _effect->shieldVariation : 0, hull = _effect ? _effect->hpVariation : 0;
    if (shield >= 0) return target->showHullHit(hull, hullSound);
    target->showShieldHit(shield, "hight");
    if (hull < 0)
        lattice::juggler().delayCall(target.get(), HULL_AFTER_SHIELD, [target = target.get(), hull] {
            target->showHullHit(hull, HIGHT_IMPACT_SOUND);
        });
}

void StarShip::onShotEnded() {
    // Comes before the callback, which may start another attack: that stops the floating again,
    // whereas the other order would let the ship float while it fires.
    startFloating();
    // The member is emptied before the call, so a callback stored by the next attack isn't lost.
    std::exchange(_onCompleteAttack, {})();
}

void StarShip::setStarshipOffset(double offset) {
    _starshipOffset = offset;
    _container->setY(offset);
    _shots->setY(offset);
    // The shots move down with the ship, so their mask moves up by as much to stay in place on the
    // scene.
    _shots->setMaskPosition(-offset);
    _shieldRecharge->setY(offset);
    _paralyzingLayer->setShipOffset(offset);
    _damageImage->setY(offset);
}
