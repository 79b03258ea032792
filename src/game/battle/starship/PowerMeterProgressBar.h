#pragma once

#include "engine/models/vos/KXGEPowerVO.h"
#include "engine/text/KXGETextField.h"
#include "game/battle/starship/SpaceScene.h"
#include "game/rules/vos/ShipVO.h"
#include "platform/lattice/Button.h"

/// Fills with the energy of one of the player's powers. A full one pulses, tells how often the power can be
/// launched, and launches it with a tap. Events, both bubbling: "onActivePower" (data: the meter) when it is
/// full, and EventType::POWER_TRIGGERED.
class PowerMeterProgressBar : public lattice::Sprite {
public:
    static constexpr auto EVENT_ACTIVE_POWER = "onActivePower";
    static constexpr double FULL_WIDTH = 104, FULL_HEIGHT = 104;

    PowerMeterProgressBar(std::shared_ptr<lattice::AssetManager> assetManager, ShipVOPtr ship,
                          KXGEPowerVOPtr power)
        : _assetManager(std::move(assetManager)), _ship(std::move(ship)), _power(std::move(power)) {}

    const std::string& powerType() const { return _power->type(); }
    bool highlighted() const { return _highlighted; }

    /// Charged as long as this pays for the power.
    void setEnergy(int energy);
    /// It shows this energy already, and as enough.
    bool isChargedWith(int energy) const { return energy == _energy && energy >= _power->energyCost(); }
    /// The power has been launched and paid.
    void stopHighlight();

protected:
    void init() override;

private:
    bool isPassive() const { return _power->powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE; }
    lattice::ImagePtr image(const std::string& name) const;
    void showFill();
    void highlight();
    void onPowerTriggered();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    ShipVOPtr _ship;
    KXGEPowerVOPtr _power;
    int _energy = 0;
    bool _highlighted = false;

    lattice::SpritePtr _fill = make<lattice::Sprite>();
    std::shared_ptr<lattice::Button> _icon;
    lattice::SpritePtr _badge = make<lattice::Sprite>();
    KXGETextFieldPtr _charges;
};
using PowerMeterProgressBarPtr = std::shared_ptr<PowerMeterProgressBar>;
