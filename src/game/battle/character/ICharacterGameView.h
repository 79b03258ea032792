#pragma once

#include "game/battle/AttackVO.h"

/// What a battle of heroes asks of its view besides the calls of every battle, under the same terms.
class ICharacterGameView {
public:
    virtual ~ICharacterGameView() = default;

    /// One hero's attacks on another in this turn.
    virtual void showHeroAttack(const AttackVOPtr&, Callback<> onComplete) { onComplete(); }
    // What powers do. Points are below 0 for damage.
    virtual void showDamageEffect(const KXGEHeroVOPtr&, int, Callback<> onComplete) { onComplete(); }
    virtual void showCureEffect(const KXGEHeroVOPtr&, int, Callback<> onComplete) { onComplete(); }
    virtual void showHeroParalizedEffect(const KXGEHeroVOPtr&, Callback<> onComplete) { onComplete(); }

    virtual void updateEnergyBars() {}
    /// Who stands in front for the player.
    virtual void updatePlayerHeroesSelected() {}
};
