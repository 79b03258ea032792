/*
 * Shows on a ship what is done to it: numbers, particles, lights, flicker, sound and the final
 * explosion. The two power responses are called on the attacking ship but act on its target, and
 * they tell the caller to go on only after the delayed numbers have started. setStatus() leads
 * status names to the same steps. Places are read from the data of the ship's template. The
 * onBlink methods change the battle container, which both ships share, so all they alter there has
 * to be set back at the end.
 */
#include "animations/shortcuts.h"
#include "game/battle/starship/ExplosionMovieClip.h"
#include "game/battle/starship/StarShip.h"
#include "game/battle/starship/StarshipParticles.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

#include <numbers>

// What a ship suffers, and what its status makes it show.

namespace {

constexpr double SHIP_SHAKE_SCALE = 1.01, DAMAGED_SHARE = 0.5;

constexpr auto SHIELD_SOUND = "fx_starship_shield_impact";
constexpr double BURST_SECONDS = 0.5, BURST_SCALE = 3;

constexpr int USER_FRAGMENTS = 19, RIVAL_FRAGMENTS = 29;
constexpr Point USER_MIDDLE{185, 325}, RIVAL_MIDDLE{495, 185};
constexpr double EXPLOSION_ALPHA = 0.5, SCENE_FADE_SECONDS = 0.3;

// Seconds after an impact without a shot
constexpr double SHIELD_ANSWER_NUMBER = 0.3, SHIELD_ANSWERED = 0.5;
constexpr double SHIELD_NUMBER = 0.2, HULL_NUMBER = 0.3, HULL_NUMBER_AFTER_SHIELD = 0.6, ANSWERED = 0.7;

}

// For a template "a1" this reads the object "a1_starship_impact", then its entry "a1", then
// "impacts": place 0 is for the player's ship, 1 for the rival's. The strength is a key of the
// data, so "hight" must keep its spelling.
Value StarShip::impactPlace(const char* strength) const {
    const std::string& id = _ship->templateID();
    return _scene->assets->getObject(id + "_starship_impact")[id]["impacts"].at(_isHero ? 0 : 1)[strength];
}

Value StarShip::shieldPlace() const {
    const std::string& id = _ship->templateID();
    return _scene->assets->getObject(id + "_starship_impact")[id]["shield"][_isHero ? "user" : "rival"];
}

void StarShip::setStatus(std::string_view status) {
    // Built once for all ships, which is why the lambdas capture nothing and get the ship as an
    // argument. The shield status passes 0 points and so shows the lights without number or sound.
    static const Dictionary<void (*)(StarShip&)> ACTIONS = {
        {SHIP_STATUS_ATTACK_HIGHT, [](StarShip& ship) { ship.hightShot(); }},
        {SHIP_STATUS_ATTACK_LOW, [](StarShip& ship) { ship.lowShot(); }},
        {SHIP_STATUS_SHIELD, [](StarShip& ship) { ship.showShieldHit(0, "low"); }},
        {SHIP_STATUS_EXPLOSION, [](StarShip& ship) { ship.explode(); }},
        {SHIP_STATUS_PARALYZED, [](StarShip& ship) { ship._paralyzingLayer->start(); }},
        {SHIP_STATUS_UNPARALYZED, [](StarShip& ship) { ship._paralyzingLayer->finish(); }},
        {SHIP_STATUS_RECHARGE, [](StarShip& ship) { ship.showShieldRecharge(); }},
    };
    if (const auto action = ACTIONS[status]) action(*this);
}

void StarShip::showImpactPowerResponse(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack) {
    const auto target = _target.lock();
    // The callback is called even without a target, or whoever waits for the answer would never go
    // on.
    if (!target) return onCompleteAttack();
    // 0 points keep showHullHit() from showing a number at once; the numbers follow below with
    // their delays.
    target->showHullHit(0, "sfx_vxkx_ship_hi_impact");
    const auto& numbers = target->_numbers;
    const int shield = effect->shieldVariation, hull = effect->hpVariation;
    // With both variations the shield's number comes after 0.2 s and the hull's after 0.6 s, so
    // they don't cover each other. The hull's alone comes after 0.3 s.
    if (shield != 0)
        lattice::juggler().delayCall(numbers.get(), SHIELD_NUMBER,
                                     [numbers, shield] { numbers->showShieldVariation(shield); });
    if (hull != 0)
        lattice::juggler().delayCall(numbers.get(), shield != 0 ? HULL_NUMBER_AFTER_SHIELD : HULL_NUMBER,
                                     [numbers, hull] { numbers->showHPVariation(hull); });
    // Has to stay later than the last number: 0.7 s against 0.6 s.
    lattice::juggler().delayCall(this, ANSWERED, [onCompleteAttack] { onCompleteAttack(); });
}

void StarShip::showShieldPowerResponse(int value, Callback<> onCompleteAttack) {
    const auto target = _target.lock();
    if (!target) return onCompleteAttack();
    target->showShieldHit(0, "hight");
    // Played here because showShieldHit() is silent when it gets 0 points.
    KXGESoundManager::playEffect(SHIELD_SOUND);
    const auto& numbers = target->_numbers;
    lattice::juggler().delayCall(numbers.get(), SHIELD_ANSWER_NUMBER,
                                 [numbers, value] { numbers->showShieldVariation(value); });
    lattice::juggler().delayCall(this, SHIELD_ANSWERED, [onCompleteAttack] { onCompleteAttack(); });
}

// Starts everything at once and waits for nothing. The damaged look of the ship isn't set here but
// in onBlinkFinished().
void StarShip::showHullHit(int points, const char* sound) {
    if (points != 0) _numbers->showHPVariation(points);
    const Value place = impactPlace("hight");
    showParticles(ImpactHightParticleData(place["x"].number(), place["y"].number()));
    _shipScene->playSceneHightImpact();
    KXGESoundManager::playEffect(sound);
    _damageBlink->startBlink();
}

void StarShip::showParticleImpactLow() {
    const Value place = impactPlace("low");
    showParticles(ImpactLowParticleData(place["x"].number(), place["y"].number()));
    _shipScene->playSceneLowImpact();
}

void StarShip::showShieldHit(int points, const char* strength) {
    if (points != 0) {
        _numbers->showShieldVariation(points);
        KXGESoundManager::playEffect(SHIELD_SOUND);
    }
    const Value around = shieldPlace(), hit = impactPlace(strength);
    const auto shield = _scene->timelines->getAnimation("shield");
    shield->setPosition(around["x"].number(), around["y"].number());
    shield->setScaleX(around["scaleX"].number(1));
    shield->setScaleY(around["scaleY"].number(1));
    // The data give degrees, setRotation() takes radians: 90 becomes about 1.57.
    shield->setRotation(around["rotation"].number() * std::numbers::pi / 180);
    const auto burst = _scene->timelines->getAnimation("shield_impact");
    burst->setPosition(hit["x"].number(), hit["y"].number());
    for (const auto& light : {shield, burst}) {
        light->setTouchable(false);
        // The places in the data are those of the middle, and the burst has to grow around its own
        // middle, not out of a corner.
        light->centerPivot();
        _container->addChild(light);
    }
    scaleFadeAnimation(burst, BURST_SECONDS, BURST_SCALE, 0, {.transition = "linear"});
}

void StarShip::showShieldRecharge(Callback<> onComplete) {
    _shieldRecharge->playShieldRecharge(std::move(onComplete));
    KXGESoundManager::playEffect("fx_starship_shield_regeneration");
}

/// The whole space flickers; when it is the player's ship, it also shakes.
void StarShip::onBlinkStarted() {
    if (_isHero) _scene->battleContainer->setScale(SHIP_SHAKE_SCALE);
    _damageImage->setVisible(true);
}

// Distances add up from step to step, while alpha is set outright: steps of 3 and -1 leave both
// objects 2 away from their start.
void StarShip::onBlinkStep(Point distance, double alpha) {
    for (const lattice::DisplayObjectPtr& shaken :
         {lattice::DisplayObjectPtr(_scene->battleContainer), lattice::DisplayObjectPtr(_damageImage)}) {
        shaken->setPosition(shaken->x() + distance.x, shaken->y() + distance.y);
        shaken->setAlpha(alpha);
    }
}

void StarShip::onBlinkFinished() {
    // Exactly half counts as damaged: with 100 points at most, 50 does and 51 doesn't. The points
    // are those the ship has now, not those of the hit that was shown.
    _shipScene->starshipDamage = _ship->currentHP() <= DAMAGED_SHARE * _ship->maxHP();
    const auto& container = _scene->battleContainer;
    container->setScale(1);
    // Fixed values instead of a last step back, so nothing of the added distances remains. The
    // damage picture returns to the ship's offset, the container to 0.
    container->setPosition(0, 0);
    container->setAlpha(1);
    _damageImage->setPosition(0, _starshipOffset);
    _damageImage->setVisible(false);
}

void StarShip::explode() {
    if (_explosion) _explosion->dispose();
    _explosion = make<lattice::Sprite>();
    const double above = _scene->roomAbove();
    // The height grows by what the top moves up, so the lower edge stays where it was: with 100
    // above, the clip runs from -100 to SPACE_HEIGHT.
    _explosion->setClipRect(Rectangle{0, -above, SpaceScene::SPACE_WIDTH, SpaceScene::SPACE_HEIGHT + above});
    addChild(_explosion);
    showParticles(ExplosionStarshipEnds(_isHero), EXPLOSION_ALPHA);
    const Point middle = _isHero ? USER_MIDDLE : RIVAL_MIDDLE;
    for (int left = _isHero ? USER_FRAGMENTS : RIVAL_FRAGMENTS; left > 0; --left) {
        const auto fragment = make<ExplosionMovieClip>(_scene->assets, _isHero);
        // The explosion hangs on the ship's sprite, not on its moved contents, so the offset is
        // added by hand: with 40, the player's fragments start at 365.
        fragment->setPosition(middle.x, middle.y + _starshipOffset);
        _explosion->addChild(fragment);
    }
    KXGESoundManager::playEffect("fx_explosionFinal_1");
    _paralyzingLayer->finish();
    fadeAnimation(_shipScene, SCENE_FADE_SECONDS, 0);
}

void StarShip::showParticles(ParticleFXData recipe, double alpha) {
    // Each ship drops only its own former effect; that of the other ship in the same layer plays
    // on.
    if (_particles) _particles->dispose();
    _particles = make<ParticleFX>(_scene->assets, std::move(recipe));
    _particles->setAlpha(alpha);
    // The layer belongs to the scene and doesn't follow the ship's offset.
    _particles->setY(_starshipOffset);
    _particles->start();
    _scene->overlayFullFXLayer->addChild(_particles);
}
