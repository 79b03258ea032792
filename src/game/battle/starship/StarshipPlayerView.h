#pragma once

#include "game/battle/starship/PowerMetersView.h"
#include "game/battle/starship/ShipBar.h"
#include "game/battle/starship/StarShip.h"

/// One side of a battle of ships: its half of space, the ship, its bars and numbers, and the player's powers.
/// Event: "triggered" when its half is tapped.
class StarshipPlayerView : public lattice::Sprite {
public:
    StarshipPlayerView(SpaceScenePtr scene, KXGEGameVOPtr game, int userType)
        : _scene(std::move(scene)), _game(std::move(game)), _isHero(userType == KXPlayer::USER),
          _shipVO(std::static_pointer_cast<ShipVO>(_game->getHeroesByTurn(userType).front())) {}

    const ShipVOPtr& shipVO() const { return _shipVO; }
    bool isHero() const { return _isHero; }
    const StarShipPtr& shipView() const { return _shipView; }
    /// Null for the rival.
    const std::shared_ptr<PowerMetersView>& powersView() const { return _powersView; }

    /// All that the ship has, at once.
    void updateUI();
    void updatePowers();
    void updateEnergyAfterApplyPower(const std::string& powerId);

    // The bars move there
    void updateHeroHPs(int value) { _userHeroHealth->setValue(value); }
    void updateShield(int value) { _userHeroShieldHealth->setValue(value); }
    void updateHeroHPsByVariation(int variation) { updateHeroHPs(_userHeroHealth->value() + variation); }
    void updateShieldByVariation(int variation) { updateShield(_userHeroShieldHealth->value() + variation); }
    /// The number first.
    void showShieldVariation(int variation, Callback<> onComplete);

    /// The middle of the meter that this gem charges, on the stage.
    Point getPowerCoordinates(std::string_view gem) const;
    /// Moves ship and numbers down.
    void updateYPos(double offset);

protected:
    void init() override;

private:
    void drawBars();

    SpaceScenePtr _scene;
    KXGEGameVOPtr _game;
    bool _isHero;
    ShipVOPtr _shipVO;
    std::shared_ptr<ScoreVariationsFX> _scoreVariations = make<ScoreVariationsFX>();
    StarShipPtr _shipView;
    std::shared_ptr<HealthProgressBar> _userHeroHealth;
    std::shared_ptr<ShieldProgressBar> _userHeroShieldHealth;
    std::shared_ptr<PowerMetersView> _powersView;
};
using StarshipPlayerViewPtr = std::shared_ptr<StarshipPlayerView>;
