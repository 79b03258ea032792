#pragma once

#include "engine/match/IKXGEGameView.h"
#include "game/base/BaseScreenView.h"
#include "game/battle/mockups/MockupGameModel.h"
#include "game/catalogue/EventType.h"
#include "platform/lattice/Quad.h"

/// The board, which comes a second after the rest, and the way out. A kind of battle adds its units.
class MockupGameView : public BaseScreenView, public IKXGEGameView {
public:
    static constexpr auto EVENT_POWER_TRIGGERED = EventType::POWER_TRIGGERED;

    const std::shared_ptr<KXGEEngine>& kxEngine() const override { return _kxEngine; }
    void resolveAttack(const KXGEAttackVO& attack) override;
    void updateTeamsEnergy(const Dictionary<int>&, const Dictionary<int>&) override { updateUI(); }

    virtual void showAttack(const KXEGHeroEffectApplied&) {}
    /// The board is covered while the rival moves.
    virtual void changeTurns(bool isUser);
    /// A star flares up over the board.
    void showPowerAnimation();
    /// The battle is over, or the player has had enough.
    void showRewards();

    /// Floats over the place in its parent and is gone after a second.
    static void showVariation(lattice::Sprite& parent, Point place, int value, const char* format);

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    /// The edge between units and board.
    double boardTop() const;
    const KXGEGameVOPtr& game() const;

    void showDisabler(const Rectangle& area, Callback<> onTap = {});
    void hideDisabler();

private:
    void initKXEngine();

    std::shared_ptr<KXGEEngine> _kxEngine;
    std::shared_ptr<lattice::Quad> _disabler;
};
