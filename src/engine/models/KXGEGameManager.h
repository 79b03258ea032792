#pragma once

#include "engine/match/KXGEGameVO.h"
#include "engine/models/KXGERoster.h"
#include "engine/models/save/KXGESaveGameVO.h"
#include "engine/models/templates/KXGEEventPVPTemplate.h"
#include "engine/models/templates/KXGEPackTemplate.h"
#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "engine/registry/KXGEModelContainerKeys.h"
#include "kestrova/ErrorCode.h"
#include "platform/core/Chance.h"

#include <set>

class KXGEGameService;
class KXGEPurchaseService;

/// The rules of everything that changes the player's save game. They all take one course, which run() leads:
/// checks on the device, a request to the back end, the change, the save, the statistics, the answer. What
/// the back end refuses has changed nothing. What it accepts is done: the save only brings the client data
/// up, and if that fails the next one does it.
///
/// Every save replaces the save game with all its units. So a rule finds what it changes by its id, again
/// after each request.
class KXGEGameManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GAME_MANAGER;
    using Ids = std::vector<std::string>;
    using Units = std::vector<KXGEHeroVOPtr>;
    using Cards = std::vector<KXGEPendingHeroVOPtr>;
    using Done = Callback<>;
    using Failed = Callback<std::string>;

    // Why a rule fails
    static constexpr auto SERVICE_ERROR = "serviceError";
    static constexpr auto NOT_ENOUGH_RESOURCES_ERROR = "notEnoughResources";
    static constexpr auto NOT_POSSIBLE_OPERATION_ERROR = "notPossibleOperation";
    /// Another device has gone on with the save game. What it did is there now, and the player decides anew.
    static constexpr auto CHANGED_ELSEWHERE_ERROR = ErrorCode::CHANGED_ELSEWHERE;

    // What a mission or an event still asks of the player
    static constexpr auto RESTRICTIONS_SATISFIED = "restrictionsSatisfied";
    static constexpr auto NEEDS_CONFIGURE_RESOURCES = "needsConfigureResources"; // to select other units
    static constexpr auto NEEDS_RESERVE_RESOURCES = "needsReserveResources";     // to recruit waiting cards
    static constexpr auto NEEDS_BUY_RESOURCES = "needsBuyResources";

    void updateSavegame(Done onSuccess = {}, Failed onError = {}, bool remoteSync = true) {
        run({.remoteSync = remoteSync}, onSuccess, onError);
    }

    // Battles. A match is on record from its start until the back end knows the result.
    KXGECurrentMatchPtr getUnresolvedMatch() const;
    bool isUnresolvedMatchStored() const { return getUnresolvedMatch() != nullptr; }
    bool isPlayingAGame() const { return isUnresolvedMatchStored(); }
    void startMatch(Done onSuccess, Failed onError);
    /// At each change of turn. False when no match is on record.
    bool updateMatch(const KXGEGameVOPtr&) { return isPlayingAGame(); }
    /// Takes over the health that the battle has left to the player's units.
    bool finishMatch(const KXGEGameVOPtr& game);
    /// Before anybody is told: should the game end first, the next start tells it. Only versus events are
    /// named.
    void recordResult(bool isWinner, const std::string& versusEventId = {});
    void resolveGameCampaign(const std::string& campaignID, const std::string& actID,
                             const std::string& chapterID, bool isWinner, Done onSuccess, Failed onError);
    /// Guided battles cost nobody health.
    void healEverybody();

    // The game has no use for this: it resolves what was left by GameManager::resolveMatchNotEnded().
    /// Selects the mission of the match on record again.
    bool recoverMatch() const;

    // Missions and events. The game has no use for these: it asks GameManager::evalChapterRequisites(), and
    // the chapter itself whom it keeps out.
    std::string checkChapterRestrictions(const KXGEChapterTemplate& chapter) const;
    std::string checkEventRestrictions(const KXGEEventPVPTemplate& event) const;
    Ids checkAvailableHerosForChapter(const KXGEChapterTemplate& chapter) const;
    bool isRequiredHeroForSelectedChapter(const std::string& heroTemplateID) const;
    /// In the selected chapter, unless another is named.
    bool isExcludedHeroForSelectedChapter(const std::string& heroTemplateID,
                                          const std::string& chapterID = {}) const;

    // The team that these look at. The game has no use for them: it has a team for each generation, see
    // GameManager::setSelectedHeroes().
    Ids getSelectedHeroes() const { return clientData().selectedHeroesIds; }
    bool isSelectedHero(const std::string& heroID) const { return clientData().isSelectedHero(heroID); }
    void selectHero(const std::string& heroID, bool select, Done onSuccess, Failed onError,
                    bool remoteSync = true) {
        saveSelection(clientData().setSelectedHero(heroID, select), onSuccess, onError, remoteSync);
    }
    /// The second takes the first one's place.
    void switchSelectedHero(const std::string& selectedHeroID, const std::string& unselectedHeroID,
                            Done onSuccess, Failed onError, bool remoteSync = true);

    // Packs and rewards
    virtual void purchasePacket(const KXGEPackTemplatePtr& pack, Done onSuccess, Failed onError = {});
    /// Opens a pack that the player holds. Its units arrive as cards.
    void consumeHeroPacket(KXGEPacketVOPtr packet, Done onSuccess, Failed onError = {});
    /// New units join the roster while it has free slots; the others arrive as cards. Statistics only hear of
    /// it when there is a reason.
    void consumeRewards(const Ids& rewardsId, Done onSuccess = {}, Failed onError = {},
                        const std::string& reason = {});
    void consumeCurrentRewards(Done onSuccess, Failed onError = {}) {
        consumeRewards(saveGame().rewardsId(), onSuccess, onError);
    }
    void consumeCurrentRewardsByType(const std::string& type, Done onSuccess, Failed onError = {},
                                     const std::string& reason = {}) {
        consumeRewards(saveGame().getRewardsIdByType(type), onSuccess, onError, reason);
    }
    /// Those whose answers nobody waits for any more. Each save names them to the back end …
    Ids openTrades() const;
    /// … and only its answer closes them: what was accepted is delivered, anything else will never be made.
    /// The client data are those that the back end has: what was done there needs no note any more.
    void settleTrades(const Ids& named = {}, const Value& storedClientData = {}) const;
    /// Notes that wait for a save.
    bool hasNotes() const;
    /// The session has ended, and with it every request: nothing is under way any more.
    virtual void endSession() {
        _runningTrades.clear();
        _tradesAsked.clear();
    }
    /// The player's table of daily rewards.
    virtual std::string dailyRewardType() const = 0;

    // The game has no use for this: it asks GameManager::getCurrentPack().
    /// The next slot for a hero. Each further one has a price of its own.
    KXGEPackTemplatePtr getCurrentSlotPack() const { return slotPack(heroes()); }

    // Units and their cards, for every kind. The names below are those of the rules for heroes.
    /// Recruits the unit, or evolves the one that the player has already.
    void addHeroOrShipToTemplate(const KXGERoster& roster, const std::string& cardId, Done onSuccess,
                                 Failed onError);
    /// Recruits them all, whether or not there are slots. A second unit of one template stays a card.
    void addHeroesOrShipsToTemplate(const KXGERoster& roster, const Ids& cardIds, Done onSuccess,
                                    Failed onError, bool remoteSync = true);
    void sellPendingHeroOrShip(const KXGERoster& roster, const std::string& cardId, Done onSuccess,
                               Failed onError);
    void levelUpHeroOrShip(const KXGERoster& roster, const std::string& id, Done onSuccess, Failed onError);
    /// Paid with a card of the same template or else with coins. It gives the unit as it is then.
    void upgrateHeroOrShip(const KXGERoster& roster, const std::string& id, Callback<KXGEHeroVOPtr> onSuccess,
                           Failed onError);
    void upgradeHeroOrShipFromEvolveCard(const KXGERoster& roster, const std::string& cardId,
                                         Callback<KXGEHeroVOPtr> onSuccess, Failed onError);
    void increasePowerLevelHeroOrShip(const KXGERoster& roster, const std::string& id,
                                      const std::string& templatePowerID, Done onSuccess, Failed onError);
    /// The last one of a story stays.
    bool canSell(const KXGERoster& roster, const KXGEHeroVO& unit) const;
    void sellHeroOrShip(const KXGERoster& roster, const std::string& id, Done onSuccess, Failed onError);
    /// The next slot.
    void addSpace(const KXGERoster& roster, Done onSuccess, Failed onError);

    void addHeroesToTemplate(const Ids& pendingHeroesIds, Done onSuccess, Failed onError,
                             bool remoteSync = true) {
        addHeroesOrShipsToTemplate(heroes(), pendingHeroesIds, onSuccess, onError, remoteSync);
    }

    /// Sells cards of any kind, and gives those that hadn't expired.
    void sellPendingHeroes(const Cards& cards, Callback<Cards> onSuccess, Failed onError);
    /// Gives the cards that are gone.
    void removeExpiredPendingHeroes(Callback<Cards> onSuccess, Failed onError);

    // The game has no use for these: it names the roster, or the cards.
    void addHeroToTemplate(const std::string& pendingHeroId, Done onSuccess, Failed onError) {
        addHeroOrShipToTemplate(heroes(), pendingHeroId, onSuccess, onError);
    }
    void sellPendingHero(const std::string& pendingHeroId, Done onSuccess, Failed onError) {
        sellPendingHeroOrShip(heroes(), pendingHeroId, onSuccess, onError);
    }
    void levelUpHero(const std::string& heroID, Done onSuccess, Failed onError) {
        levelUpHeroOrShip(heroes(), heroID, onSuccess, onError);
    }
    void upgrateHero(const std::string& heroID, Callback<KXGEHeroVOPtr> onSuccess, Failed onError) {
        upgrateHeroOrShip(heroes(), heroID, onSuccess, onError);
    }
    void upgradeHeroFromEvolveCard(const std::string& pendingHeroId, Callback<KXGEHeroVOPtr> onSuccess,
                                   Failed onError) {
        upgradeHeroOrShipFromEvolveCard(heroes(), pendingHeroId, onSuccess, onError);
    }
    void increasePowerLevel(const std::string& heroID, const std::string& templatePowerID, Done onSuccess,
                            Failed onError) {
        increasePowerLevelHeroOrShip(heroes(), heroID, templatePowerID, onSuccess, onError);
    }
    void sellHero(const std::string& heroID, Done onSuccess, Failed onError) {
        sellHeroOrShip(heroes(), heroID, onSuccess, onError);
    }
    void addHeroSpace(Done onSuccess, Failed onError) { addSpace(heroes(), onSuccess, onError); }
    bool hasEvolveCardHero(const std::string& templateID) const { return heroes().hasCardOf(templateID); }
    bool checkPendingHeroExpired(const std::string& pendingHeroId) const;
    void sellAllPendingHeroesAllowed(Callback<Cards> onSuccess, Failed onError) {
        sellPendingHeroes(heroes().cards(), onSuccess, onError);
    }

    /// An event's ranking around the player.
    void getRankingWithTarget(const std::string& stageType, const KXGEEventTemplate& event,
                              int numElemsRanking, int numElemsTarget,
                              Callback<KXGERankingWithTargetVOPtr> onSuccess, Failed onError,
                              std::optional<int> numElemsTop = {}) const;

    // Health. Wounded units recover by themselves, all by one clock, but not while they fight. Now and then
    // what they have regained is written into them.
    double getHeroesHealthIncreasePrecise() const;
    int getHeroesHealthIncrease() const; // whole points
    /// An owned unit's health with what it has regained, which may be more than it can have; 0 for an unknown
    /// one.
    int getHeroHealthUpdated(std::string_view heroId) const;
    double getAllHeroesAndShipsTimeToRecover() const;
    void updateAllHeroesHealth(Done onSuccess, Failed onError);
    void updateHeroesHealth(const Ids& heroesIds, Done onSuccess, Failed onError);

    // The game has no use for this: it shows the countdowns of TimingService.
    /// In seconds
    double getHeroTimeToRecover(const std::string& heroID) const;
    double getAllHeroesTimeToRecover() const;

protected:
    using Request = std::function<void(const Done& onSuccess, const Failed& onError)>;

    /// One change of the player's state. Only the save always takes place.
    struct Rule {
        Request request = {};
        std::function<void()> change = {};
        std::function<void()> report = {};   // to statistics and achievements
        Dictionary<std::string> errors = {}; // for codes of the back end that mean something to the player
        std::function<void()> refused = {};  // the back end will never do it
        bool remoteSync = true;
        std::optional<KXGETrade> trade = {}; // without a request the game does it by itself
    };
    /// For the answer to a result. Another battle may have begun meanwhile, and stays on record.
    std::function<void()> forgetMatch() const;
    void run(const Rule& rule, const Done& onSuccess, const Failed& onError);
    /// The back key leads out of a screen that still waits, and the next one shows what was there before. Who
    /// asks for the same thing again there gets the answer to the first request.
    void runOnce(const KXGETrade& trade, const Request& request, const Done& onSuccess,
                 const Failed& onError);

    /// ask(&KXGEGameService::sellHero, {.heroId = id}): the save game's id is filled in.
    template <class Service, class Record>
    static Request ask(void (Service::*action)(const Record&, Callback<>, Callback<std::string>),
                       std::type_identity_t<Record> record) {
        record.savegameId = saveGame().id;
        return [=](const Done& onSuccess, const Failed& onError) {
            (service<Service>().*action)(record, onSuccess, onError);
        };
    }

    /// A trade's request and delivery; an answer that gets lost costs nobody anything.
    template <class Service, class Record>
    Rule tradeRule(const KXGETrade& trade,
                   void (Service::*action)(const Record&, Callback<>, Callback<std::string>),
                   std::type_identity_t<Record> record) {
        record.tradeId = newId();
        record.revision = saveGame().revision;
        record.delivery = trade;
        record.delivery.date = now();
        return {.request =
                    [=, self = shared(this), request = ask(action, record)](const Done& done,
                                                                            const Failed& failed) {
                        self->askForTrade(record.tradeId, trade, request, done, failed);
                    },
                .trade = trade};
    }
    virtual void deliverTo(KXGEHeroVO& unit, const KXGETrade& trade) const;

    virtual const KXGERoster& heroes() const = 0;
    virtual std::vector<const KXGERoster*> rosters() const = 0;
    virtual const KXGERoster& rosterOf(const KXGEHeroTemplate& unit) const = 0;
    virtual KXGECurrentMatchPtr createMatch() const = 0;
    virtual void onResolveGameCampaignComplete() {}

    void saveSelection(bool isPossible, const Done& onSuccess, const Failed& onError, bool remoteSync);
    KXGEPackTemplatePtr slotPack(const KXGERoster& roster) const;

    KXGEHeroVOPtr getUnit(std::string_view id) const;
    Units restingUnits() const; // all but those who fight
    /// Writes into the units what they have regained. The clock starts anew, for the others too.
    void regenerate(const Units& units) const;

    static KXGESaveGameVO& saveGame();
    static KXGEClientDataVO& clientData() { return *saveGame().clientData; }
    static bool hasSaveGame();
    static bool canPay(const KXGECoinValueVO& price);
    static double now();
    static void unlockAchievement(const std::string& key);
    static void increaseAchievement(const std::string& prefix);

private:
    /// A trade from its request until everybody who asked for it knows its end.
    struct RunningTrade {
        KXGETrade trade;
        std::vector<std::pair<Done, Failed>> askers;
    };

    template <class Service>
    static Service& service();

    void carryOut(const Rule& rule, const Done& onSuccess, const Failed& onError);
    void apply(const Rule& rule, const Done& finish, const Failed& refuse);
    bool isUnitForSale(const std::string& id) const;
    /// The unit itself or one of its cards.
    bool isForSale(const KXGERoster& roster, const std::string& templateId) const;
    /// The answer to a sale got lost. Cards serve nothing before a save has told what became of it.
    bool mayHaveSold() const {
        return mayHaveTraded(KXGETrade::SALE_OF_CARDS) || mayHaveTraded(KXGETrade::SALE);
    }
    /// The answer to a trade of that kind got lost.
    bool mayHaveTraded(std::string_view kind) const;
    void askForTrade(const std::string& id, const KXGETrade& trade, const Request& request, const Done& done,
                     const Failed& failed);
    void sendTrade(const std::string& id, const KXGETrade& trade, const Request& request, const Done& done,
                   const Failed& failed);
    /// The save of what the game has done by itself got lost.
    void noteDone(const std::string& id, const KXGETrade& trade) const;
    /// False when these client data have it.
    bool deliverOnce(const std::string& id, const KXGETrade& trade) const;
    /// What a pack or a reward brings, unless the back end names it. One that does knows who has it already:
    /// another device may have opened the pack so long ago that the client data have forgotten its id.
    void deliverUnnamed(const std::string& id, const KXGETrade& trade) const {
        if (!saveGame().namesDeliveries) deliverOnce(id, trade);
    }
    /// Before it is asked for: the answer may get lost.
    void noteUnnamed(const std::string& id, const KXGETrade& trade) const;
    static KXGETrade unknownUnitsOf(const KXGETrade& trade);
    void deliver(const KXGETrade& trade) const;
    void receiveUnit(const std::string& templateId, const KXGETrade& trade) const;
    void useCard(const KXGERoster& roster, const KXGEPendingHeroVO& card, const KXGETrade& trade) const;

    void sellCards(const Cards& cards, const Rule& sale, const Done& onSuccess, const Failed& onError);
    void removeCards(const Cards& cards) const;
    void reportReward(const KXGERewardsVOPtr& reward, const std::string& reason) const;
    std::string checkRestrictions(const Ids& required, const Ids& excluded) const;
    double secondsToRecover(const KXGEHeroVO& unit) const;

    std::vector<RunningTrade> _runningTrades;
    std::set<std::string> _tradesAsked; // whose answers may still come
};

template <>
KXGEGameService& KXGEGameManager::service();
template <>
KXGEPurchaseService& KXGEGameManager::service();
