#pragma once

#include "engine/models/KXGEGameManager.h"
#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "game/rules/Rosters.h"
#include "game/rules/save/ClientDataVO.h"
#include "game/rules/templates/ChapterTemplate.h"
#include "game/rules/templates/EventPVPTemplate.h"

/// Adds starships with their crews and weapons, kits that grow back, the two generations, versus events and
/// what the player is told while the game is closed.
class GameManager : public KXGEGameManager {
public:
    static constexpr auto NOT_ENOUGH_SLOTS_ERROR = "notEnoughSlots";
    static constexpr auto NOT_ENOUGH_SLOTS_AVAILABLE_ERROR =
        "notEnoughSlotsAvailable"; // higher levels open more
    static constexpr auto HERO_ALREADY_HEAL = "heroAlreadyHeal";

    /// Developers may cut the connection.
    bool internetConnectionEnabled = true;
    bool hasInternetConnection() const;

    // Ships: as the engine names them for heroes
    void addShipsToTemplate(const Ids& pendingShipsIds, Done onSuccess, Failed onError,
                            bool remoteSync = true) {
        addHeroesOrShipsToTemplate(Rosters::ships(), pendingShipsIds, onSuccess, onError, remoteSync);
    }

    // The game has no use for these: it names the roster.
    void addShipSpace(Done onSuccess, Failed onError) { addSpace(Rosters::ships(), onSuccess, onError); }
    void addShipToTemplate(const std::string& pendingShipId, Done onSuccess, Failed onError) {
        addHeroOrShipToTemplate(Rosters::ships(), pendingShipId, onSuccess, onError);
    }
    bool hasEvolveCardShip(const std::string& templateID) const {
        return Rosters::ships().hasCardOf(templateID);
    }
    void sellPendingShip(const std::string& pendingShipId, Done onSuccess, Failed onError) {
        sellPendingHeroOrShip(Rosters::ships(), pendingShipId, onSuccess, onError);
    }
    void levelUpShip(const std::string& shipID, Done onSuccess, Failed onError) {
        levelUpHeroOrShip(Rosters::ships(), shipID, onSuccess, onError);
    }
    void upgrateShip(const std::string& shipID, Callback<KXGEHeroVOPtr> onSuccess, Failed onError) {
        upgrateHeroOrShip(Rosters::ships(), shipID, onSuccess, onError);
    }
    void increasePowerLevelShip(const std::string& shipID, const std::string& templatePowerID, Done onSuccess,
                                Failed onError) {
        increasePowerLevelHeroOrShip(Rosters::ships(), shipID, templatePowerID, onSuccess, onError);
    }
    void sellShip(const std::string& shipID, Done onSuccess, Failed onError) {
        sellHeroOrShip(Rosters::ships(), shipID, onSuccess, onError);
    }

    // Who fights. The heroes become the teams of their generations.
    void setSelectedHeroes(const Ids& selectedIDs, Done onSuccess, Failed onError, bool remoteSync = true);
    void setSelectedShip(const std::string& shipID, Done onSuccess, Failed onError, bool remoteSync = true);
    void setSelectedHeroForDiplomacy(const std::string& heroID, Done onSuccess, Failed onError,
                                     bool remoteSync = true);

    // Aboard a ship. A weapon that is taken off is lost.
    void addHeroToShip(const std::string& shipID, const std::string& heroID, Done onSuccess, Failed onError);
    void removeHeroFromShip(const std::string& shipID, const std::string& heroID, Done onSuccess,
                            Failed onError);
    void addItemToShip(const std::string& shipID, const std::string& itemID, Done onSuccess, Failed onError);
    void removeItemFromShip(const std::string& shipID, const std::string& itemID, Done onSuccess,
                            Failed onError);

    // Packs and rewards
    /// The offer that is due in a roster's section for slots or kits.
    KXGEPackTemplatePtr getCurrentPack(std::string_view sectionPackKey) const;
    void purchasePacket(const KXGEPackTemplatePtr& pack, Done onSuccess, Failed onError = {}) override;
    void purchaseKits(const KXGERoster& roster, Done onSuccess, Failed onError) {
        purchasePacket(getCurrentPack(roster.names.kitPacks), onSuccess, onError);
    }
    std::string dailyRewardType() const override;

    // The game has no use for these: purchaseKits() serves both.
    void purchaseHealPack(Done onSuccess, Failed onError) {
        purchaseKits(Rosters::heroes(), onSuccess, onError);
    }
    void purchaseRepairPack(Done onSuccess, Failed onError) {
        purchaseKits(Rosters::ships(), onSuccess, onError);
    }

    void endSession() override {
        KXGEGameManager::endSession();
        _kitsAsked.clear();
    }

    // Kits heal one unit each, at once, and grow back with time.
    double getDrinksIncreaseTime() const; // how often to ask for those that are due, in milliseconds
    void updateDrinksAmount(Done onSuccess, Failed onError);
    /// Heals those who are wounded, all of them heroes or all ships; one kit each, or nobody.
    void recoverHeroesHealth(const Ids& heroesID, Done onSuccess, Failed onError);
    /// True when some of them are wounded and there is a kit for each.
    bool canRecoverHeroesOrShipsHealth(const Ids& ids) const;
    static Units getHeroesDamaged(const Units& units);
    Units getHeroesDamagedByIds(const Ids& ids) const;

    // The game has no use for these: recoverHeroesHealth() and getHeroesDamaged() serve both.
    void recoverShipsHealth(const Ids& shipsID, Done onSuccess, Failed onError) {
        recoverHeroesHealth(shipsID, onSuccess, onError);
    }
    static bool isAllHeroesHeal(const Units& units) { return getHeroesDamaged(units).empty(); }

    // Campaigns: one of the two generations is closed until the player has got far enough in the other.
    void selectGenerationOnStart(const std::string& generation, Done onSuccess = {}, Failed onError = {});
    void unlockGeneration();
    /// True when enough of the missions before it were won.
    static bool evalChapterRequisites(const KXGEActProgressVOPtr& actProgress,
                                      const ChapterTemplate& chapter);
    /// At the start: a battle that was left counts as lost and costs its units half of their health.
    void resolveMatchNotEnded(Done onSuccess);
    /// Tells the back end of the result on record, if there is one. It stays there until the answer.
    void tellResult(Done onSuccess, Failed onError);

    // Versus events
    void resolveGameEventPVP(const std::string& eventID, bool isWinner, bool abandoned, int userRes,
                             int rivalRes, Done onSuccess, Failed onError);
    bool hasEventsPVPUnlocked() const;
    bool canUserPlayAnEventPVP() const;
    /// The player has answered or found it, and these events; nobody tells of them again, not even after a
    /// restart.
    void noteVersusIsKnown(const std::vector<EventPVPTemplatePtr>& events);
    /// Loads the events anew once all known ones are over, since a game may stay open for weeks. Only for
    /// screens that list them: who has chosen one goes on with that one until it is found to be over.
    void updateEventsPVP(Callback<> onEnd);
    /// What the player finds in the list: events that run, are to come or have ended within the last day.
    std::vector<EventPVPTemplatePtr> eventsAvailables() const;
    /// Those that run and that this device hasn't shown yet.
    std::vector<EventPVPTemplatePtr> newEventsPVP() const;
    void setEventPVPAlertShowed(const KXGEEventTemplatePtr& event);
    /// What waits from rounds that are over, for each of them: first what the position has brought, then what
    /// was won before and never collected.
    std::vector<std::vector<KXGERewardsVOPtr>> rewardsOfEndedEvents() const;
    /// The new rival stands in the event's progress. Failures here and below carry the back end's code.
    void getPVPEventRival(const std::string& eventKey, const std::string& rankingKey, Done onSuccess,
                          Failed onError);
    void getRankingsPVP(const EventPVPTemplate& event, int numElemsRanking, int numElemsTarget,
                        int numElemsTop, Callback<KXGERankingWithTargetVOPtr> onSuccess, Failed onError);

    // The name that other players see
    void setDisplayName(const std::string& displayName, Done onSuccess, Failed onError = {});
    static bool nickNameIsValid(std::string_view nickname);
    bool userMustChangeNickName() const;

    // Notifications
    void initializeLocalNotifications();
    /// When the game leaves the screen …
    void setLocalNotifications();
    /// … and when it returns
    void unsetLoadNotifications();

protected:
    const KXGERoster& heroes() const override { return Rosters::heroes(); }
    std::vector<const KXGERoster*> rosters() const override {
        return {&Rosters::heroes(), &Rosters::ships()};
    }
    const KXGERoster& rosterOf(const KXGEHeroTemplate& unit) const override { return Rosters::of(unit); }
    void deliverTo(KXGEHeroVO& unit, const KXGETrade& trade) const override;
    KXGECurrentMatchPtr createMatch() const override;
    void onResolveGameCampaignComplete() override;

private:
    static ClientDataVO& clientData() { return static_cast<ClientDataVO&>(KXGEGameManager::clientData()); }

    int missingKits(const KXGERoster& roster) const;
    double secondsToRefill(const KXGERoster& roster) const;
    double growsSince(const KXGERoster& roster) const; // 0 when nothing is growing
    int
    getDrinksIncrease(const KXGERoster& roster) const; // all that have grown since, however many are missing
    void refillKits(const KXGERoster& roster, const Done& onSuccess, const Failed& onError);

    std::set<std::string> _kitsAsked;

    std::string refilledKits() const; // for the notification
    KXGEPendingHeroVOPtr nextToExpire(double afterSeconds) const;
    bool isOpenToPlayer(const EventPVPTemplate& event) const;
};
