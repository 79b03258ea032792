#pragma once

#include "engine/match/KXGEGameVO.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/battle/mockups/MockupPowerView.h"

/// The powers of a team, one group for each hero. Event: "heroTouched" (data: {"hero", "x"}), of the player's
/// alone.
class MockupPowersView : public lattice::Sprite {
public:
    static constexpr auto EVENT_HERO_TOUCHED = "heroTouched";
    static constexpr double HEIGHT = 80;

    MockupPowersView(KXGEGameVOPtr game, int side, std::shared_ptr<KXGECustomAssetManager> assets)
        : _game(std::move(game)), _side(side), _assets(std::move(assets)) {}

    void updateUI();

protected:
    void init() override;

private:
    KXGEGameVOPtr _game;
    int _side;
    std::shared_ptr<KXGECustomAssetManager> _assets;
    std::vector<std::shared_ptr<MockupPowerView>> _powers;
};
