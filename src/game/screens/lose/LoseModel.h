#pragma once

#include "game/gui/interfaces/IRecoverHealModel.h"
#include "game/screens/common/SelectedMissionModel.h"

/// Who has lost a battle. Always read anew, since every save replaces the units.
class LoseModel : public SelectedMissionModel, public IRecoverHealModel {
public:
    virtual bool isStarship() const = 0;
    double itemsHealHero() const override {
        return (isStarship() ? Rosters::ships() : Rosters::heroes()).kits();
    }

    GameManager::Units damaged() const { return GameManager::getHeroesDamaged(heroesVO()); }
    // The two ways out
    bool canRetry() const { return !isVersus(); }
    /// Who is still guided has to win first.
    bool canLeave() const;

protected:
    void init() override;
};

class LoseCharacterModel : public LoseModel {
public:
    bool isStarship() const override { return false; }
    /// The team, or the one who talked.
    std::vector<KXGEHeroVOPtr> heroesVO() const override;
};

class LoseStarshipModel : public LoseModel {
public:
    bool isStarship() const override { return true; }
    std::vector<KXGEHeroVOPtr> heroesVO() const override;
};
