#pragma once

#include "game/battle/starship/SpaceScene.h"

/// Stars, small rocks and large ones, which drift by at different speeds: past the player to the lower left,
/// past the rival to the upper right.
class SpaceBackground : public lattice::Sprite {
public:
    SpaceBackground(SpaceScenePtr scene, bool isHero) : _scene(std::move(scene)), _isHero(isHero) {}

protected:
    void init() override;

private:
    void addDrift(const std::string& name, double speed, bool isDoubled);

    SpaceScenePtr _scene;
    bool _isHero;
};
