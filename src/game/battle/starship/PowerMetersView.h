#pragma once

#include "engine/match/KXGEGameVO.h"
#include "game/battle/starship/PowerMeterProgressBar.h"

/// The powers of the player's ship, side by side. Without any it is empty.
class PowerMetersView : public lattice::Sprite {
public:
    PowerMetersView(std::shared_ptr<lattice::AssetManager> assetManager, ShipVOPtr ship, KXGEGameVOPtr game)
        : _assetManager(std::move(assetManager)), _ship(std::move(ship)), _game(std::move(game)) {}

    // Null when there is none
    PowerMeterProgressBarPtr getPowerById(std::string_view templateId) const { return _meters[templateId]; }
    PowerMeterProgressBarPtr getPowerByPowerType(std::string_view gem) const;

    void updateUI();
    /// Once the power has been launched.
    void updatePower(std::string_view templateId);
    // Whether they take touches. Those that don't keep them from the ship below.
    void enablePowers() { setMetersTouchable(true); }
    void disablePowers() { setMetersTouchable(false); }

protected:
    void init() override;

private:
    void setMetersTouchable(bool touchable);
    void updateMeter(PowerMeterProgressBar& meter) { meter.setEnergy(_game->userEnergy[meter.powerType()]); }

    std::shared_ptr<lattice::AssetManager> _assetManager;
    ShipVOPtr _ship;
    KXGEGameVOPtr _game;
    Dictionary<PowerMeterProgressBarPtr> _meters; // by the powers' template ids
};
