#pragma once

#include "game/screens/fight/FightModel.h"

/// The one hero who talks, and whom the player talks to.
class FightDiplomacyModel : public FightModel {
public:
    KXGEHeroVOPtr heroSelected() const override { return clientData().getHero(_selected); }
    void select(const std::string& id) { _selected = id; }
    KXGEHeroVOPtr rival() const;

protected:
    void init() override;

private:
    std::string _selected;
};
