#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "game/battle/mockups/MockupHeroView.h"

/// A team as a stack of cards that step outwards. In front stands who acts.
class MockupHerosView : public lattice::Sprite {
public:
    static constexpr double HEIGHT = 400;

    MockupHerosView(std::vector<KXGEHeroVOPtr> heroes, int side,
                    std::shared_ptr<KXGECustomAssetManager> assets)
        : _heroes(std::move(heroes)), _side(side), _assets(std::move(assets)) {}

    void updateUI();
    void showAttack(const KXEGHeroEffectApplied& effect);
    /// Who stood in front goes to the back, but before the fallen. Nothing happens while cards move.
    void bringForward(const KXGEHeroVOPtr& hero);

protected:
    void init() override;

private:
    /// Counted from the back.
    Point placeOf(std::size_t position) const;

    std::vector<KXGEHeroVOPtr> _heroes;
    int _side;
    std::shared_ptr<KXGECustomAssetManager> _assets;
    std::vector<std::shared_ptr<MockupHeroView>> _cards; // the back one first
    bool _isMoving = false;
};
