#pragma once

#include "game/battle/mockups/MockupGameModel.h"

class MockupGameStarshipModel : public MockupGameModel {
public:
    /// Of the ship that has been attacked.
    void incrementShieldNextTurn() const;

protected:
    void resolveParamsAttack(AttackVO& attack, KXGEHeroVO& deffendingHero) const override;
};
