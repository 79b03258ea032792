#pragma once

#include "engine/text/KXGETextField.h"
#include "game/gui/bars/BarHealComponent.h"
#include "game/gui/buttons/HealButton.h"
#include "game/gui/widgets/Quantity.h"
#include "platform/lattice/AssetManager.h"

/// The unit that is looked at before a battle: its health, the time until it is well, a button that heals it
/// with one of the player's kits, its level and stars.
/// Event: "event_recover_heal", which bubbles.
class HealthPanel : public controls::LayoutGroup {
public:
    static constexpr double WIDTH = 640, HEIGHT = 200;

    HealthPanel(std::shared_ptr<lattice::AssetManager> assetManager, bool isShip, Callback<> onInfo)
        : _assetManager(std::move(assetManager)), _isShip(isShip), _onInfo(std::move(onInfo)) {}

    /// The ground's arrow tells which card is meant.
    void show(const KXGEHeroVOPtr& unit, const std::string& ground, double kits);
    /// The health counts up. The clock doesn't touch it until the unit is shown anew.
    void playHealAnimation();

protected:
    void init() override;
    void onDispose() override;

private:
    KXGETextFieldPtr addText(const char* format, const Rectangle& area, const char* align);
    void drawHealth();
    void drawLevel();
    void drawButtons();
    void setTier(int tier);
    void onTick();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    bool _isShip;
    Callback<> _onInfo;
    std::string _unitId;
    lattice::ImagePtr _ground = make<lattice::Image>(nullptr);
    KXGETextFieldPtr _name, _time, _level;
    std::shared_ptr<BarHealComponent> _bar;
    std::shared_ptr<HealButton> _heal;
    std::shared_ptr<Quantity> _kits;
    std::vector<lattice::ImagePtr> _stars;
    bool _isHealing = false;
};
