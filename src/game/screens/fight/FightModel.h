#pragma once

#include "game/gui/interfaces/IRecoverHealModel.h"
#include "game/screens/common/SelectedMissionModel.h"

/// The player's side before a battle. Units are remembered by their ids and read anew after every save.
class FightModel : public SelectedMissionModel, public IRecoverHealModel {
public:
    /// Whom the screen shows at large, and the kits heal. Null while there is nobody.
    virtual KXGEHeroVOPtr heroSelected() const = 0;
    std::vector<KXGEHeroVOPtr> heroesVO() const override;
    double itemsHealHero() const override;
    /// The ones that the battle will have.
    GameManager::Units rivals() const;

    /// All of the generation, the highest level first.
    GameManager::Units heroes() const;

protected:
    void init() override;
    virtual bool isStarship() const { return false; }
    /// A stored choice that can't fight here is dropped.
    bool isUsable(const KXGEHeroVO& hero) const;
    static void sortByLevel(GameManager::Units& units);
};
