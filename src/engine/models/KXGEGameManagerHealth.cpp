/*
 * Derives recovery from one timestamp in the client data that all units share, instead of counting
 * for each unit. Readers add the points due since then to the stored health without changing it.
 * regenerate() writes these points into units and moves the timestamp, and the two belong
 * together: otherwise the same points would count twice.
 */
#include "engine/models/KXGEGameManager.h"

#include "engine/globals/KXGEGameResult.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/registry/KXGEModelContainer.h"

namespace {

/// Not a number while the data names no rate: then nothing ever recovers.
double healthPerSecond() {
    return getModel<KXGEGlobalModel>()->healthIncreasePerSecond;
}

}

double KXGEGameManager::getHeroesHealthIncreasePrecise() const {
    if (!hasSaveGame()) return 0;
    // Timestamps are in milliseconds and the rate is per second: 90,000 ms at 0.05 give 4.5
    // points. A timestamp later than now() counts as no time at all.
    const double seconds = (now() - clientData().lastHealthUpdateTimestamp) / 1000;
    return healthPerSecond() * std::max(0.0, seconds);
}

int KXGEGameManager::getHeroesHealthIncrease() const {
    return toInteger(std::floor(getHeroesHealthIncreasePrecise()));
}

int KXGEGameManager::getHeroHealthUpdated(std::string_view heroId) const {
    const auto unit = getUnit(heroId);
    return unit ? unit->currentHP() + getHeroesHealthIncrease() : 0;
}

double KXGEGameManager::secondsToRecover(const KXGEHeroVO& unit) const {
    const int missing = unit.maxHP() - unit.currentHP() - getHeroesHealthIncrease();
    // With a maximum of 100, 60 stored and 10 regained, 30 are missing: 60 seconds at a rate of
    // 0.5. A missing rate gives 0, because std::max returns its first argument when the second is
    // not a number.
    return std::max(0.0, missing / healthPerSecond());
}

double KXGEGameManager::getHeroTimeToRecover(const std::string& heroID) const {
    const auto unit = findBy(restingUnits(), &KXGEHeroVO::id, heroID);
    return unit ? secondsToRecover(*unit) : 0;
}

double KXGEGameManager::getAllHeroesTimeToRecover() const {
    double longest = 0;
    for (const auto& hero : clientData().heroes)
        longest = std::max(longest, getHeroTimeToRecover(hero->id));
    return longest;
}

double KXGEGameManager::getAllHeroesAndShipsTimeToRecover() const {
    double longest = 0;
    for (const auto& unit : restingUnits())
        longest = std::max(longest, secondsToRecover(*unit));
    return longest;
}

KXGEGameManager::Units KXGEGameManager::restingUnits() const {
    const auto match = getUnresolvedMatch();
    // Once a result is recorded, the fighters rest again. They are matched by template, so each
    // unit of a fighter's template sits out.
    const bool isFighting = match && match->result == KXGEGameResult::UNFINISHED;
    Units resting;
    for (const KXGERoster* roster : rosters())
        for (const auto& unit : roster->units())
            if (!isFighting || !contains(match->selectedHeroIds, unit->templateID())) resting.push_back(unit);
    return resting;
}

void KXGEGameManager::regenerate(const Units& units) const {
    const int points = getHeroesHealthIncrease();
    if (points <= 0) return; // the clock runs on until a whole point is due
    for (const auto& unit : units)
        rosterOf(*unit->heroTemplate()).regenerate(*unit, points);
    // The fraction is dropped: of 4.5 points, 4 are written and counting restarts from 0.
    clientData().lastHealthUpdateTimestamp = now();
}

void KXGEGameManager::updateAllHeroesHealth(Done onSuccess, Failed onError) {
    if (!hasSaveGame()) return onSuccess();
    updateHeroesHealth(mapped(restingUnits(), &KXGEHeroVO::id), onSuccess, onError);
}

void KXGEGameManager::updateHeroesHealth(const Ids& heroesIds, Done onSuccess, Failed onError) {
    if (getHeroesHealthIncrease() <= 0) return onSuccess();
    Units units;
    for (const std::string& id : heroesIds)
        if (auto unit = getUnit(id)) units.push_back(std::move(unit));
    regenerate(units);
    updateSavegame(onSuccess, onError, false);
}
