#pragma once

#include "game/screens/fight/FightModel.h"

/// The one hero who talks, and whom the player talks to.
class FightDiplomacyModel : public FightModel {
public:
    /// Null when nobody of the generation may come.
    KXGEHeroVOPtr heroSelected() const { return clientData().getHero(_selected); }
    void select(const std::string& id) { _selected = id; }
    KXGEHeroVOPtr rival() const;
    /// What the hero's health has to be for these talks, in percent.
    double percentThresholdHeal() const;

    std::vector<KXGEHeroVOPtr> heroesVO() const override;

protected:
    void init() override;

private:
    std::string _selected;
};
