/*
 * Turns each happening in the game into an event and sends it to the listeners of its type. Simple
 * reports go out as a type with a table of named fields, while errors, screens, save games,
 * purchases, evolved heroes and expired pending heroes travel as event classes of their own. The
 * two report() overloads are the common way out for both forms. Calls don't depend on one another,
 * but a listener must be registered before the report that it wants. The field names and reason
 * words are the contract with listeners such as KXGEGameAnalitycsV2.
 */
#pragma once

#include "engine/globals/KXGEGlobalData.h"
#include "engine/models/stats/KXGEStatsEvents.h"
#include "engine/registry/KXGEModelContainerKeys.h"

/// Where the whole game reports what players and program do. Each report is delivered at once to the handlers
/// that listen to its type; the hub itself keeps nothing but them.
///
/// A `reason` is one of the words below, or a word, a colon and a detail. `itemInfo` is the unit, item or
/// reward concerned.
class KXGEStatsManager : public EventDispatcher {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::STATS_MANAGER;

    // Listeners search a reason for these words, so "BuyInApp:some_id" still counts as BuyInApp.
    // Changing a word, or adding one that contains another, changes how KXGEGameAnalitycsV2 sorts
    // the report.
    static constexpr auto REASON_RECOVER_ENERY = "RecoverEnergy";
    static constexpr auto REASON_BUY_INAPP = "BuyInApp";
    static constexpr auto REASON_BUY_DRINKS = "BuyDrinks";
    static constexpr auto REASON_BUY_PACK = "BuyPack";
    static constexpr auto REASON_MATCH_ENDED = "MatchEnded";
    static constexpr auto REASON_MATCH_WIN = "MatchWin";
    static constexpr auto REASON_DAILY_REWARD = "DailyReward";
    static constexpr auto REASON_PACKET = "Packet";
    static constexpr auto REASON_SELL_HERO = "SellHero";
    static constexpr auto REASON_UPGRADE_HERO = "UpgradeHero";
    static constexpr auto REASON_LEVELUP_HERO = "LevelUpHero";
    // KXGEGameAnalitycsV2 knows this word on the spending side and leaves such coins out of its
    // resource events on purpose.
    static constexpr auto REASON_REFRESH_RIVAL_EVENT = "useHardCoinGoodRefreshRivalEvent";

    /// A handler lives as long as the hub that it listens to.
    void keep(ObjectPtr handler) { _handlers.push_back(std::move(handler)); }

    // The program
    void startApp(double times) { report(KXGEStatsEvent::START_APP, {{"times", times}}); }
    void sendToBackground(const std::string& currentScreen) {
        report(KXGEStatsEvent::SEND_TO_BACKGROUND, {{"currentScreen", currentScreen}});
    }
    // The option's name becomes part of an analytics event name in KXGEGameAnalitycsV2, so
    // renaming an option starts a new series there.
    void changeSettings(const std::string& option, bool state) {
        report(KXGEStatsEvent::SETTINGS, {{"option", option}, {"state", state}});
    }
    // Travels as an event class, so a listener reads errorType and errorMessage as members and not
    // by key. KXGEGameAnalitycsV2 passes on the message alone; whatever must be seen there belongs
    // in errorMessage.
    void registerError(const std::string& errorType, const std::string& errorMessage) {
        report(KXGEStatsErrorEvent(errorType, errorMessage));
    }
    void alternativeAssetRequested(const std::string& url) {
        report(KXGEStatsEvent::ALTERNATIVE_ASSETS_REQUESTED, {{"url", url}});
    }
    void visitStore(const std::string& store) { report(KXGEStatsEvent::VISTIT_STORE, {{"store", store}}); }

    // The game has no use for this: it tells of its screens by StatsManager::screenShown().
    void registerScreenEvent(const std::string& screenId, const std::string& section = {},
                             const Value& extraParams = {}) {
        report(KXGEStatsScreenEvent(screenId, section, extraParams));
    }

    // The save game's great moments
    void registerInstall(const KXGESaveGameVOPtr& savegame) {
        // The save game reports share one event class and differ only in the type given here,
        // which is what a listener registers for.
        report(KXGEStatsSavegameEvent(KXGEStatsSavegameEvent::STATS_INSTALL_EVENT, savegame));
    }
    void registerUserAuthenticated(const KXGESaveGameVOPtr& savegame) {
        report(KXGEStatsSavegameEvent(KXGEStatsSavegameEvent::STATS_USER_AUTHENTICATED_EVENT, savegame));
    }

    // The game has no use for this: startApp() tells of each start.
    void registerStartGame(const KXGESaveGameVOPtr& savegame) {
        report(KXGEStatsSavegameEvent(KXGEStatsSavegameEvent::STATS_START_GAME_EVENT, savegame));
    }

    // Units
    void addCharacter(const std::string& heroId, const std::string& reason, const Value& itemInfo) {
        // The reason decides whether analytics counts the new unit, and for "Packet" the heroId is
        // used as the item's id in place of the one from itemInfo.
        report(KXGEStatsEvent::ADD_CHARACTER,
               {{"heroId", heroId}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    void levelUpCharacter(const std::string& heroId, double level) {
        report(KXGEStatsEvent::LEVEL_UP_CHARACTER, {{"heroId", heroId}, {"level", level}});
    }
    void upgradeCharacter(const std::string& heroId, double upgrade) {
        report(KXGEStatsEvent::UPGRADE_CHARACTER, {{"heroId", heroId}, {"upgrade", upgrade}});
    }
    void upgradePowerCharacter(const std::string& heroId, const std::string& powerId, double powerLevel) {
        report(KXGEStatsEvent::UPGRADE_POWER_CHARACTER,
               {{"heroId", heroId}, {"powerId", powerId}, {"powerLevel", powerLevel}});
    }
    void registerEvolveHero(const KXGEHeroVOPtr& hero, bool fromEvolveCard) {
        report(KXGEStatsEvolveHeroEvent(hero, fromEvolveCard));
    }
    void registerPendingHerosExpired(const std::vector<KXGEPendingHeroVOPtr>& pendingHeros,
                                     const KXGESaveGameVOPtr& savegame) {
        report(KXGEStatsPendingHeroesExpiredEvent(pendingHeros, savegame));
    }
    // Carries no reason and no itemInfo, so a listener can't sort it as it does the other reports;
    // KXGEGameAnalitycsV2 has a handler of its own for it.
    void sellHero(const std::string& heroId) { report(KXGEStatsEvent::SELL_HERO, {{"heroId", heroId}}); }

    // Currencies and items: hard is the premium currency, soft the basic one
    void useItem(const std::string& itemId, double amount, const std::string& reason,
                 const Value& itemInfo = {}) {
        // The itemId decides whether KXGEGameAnalitycsV2 looks at the report at all: it goes on
        // only with ids that contain "energy_drink".
        report(KXGEStatsEvent::USE_ITEM,
               {{"itemId", itemId}, {"amount", amount}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    void receiveItem(const std::string& itemId, double amount, const std::string& reason,
                     const Value& itemInfo = {}) {
        report(KXGEStatsEvent::RECEIVE_ITEM,
               {{"itemId", itemId}, {"amount", amount}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    // The direction lies in the event type, so spending and receiving both hand over the plain
    // amount. The reason may be left out, but KXGEGameAnalitycsV2 then finds no item type and
    // makes no resource event of the report.
    void useHardCoin(double coins, const std::string& reason = {}, const std::string& good = {},
                     const Value& itemInfo = {}) {
        report(KXGEStatsEvent::USE_HARD_COIN,
               {{"coins", coins}, {"reason", reason}, {"good", good}, {"itemInfo", itemInfo}});
    }
    void useSoftCoin(double coins, const std::string& reason = {}, const std::string& good = {},
                     const Value& itemInfo = {}) {
        report(KXGEStatsEvent::USE_SOFT_COIN,
               {{"coins", coins}, {"reason", reason}, {"good", good}, {"itemInfo", itemInfo}});
    }
    // Unlike the spending reports, this one has no "good" field; what the coins came from has to
    // be told by reason and itemInfo.
    void receiveHardCoin(double coins, const std::string& reason, const Value& itemInfo = {}) {
        report(KXGEStatsEvent::RECEIVE_HARD_COIN,
               {{"coins", coins}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    void receiveSoftCoin(double coins, const std::string& reason, const Value& itemInfo = {}) {
        report(KXGEStatsEvent::RECEIVE_SOFT_COIN,
               {{"coins", coins}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    /// "coins" is the basic currency, anything else the premium one.
    void useCoinByType(const std::string& typeCoin, double coins, const std::string& reason = {},
                       const std::string& good = {}, const Value& itemInfo = {}) {
        // Delegates, so that a listener sees the same report as from a direct call: "coins" with
        // 50 ends as one USE_SOFT_COIN whose "coins" field is 50.
        typeCoin == KXGEGlobalData::BASIC_COIN_KEY ? useSoftCoin(coins, reason, good, itemInfo)
                                                   : useHardCoin(coins, reason, good, itemInfo);
    }
    void receiveCoinByType(const std::string& typeCoin, double coins, const std::string& reason = {},
                           const Value& itemInfo = {}) {
        // Can run while another report is still being delivered: KXGEGameAnalitycsV2 calls it from
        // its handler of a completed purchase.
        typeCoin == KXGEGlobalData::BASIC_COIN_KEY ? receiveSoftCoin(coins, reason, itemInfo)
                                                   : receiveHardCoin(coins, reason, itemInfo);
    }
    void dailyReward(int day, const std::string& rewardId) {
        report(KXGEStatsEvent::DAILY_REWARD, {{"day", day}, {"rewardId", rewardId}});
    }

    // Purchases
    void registerPurchaseInit(const KXGEInAppTemplatePtr& inapp) {
        // The purchase steps share one event type, and a listener tells them apart by the status
        // given here. The template must not be null, since KXGEGameAnalitycsV2 reads the product
        // at every step.
        report(KXGEStatsPurchaseEvent(inapp, KXGEStatsPurchaseEvent::INIT));
    }
    // KXGEGameAnalitycsV2 answers this step by reporting the product's coins as received. A caller
    // that reports them too would have them counted twice.
    void registerPurchaseComplete(const KXGEInAppTemplatePtr& inapp) {
        report(KXGEStatsPurchaseEvent(inapp, KXGEStatsPurchaseEvent::COMPLETE));
    }
    void registerPurchaseCanceled(const KXGEInAppTemplatePtr& inapp) {
        report(KXGEStatsPurchaseEvent(inapp, KXGEStatsPurchaseEvent::CANCELED));
    }
    void registerPurchaseError(const KXGEInAppTemplatePtr& inapp) {
        report(KXGEStatsPurchaseEvent(inapp, KXGEStatsPurchaseEvent::ERROR));
    }
    // Has its own event class, so listeners of the in-app steps above don't get it.
    void registerPurchasePacket(const KXGEPackTemplatePtr& item, const KXGESaveGameVOPtr& savegame) {
        report(KXGEStatsPurchasePacketEvent(item, savegame));
    }

    // The game has no use for this: it tells of each step.
    void butInApp(const KXGESaveGameVOPtr& savegame) {
        // Sends the save game itself as the event's data. There is no table around it, so a
        // listener can't look it up by a field name.
        dispatchEvent(KXGEStatsEvent::BUY_INAPP, false, savegame);
    }

    // Tutorial and battles
    void startTutorial(const std::string& tutorial, int step) {
        // Tutorial and step together name the event in KXGEGameAnalitycsV2. endTutorial() needs
        // the same pair, or the start and the end can't be matched.
        report(KXGEStatsEvent::START_TUTORIAL, {{"tutorial", tutorial}, {"step", step}});
    }
    void endTutorial(const std::string& tutorial, int step, double elapsedTime) {
        report(KXGEStatsEvent::END_TUTORIAL,
               {{"tutorial", tutorial}, {"elapsedTime", elapsedTime}, {"step", step}});
    }
    void startPause() { report(KXGEStatsEvent::START_PAUSE, {{"startPause", false}}); }
    void endPause() { report(KXGEStatsEvent::END_PAUSE, {{"endPause", false}}); }
    // The power must not be null: KXGEGameAnalitycsV2 reads its template id without a check, here
    // and for the launch.
    void registerPowerCharged(const std::string& heroId, const KXGEPowerVOPtr& power) {
        report(KXGEStatsEvent::POWER_CHARGED, {{"power", power}, {"heroId", heroId}});
    }
    void registerPowerLaunched(const std::string& heroId, const KXGEPowerVOPtr& power) {
        report(KXGEStatsEvent::POWER_LAUNCHED, {{"power", power}, {"heroId", heroId}});
    }
    void registerPointsEarnedInEvent(const std::string& eventId, int points) {
        report(KXGEStatsEvent::POINTS_EARNED_IN_EVENT, {{"eventId", eventId}, {"points", points}});
    }

    // The game has no use for these: it calls startGame(), endGame(), storyStart() and storyEnd() of
    // StatsManager.
    void showStoryScene(const std::string& dialogKey) {
        report(KXGEStatsEvent::SHOW_STORY_SCENE, {{"dialogKey", dialogKey}});
    }
    void endStory(const std::string& dialogKey, bool skip, double time) {
        report(KXGEStatsEvent::END_STORY, {{"dialogKey", dialogKey}, {"time", time}, {"skip", skip}});
    }
    void startMach(const std::string& gameMode, const std::string& campaignId, const std::string& stageKey,
                   const std::string& subStageKey, int numCompleted) {
        // Of these fields KXGEGameAnalitycsV2 uses subStageKey as the name of the progression.
        // endMatch() must be given the same key, or the progression stays open and a later start
        // under that key is held back.
        report(KXGEStatsEvent::START_MATCH, {{"gameMode", gameMode},
                                             {"campaignId", campaignId},
                                             {"stageKey", stageKey},
                                             {"subStageKey", subStageKey},
                                             {"numCompleted", numCompleted}});
    }
    void startMachPVPEvent(const std::string& gameMode, const std::string& eventId) {
        // Here eventId takes the part that subStageKey has in an ordinary match, so
        // endMatchPVPEvent() has to repeat it.
        report(KXGEStatsEvent::START_MATCH_PVP_EVENT, {{"gameMode", gameMode}, {"eventId", eventId}});
    }
    // KXGEGameAnalitycsV2 counts a match as won only if the result is exactly "WIN"; any other
    // text is reported as a failure.
    void endMatch(const std::vector<KXGEHeroVOPtr>& heroes, const std::string& result,
                  const std::string& gameMode, const std::string& campaignId, const std::string& stageKey,
                  const std::string& subStageKey, int numCompleted, int numMovements) {
        report(KXGEStatsEvent::END_MATCH, {{"heroes", toValue(heroes)},
                                           {"result", result},
                                           {"gameMode", gameMode},
                                           {"campaignId", campaignId},
                                           {"stageKey", stageKey},
                                           {"subStageKey", subStageKey},
                                           {"numCompleted", numCompleted},
                                           {"numMovements", numMovements}});
    }
    void endMatchPVPEvent(const std::vector<KXGEHeroVOPtr>& heroes, const std::string& result,
                          const std::string& gameMode, const std::string& eventId, int numMovements) {
        report(KXGEStatsEvent::END_MATCH_PVP_EVENT, {{"heroes", toValue(heroes)},
                                                     {"result", result},
                                                     {"gameMode", gameMode},
                                                     {"eventId", eventId},
                                                     {"numMovements", numMovements}});
    }

protected:
    // The field names are plain strings that a listener must spell the same way. The compiler
    // doesn't notice when the two sides drift apart, so a renamed key has to be changed in the
    // listeners as well.
    void report(const char* type, std::initializer_list<std::pair<std::string, Value>> data) {
        dispatchEvent(type, false, Value::newTable(data));
    }
    // A template, because a parameter of the base type Event would cut off the members of the
    // derived class, and handlers take the concrete type, such as KXGEStatsErrorEvent. The
    // constraint limits this overload to events. Taking the report by value gives dispatchEvent()
    // a named object that lasts until delivery has ended.
    template <std::derived_from<Event> Report>
    void report(Report event) {
        dispatchEvent(event);
    }

private:
    // Only keep() adds to this list and nothing takes a handler out before the hub goes.
    std::vector<ObjectPtr> _handlers;
};
