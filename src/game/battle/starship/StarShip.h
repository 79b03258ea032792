#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "game/battle/effects/ScoreVariationsFX.h"
#include "game/battle/starship/DamageBlinkFX.h"
#include "game/battle/starship/ParalyzingLayer.h"
#include "game/battle/starship/ShieldRechargeFX.h"
#include "game/battle/starship/StarshipScenes.h"
#include "game/battle/starship/StarshipShots.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/rules/vos/ShipVO.h"
#include "platform/tween/Animation.h"

/// One ship of a battle: comes, floats, fires at the other one and suffers what that one does.
class StarShip : public lattice::Sprite {
public:
    // What setStatus() takes
    static constexpr auto SHIP_STATUS_ATTACK_HIGHT = "hight_shot", SHIP_STATUS_ATTACK_LOW = "low_shot",
                          SHIP_STATUS_SHIELD = "shield", SHIP_STATUS_EXPLOSION = "explosion",
                          SHIP_STATUS_PARALYZED = "paralized", SHIP_STATUS_UNPARALYZED = "unparalized",
                          SHIP_STATUS_RECHARGE = "RECHARGE";

    /// The numbers are those of its side.
    StarShip(SpaceScenePtr scene, ShipVOPtr ship, bool isHero, std::shared_ptr<ScoreVariationsFX> numbers)
        : _scene(std::move(scene)), _ship(std::move(ship)), _isHero(isHero), _numbers(std::move(numbers)) {}

    void setTarget(const std::shared_ptr<StarShip>& target) { _target = target; }

    /// The first half of the arrival may cross the whole screen; the second one leads to the ship's place.
    void showIntroAnimation(Callback<> onComplete);
    void showIntroAnimationEnds(Callback<> onComplete);
    /// Plays at once and keeps nothing. An unknown one has no effect.
    void setStatus(std::string_view status);

    // What this ship does to its target
    void showAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack);
    /// For a power that has no animation of its own.
    void showFakePowerAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack);
    /// Without a shot.
    void showImpactPowerResponse(const KXEGHeroEffectAppliedPtr& effect, Callback<> onCompleteAttack);
    void showShieldPowerResponse(int value, Callback<> onCompleteAttack);

    void showShieldRecharge(Callback<> onComplete = {});
    /// A graze: sparks and a short jolt, without flicker or sound.
    void showParticleImpactLow();
    void updateUI() { _paralyzingLayer->updateUI(); }
    /// Moves the ship down, with its shots and particles.
    void setStarshipOffset(double offset);

protected:
    void init() override;
    void onDispose() override;

private:
    void startFloating(double delay = 0);
    void lowShot();
    void hightShot();
    void stopFloating();
    void onShotArrived(const char* hullSound);
    void onShotEnded();

    // What it suffers. A number of 0 isn't shown.
    void showHullHit(int points, const char* sound);
    void showShieldHit(int points, const char* place);
    void explode();
    void onBlinkStarted();
    void onBlinkStep(Point distance, double alpha);
    void onBlinkFinished();

    /// How its data describe where it is hit, or where its shield stands.
    Value impactPlace(const char* strength) const;
    Value shieldPlace() const;
    void showParticles(ParticleFXData recipe, double alpha = 1);

    SpaceScenePtr _scene;
    ShipVOPtr _ship;
    bool _isHero;
    std::shared_ptr<ScoreVariationsFX> _numbers;
    std::weak_ptr<StarShip> _target;

    lattice::SpritePtr _container = make<lattice::Sprite>(); // holds the ship, above all while it arrives
    std::shared_ptr<StarshipScenes> _shipScene;
    tween::AnimationPtr _floating;
    std::shared_ptr<StarshipShots> _shots;
    std::shared_ptr<ShieldRechargeFX> _shieldRecharge;
    lattice::ImagePtr _damageImage;
    std::shared_ptr<DamageBlinkFX> _damageBlink;
    std::shared_ptr<ParalyzingLayer> _paralyzingLayer;
    lattice::SpritePtr _explosion;
    std::shared_ptr<ParticleFX> _particles; // each effect replaces the one before

    double _starshipOffset = 0;
    KXEGHeroEffectAppliedPtr _effect; // of the shot that is on its way
    Callback<> _onCompleteAttack;
};
using StarShipPtr = std::shared_ptr<StarShip>;
