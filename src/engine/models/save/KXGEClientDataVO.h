#pragma once

#include "engine/models/save/KXGECurrentMatch.h"
#include "engine/models/save/KXGETrade.h"
#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/models/vos/KXGEPendingHeroVO.h"

/// What the game itself writes of a save game: units, cards, selections, switches and counters. Nothing here
/// saves or asks the back end; the rules do that. Every save replaces the whole object and all its units.
class KXGEClientDataVO : public Object {
public:
    int level = 0;
    std::vector<std::string> selectedHeroesIds; // in team order
    std::vector<KXGEHeroVOPtr> heroes;          // in the order of recruiting
    std::vector<KXGEPendingHeroVOPtr> pendingHeroes;
    double lastHealthUpdateTimestamp = std::numeric_limits<double>::max(); // regeneration hasn't started
    double lastDrinksUpdateTimestamp = 0;
    bool musicEnabled = true;
    bool soundEnabled = true;
    bool notificationsEnabled = true;
    Dictionary<int> finishedTutorials; // 1 finished, 0 to be shown again
    KXGECurrentMatchPtr currentMatch;
    bool firstRun = true;
    bool alertsInitialized = false;
    bool firstStepsPending = false; // the first log-in hasn't come to its end
    // Notes of this device, by their ids: what it has asked the back end for, until the answer, and what it
    // has done while a save was lost, until the back end has it.
    Dictionary<KXGETrade> tradesUnderway;
    std::vector<std::string> delivered; // what of all trades these client data hold: the last ids
    int saves = 0;      // on the back end; of two that a device has sent the one with more is newer
    std::string saveId; // of the running game that writes these client data
    std::vector<std::string> earlierRuns; // of the game on this device: what they have saved is its own
    Dictionary<int> achievements;         // counters
    double totalSpentHardCoin = 0;
    double totalSpentSoftCoin = 0;

    /// Units and cards whose templates the data files lack, each with the name of its list. They are out of
    /// play, and written back as they came.
    std::vector<std::pair<std::string, Value>> unknownEntries;

    // These start anew with each save.
    int secondsPlayed = 0;
    Dictionary<int> itemsConsumed;
    double totalEarnedHardCoin = 0;
    double totalEarnedSoftCoin = 0;

    /// The times from which health and kits are counted.
    virtual std::vector<double*> clocks() { return {&lastHealthUpdateTimestamp, &lastDrinksUpdateTimestamp}; }

    KXGEHeroVOPtr getHero(std::string_view heroID) const { return findBy(heroes, &KXGEHeroVO::id, heroID); }
    bool isHero(std::string_view heroID) const { return getHero(heroID) != nullptr; }
    KXGEHeroVOPtr getHeroByTemplateId(std::string_view templateId) const;
    std::vector<std::string> heroesId() const { return mapped(heroes, &KXGEHeroVO::id); }
    std::vector<std::string> getAvailableHeroTemplateIDs() const {
        return mapped(heroes, &KXGEHeroVO::templateID);
    }

    // The game has no use for these: its rules change units through their roster.
    /// Sets fields of an owned unit by name; the unit's own rules apply. False when it isn't owned.
    bool setHero(std::string_view heroID, const Value& params);
    bool removeHero(std::string_view heroID) { return removeBy(heroes, &KXGEHeroVO::id, heroID); }

    std::vector<KXGEHeroVOPtr> getSelectedHeroes() const { return owned(selectedHeroesIds); }
    /// False when one of them isn't owned.
    virtual bool selectHeroes(const std::vector<std::string>& heroIDs);

    // The game has no use for these: it chooses whole teams.
    bool isSelectedHero(std::string_view heroID) const;
    std::vector<KXGEHeroVOPtr> getUnselectedHeroes() const;
    std::vector<std::string> getSelectedHeroTemplateIDs() const;
    /// The second takes the first one's place.
    bool switchSelectedHero(const std::string& selectedHeroID, const std::string& unselectedHeroID);
    bool setSelectedHero(const std::string& heroID, bool select);
    void unselectAllHeroes() { selectedHeroesIds.clear(); }

    std::vector<std::string> pendingHeroesId() const { return mapped(pendingHeroes, &KXGEPendingHeroVO::id); }

    // The game has no use for these: its rules find and change cards through their roster.
    KXGEPendingHeroVOPtr getPendingHero(std::string_view pendingHeroId) const;
    bool isPendingHeroByTemplateID(std::string_view heroTemplateID) const;
    std::vector<std::string> getPendingHeroTemplateIDs() const;
    bool hasPendingHeroes() const { return !pendingHeroes.empty(); }
    void removePendingHeroByID(std::string_view pendingHeroId);
    void removePendingHeroes(const std::vector<KXGEPendingHeroVOPtr>& cards);
    /// The oldest of that template.
    void removePendingHeroByTemplateID(std::string_view heroTemplateID);

    bool isTutorialFinished(std::string_view tutorialKey) const {
        return finishedTutorials[tutorialKey] == 1;
    }
    void markTutorialAsFinished(const std::string& tutorialKey) { finishedTutorials.set(tutorialKey, 1); }
    void unmarkTutorial(const std::string& tutorialKey) { finishedTutorials.set(tutorialKey, 0); }

    /// What is stored as it stands, by its names in the document.
    static const Fields<KXGEClientDataVO> FIELDS;

protected:
    /// The owned units among them, in the order of the ids.
    std::vector<KXGEHeroVOPtr> owned(const std::vector<std::string>& ids) const;
    bool ownsAll(const std::vector<std::string>& ids) const;

    template <class Card>
    static void removeOldest(std::vector<std::shared_ptr<Card>>& cards, std::string_view templateID) {
        const auto oldest = std::ranges::min_element(cards, {}, [&](const auto& card) {
            return std::pair(card->heroTemplateID() != templateID, card->creationTime());
        });
        if (oldest != cards.end() && (*oldest)->heroTemplateID() == templateID) cards.erase(oldest);
    }
};
using KXGEClientDataVOPtr = std::shared_ptr<KXGEClientDataVO>;
