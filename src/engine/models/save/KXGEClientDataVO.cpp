/*
 * Holds the field table for the client's saved state and manages the player's selected and pending
 * heroes. The selection is a list of ids, separate from the heroes themselves, so methods that
 * change it check ownership first and return false without touching it if the check fails. Pending
 * heroes are found and removed by their own id or by that of their template.
 */
#include "engine/models/save/KXGEClientDataVO.h"

// The names on the left are the keys in the data and may differ from the members:
// "tutorialsFinished" fills finishedTutorials. Renaming a key would cut the link to data stored
// under the old one.
const Fields<KXGEClientDataVO> KXGEClientDataVO::FIELDS{
    {"selectedHeroes", &KXGEClientDataVO::selectedHeroesIds},
    {"achievements", &KXGEClientDataVO::achievements},
    {"lastHealthUpdateTimestamp", &KXGEClientDataVO::lastHealthUpdateTimestamp},
    {"lastDrinksUpdateTimestamp", &KXGEClientDataVO::lastDrinksUpdateTimestamp},
    {"musicEnabled", &KXGEClientDataVO::musicEnabled},
    {"soundEnabled", &KXGEClientDataVO::soundEnabled},
    {"notificationsEnabled", &KXGEClientDataVO::notificationsEnabled},
    {"firstRun", &KXGEClientDataVO::firstRun},
    {"alertsInitialized", &KXGEClientDataVO::alertsInitialized},
    {"firstStepsPending", &KXGEClientDataVO::firstStepsPending},
    {"tradesUnderway", &KXGEClientDataVO::tradesUnderway},
    {"delivered", &KXGEClientDataVO::delivered},
    {"saves", &KXGEClientDataVO::saves},
    {"saveId", &KXGEClientDataVO::saveId},
    {"earlierRuns", &KXGEClientDataVO::earlierRuns},
    {"level", &KXGEClientDataVO::level},
    {"tutorialsFinished", &KXGEClientDataVO::finishedTutorials},
    {"totalSpentHardCoin", &KXGEClientDataVO::totalSpentHardCoin},
    {"totalSpentSoftCoin", &KXGEClientDataVO::totalSpentSoftCoin},
};

KXGEHeroVOPtr KXGEClientDataVO::getHeroByTemplateId(std::string_view templateId) const {
    return findBy(heroes, &KXGEHeroVO::templateID, templateId);
}

// Returns false and changes nothing when the player has no hero with this id.
bool KXGEClientDataVO::setHero(std::string_view heroID, const Value& params) {
    const auto hero = getHero(heroID);
    if (hero) KXGEHeroVO::FIELDS.assign(*hero, params);
    return hero != nullptr;
}

// An id left in the selection without a matching hero doesn't count as selected.
bool KXGEClientDataVO::isSelectedHero(std::string_view heroID) const {
    return isHero(heroID) && contains(selectedHeroesIds, heroID);
}

std::vector<KXGEHeroVOPtr> KXGEClientDataVO::getUnselectedHeroes() const {
    return filtered(heroes, [&](const auto& hero) { return !contains(selectedHeroesIds, hero->id); });
}

std::vector<std::string> KXGEClientDataVO::getSelectedHeroTemplateIDs() const {
    return mapped(getSelectedHeroes(), &KXGEHeroVO::templateID);
}

// The new hero takes the old one's place in the order: with a, b, c selected, switching b for d
// gives a, d, c. The new one must be owned and not yet selected, or it would appear twice.
bool KXGEClientDataVO::switchSelectedHero(const std::string& selectedHeroID,
                                          const std::string& unselectedHeroID) {
    if (!isSelectedHero(selectedHeroID) || !isHero(unselectedHeroID) || isSelectedHero(unselectedHeroID))
        return false;
    std::ranges::replace(selectedHeroesIds, selectedHeroID, unselectedHeroID);
    return true;
}

// Selecting a hero again, or deselecting one that isn't selected, changes nothing and still
// returns true.
bool KXGEClientDataVO::setSelectedHero(const std::string& heroID, bool select) {
    if (!isHero(heroID)) return false;
    if (!select)
        std::erase(selectedHeroesIds, heroID);
    else if (!contains(selectedHeroesIds, heroID))
        selectedHeroesIds.push_back(heroID);
    return true;
}

// One id that isn't owned rejects the whole list. An empty list passes the check and clears the
// selection.
bool KXGEClientDataVO::selectHeroes(const std::vector<std::string>& heroIDs) {
    if (!ownsAll(heroIDs)) return false;
    selectedHeroesIds = heroIDs;
    return true;
}

KXGEPendingHeroVOPtr KXGEClientDataVO::getPendingHero(std::string_view pendingHeroId) const {
    return findBy(pendingHeroes, &KXGEPendingHeroVO::id, pendingHeroId);
}

bool KXGEClientDataVO::isPendingHeroByTemplateID(std::string_view heroTemplateID) const {
    return findBy(pendingHeroes, &KXGEPendingHeroVO::heroTemplateID, heroTemplateID) != nullptr;
}

std::vector<std::string> KXGEClientDataVO::getPendingHeroTemplateIDs() const {
    return mapped(pendingHeroes, &KXGEPendingHeroVO::heroTemplateID);
}

void KXGEClientDataVO::removePendingHeroByID(std::string_view pendingHeroId) {
    removeBy(pendingHeroes, &KXGEPendingHeroVO::id, pendingHeroId);
}

// Cards are matched by id, so they needn't be the stored objects. The argument must not be
// pendingHeroes itself, which shrinks during the loop.
void KXGEClientDataVO::removePendingHeroes(const std::vector<KXGEPendingHeroVOPtr>& cards) {
    for (const auto& card : cards)
        removePendingHeroByID(card->id());
}

// Several cards may share a template, and removeOldest picks the one to go.
void KXGEClientDataVO::removePendingHeroByTemplateID(std::string_view heroTemplateID) {
    removeOldest(pendingHeroes, heroTemplateID);
}

// Keeps the order of the ids and skips those without a hero, so the result can be shorter than the
// list.
std::vector<KXGEHeroVOPtr> KXGEClientDataVO::owned(const std::vector<std::string>& ids) const {
    std::vector<KXGEHeroVOPtr> units;
    for (const std::string& id : ids)
        if (auto hero = getHero(id)) units.push_back(std::move(hero));
    return units;
}

// True for an empty list, which selectHeroes relies on to clear the selection.
bool KXGEClientDataVO::ownsAll(const std::vector<std::string>& ids) const {
    return std::ranges::all_of(ids, [&](const std::string& id) { return isHero(id); });
}
