#pragma once

#include "engine/match/KXGEGameModel.h"
#include "game/battle/AttackVO.h"

/// A match in which every move is a plain attack.
class MockupGameModel : public KXGEGameModel {
protected:
    void configureBoard() override;
    void resolveAttack(const KXMatch& match) override;
    /// Takes the damage from the defender, and notes what is seen of it.
    virtual void resolveParamsAttack(AttackVO& attack, KXGEHeroVO& deffendingHero) const;
};
