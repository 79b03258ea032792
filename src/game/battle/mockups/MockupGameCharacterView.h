#pragma once

#include "game/battle/mockups/MockupGameView.h"

class MockupHerosView;
class MockupPowersView;

/// Both teams as stacks of cards, and below them the powers of the side in turn.
class MockupGameCharacterView : public MockupGameView {
public:
    static constexpr auto EVENT_HERO_RIVAL_TOUCH = "hero_rival_touch"; // data: the hero

    void updateUI() override;
    void showAttack(const KXEGHeroEffectApplied& effect) override;
    void changeTurns(bool isUser) override;
    void bringForward(int side, const KXGEHeroVOPtr& hero);

protected:
    void drawInitialUI() override;

private:
    double powersY() const;
    void showPowers(const KXGEHeroVOPtr& hero, double x);
    void launch(const KXGEHeroVOPtr& hero, const KXGEPowerVOPtr& power);
    void onHidePowersSelector();

    std::vector<std::shared_ptr<MockupHerosView>> _heroes;  // by side
    std::vector<std::shared_ptr<MockupPowersView>> _powers; // by side
    lattice::SpritePtr _selector;
};
