#pragma once

#include "game/screens/fight/FightModel.h"

/// A team of up to three heroes, of whom one is looked at and can be healed.
class FightCharacterModel : public FightModel {
public:
    static constexpr int MAX_HEROES_SELECTED = 3;

    /// In the order of the slots, the highest level first.
    GameManager::Units heroesSelected() const;
    const std::vector<std::string>& getIdHeroesSelected() const { return _team; }
    bool isSelected(const std::string& id) const { return contains(_team, id); }
    bool isFull() const { return _team.size() >= MAX_HEROES_SELECTED; }
    KXGEHeroVOPtr heroSelected() const override { return clientData().getHero(_focus); }
    int heroSelectedIndex() const;

    /// In a full team for the one who is looked at.
    void select(const std::string& id);
    void deselect(const std::string& id);
    /// Who was sold meanwhile leaves the team.
    void dropMissing();
    void focus(const std::string& id) { _focus = id; }

protected:
    void init() override;

private:
    void sortTeam();

    std::vector<std::string> _team;
    std::string _focus;
};
