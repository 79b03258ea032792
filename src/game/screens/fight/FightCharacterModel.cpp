/*
 * Keeps the team as a list of ids sorted by level, with the focus as an id beside it, so that
 * sorting doesn't move the focus to another hero. init() takes the last selection and fills free
 * places; select() and deselect() keep list and focus in step.
 */
#include "game/screens/fight/FightCharacterModel.h"

void FightCharacterModel::init() {
    FightModel::init();
    for (const auto& hero : clientData().getSelectedHeroesForBattle(generation))
        if (isUsable(*hero)) _team.push_back(hero->id);
    for (const auto& hero : heroes())
        if (!isFull() && !isSelected(hero->id) && !isExcluded(hero->templateID())) _team.push_back(hero->id);
    // Set before sorting, so the focus needn't be in the first slot.
    if (!_team.empty()) _focus = _team.front();
    sortTeam();
}

GameManager::Units FightCharacterModel::heroesSelected() const {
    GameManager::Units team;
    // Skips ids without a hero. Indices match those of _team once dropMissing() has run.
    for (const std::string& id : _team)
        if (const auto hero = clientData().getHero(id)) team.push_back(hero);
    return team;
}

int FightCharacterModel::heroSelectedIndex() const {
    const auto found = std::ranges::find(_team, _focus);
    return found == _team.end() ? -1 : static_cast<int>(found - _team.begin());
}

void FightCharacterModel::sortTeam() {
    auto team = heroesSelected();
    sortByLevel(team);
    _team = mapped(team, [](const KXGEHeroVOPtr& hero) { return hero->id; });
}

void FightCharacterModel::select(const std::string& id) {
    if (isSelected(id)) return;
    if (isFull())
        _team[heroSelectedIndex() < 0 ? _team.size() - 1 : heroSelectedIndex()] = id;
    else
        _team.push_back(id);
    _focus = id;
    sortTeam();
}

void FightCharacterModel::dropMissing() {
    // Walks over a copy, because deselect() erases from _team.
    for (const std::string& id : std::vector(_team))
        if (!clientData().getHero(id)) deselect(id);
}

void FightCharacterModel::deselect(const std::string& id) {
    std::erase(_team, id);
    // The focus passes to the last in the team; FightCharacterView::playHeroDeleteAnimation()
    // foresees the same choice.
    if (_focus == id) _focus = _team.empty() ? "" : _team.back();
}
