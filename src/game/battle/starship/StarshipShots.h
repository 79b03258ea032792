#pragma once

#include "game/battle/starship/SpaceScene.h"

/// A ship's shots on their way to the other one. Two animations draw each of them, one for each half of the
/// scene. Events: "low_impact" or "hight_impact" when it arrives, then "typeSequenceEnd".
class StarshipShots : public lattice::Sprite {
public:
    static constexpr auto EVENT_IMPACT_LOW_SHOT = "low_impact", EVENT_IMPACT_HIGHT_SHOT = "hight_impact";

    /// The animations' common name.
    StarshipShots(SpaceScenePtr scene, std::string shipId, std::string animation)
        : _scene(std::move(scene)), _shipId(std::move(shipId)), _animation(std::move(animation)) {}

    void lowShoot() { shoot("low_shot", "_starship_shot_lo"); }
    void hightShoot() { shoot("hight_shot", "_starship_shot_hi"); }
    /// A shot that a shield stops, however strong it is.
    void playSceneLowShield();
    void playSceneHightShield() { playSceneLowShield(); }

    /// The halves stay where they are when the ship doesn't.
    void setMaskPosition(double y);

protected:
    void init() override;

private:
    using ClipPtr = std::shared_ptr<timeline::TimelineClip>;
    ClipPtr addClip(const std::string& half, lattice::ShapePtr mask);
    void shoot(const char* sequence, const char* sound);
    void onSequenceEnd();

    SpaceScenePtr _scene;
    std::string _shipId, _animation;
    bool _isFiring = false;
    ClipPtr _rivalHalf, _userHalf; // the first one also tells of the shot
};
