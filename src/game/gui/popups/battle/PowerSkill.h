#pragma once

#include "engine/match/HeroPowerDAO.h"
#include "platform/controls/Button.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

/// A power in a circle of its own, about its middle. A charged one turns and pulses, and a tap launches it.
class PowerSkill : public lattice::Sprite {
public:
    static constexpr double SKILL_WIDTH = 165, SKILL_HEIGHT = 157;

    PowerSkill(std::shared_ptr<lattice::AssetManager> assetManager, const std::string& heroId,
               KXGEPowerVOPtr power, Callback<HeroPowerDAOPtr> onPressed);

    void activePower();

protected:
    void init() override;

private:
    void turn(const lattice::DisplayObjectPtr& ellipse, double degrees);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    HeroPowerDAOPtr _launch;
    Callback<HeroPowerDAOPtr> _onPressed;
    lattice::SpritePtr _ornament = make<lattice::Sprite>();
    lattice::DisplayObjectPtr _icon;
};
