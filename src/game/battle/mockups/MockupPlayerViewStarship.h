#pragma once

#include "engine/match/KXEGHeroEffectApplied.h"
#include "engine/match/KXGEGameVO.h"
#include "engine/text/KXGETextField.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/battle/mockups/MockupStarshipPowerView.h"
#include "game/rules/vos/ShipVO.h"

/// One side's ship with hull, shield and powers. The rival's is drawn from the right edge.
class MockupPlayerViewStarship : public lattice::Sprite {
public:
    MockupPlayerViewStarship(KXGEGameVOPtr game, int side, std::shared_ptr<KXGECustomAssetManager> assets,
                             double height)
        : _game(std::move(game)), _side(side), _assets(std::move(assets)), _height(height) {}

    const KXGEHeroVOPtr& ship() const { return _game->getHeroesByTurn(_side).front(); }
    void updateUI();
    void showAttack(const KXEGHeroEffectApplied& effect);

protected:
    void init() override;

private:
    struct Gauge {
        std::shared_ptr<CustomProgressBar> bar;
        KXGETextFieldPtr text;
    };

    bool isRival() const { return _side == KXPlayer::RIVAL; }
    /// Where something of that width lies that is so far from the side's edge.
    double fromEdge(double distance, double width) const;
    Gauge createGauge(const std::string& pictures, double y, int maximum);
    void createPicture();
    void createPowers();

    KXGEGameVOPtr _game;
    int _side;
    std::shared_ptr<KXGECustomAssetManager> _assets;
    double _height;
    Gauge _hull, _shield;
    Point _middle; // of the ship
    std::vector<std::shared_ptr<MockupStarshipPowerView>> _powers;
};
