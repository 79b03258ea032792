/*
 * Translates the hub's reports into resource, progression, business, design and error events for
 * the relay. initializeListeners() ties report types to handlers, which sort a report and hand the
 * result to _relay. For coins, items and new characters the item type and id come from the reason
 * and itemInfo, and a report that lacks either is dropped. Progression events share _started,
 * which holds back a second start until the first has ended. A completed purchase goes back into
 * the hub as received coins and returns through the coin listeners.
 */
#include "engine/models/stats/analytics/KXGEGameAnalitycsV2.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/stats/analytics/KXGEGameAnalyticsManager.h"

using Relay = GameAnalyticsRelay;

namespace {

constexpr auto CART_TYPE = "shop";

// Matches anywhere in the text, so the detail after the colon doesn't matter. Where several words
// could match, the order of the tests decides.
bool hasWord(const std::string& reason, std::string_view word) {
    return reason.find(word) != std::string::npos;
}

/// "Completed_00012"
std::string padded(const char* prefix, int count) {
    // Fixed width makes the names sort like the numbers: 12 has two digits and gets three zeros. A
    // count of six digits, such as 123456, gets none and is kept whole, since min() stops the
    // subtraction from going below zero.
    constexpr std::size_t DIGITS = 5;
    const std::string digits = std::to_string(count);
    return prefix + std::string(DIGITS - std::min(DIGITS, digits.size()), '0') + digits;
}

}

void KXGEGameAnalitycsV2::init() {
    // Set before the base class starts, because the handlers use _relay without a check.
    _relay = KXGEGameAnalyticsManager::instance().init(
        _secretKey, _gameKey, getCustomDimensions01(), getCustomDimensions02(), getCustomDimensions03(),
        getAvailableResourceCurrencies(), getAvailableResourceItemTypes());
    KXGEBaseStatHandler::init();
}

// Uses on() where the data table is enough, and addEventListener() where a handler needs the event
// itself, be it for its type or for the members of an event class.
void KXGEGameAnalitycsV2::initializeListeners() {
    using namespace KXGEStatsEvent;
    using Self = KXGEGameAnalitycsV2;
    const auto hub = statsManager();

    on(START_APP, [this](const Value& data) { onStartApp(data); });
    hub->addEventListener(KXGEStatsScreenEvent::STATS_SCREEN_EVENT, this, &Self::onScreenEvent);
    // Both kinds of match share a handler, which tells them apart by event.type.
    for (const char* type : {START_MATCH, START_MATCH_PVP_EVENT})
        hub->addEventListener(type, this, &Self::onStartGame);
    for (const char* type : {END_MATCH, END_MATCH_PVP_EVENT})
        hub->addEventListener(type, this, &Self::onEndGame);

    // Tutorial "intro" at step 3 gives "Tutorial:intro:3", and with the ending
    // "Tutorial:intro:3Start". The lambdas below copy this helper, as they outlive this method.
    const auto stepOf = [](const Value& data) {
        return "Tutorial:" + data["tutorial"].text() + ":" + toText(data["step"]);
    };
    on(START_TUTORIAL, [=, this](const Value& data) { addDesignEvent(stepOf(data) + "Start"); });
    on(END_TUTORIAL,
       [=, this](const Value& data) { addDesignEvent(stepOf(data) + "End", toNumber(data["elapsedTime"])); });
    on(SETTINGS, [this](const Value& data) {
        // Only the first letter changes, so "music" is filed under "Settings:Music". The copy
        // leaves the report untouched for other listeners.
        std::string option = data["option"].text();
        option.replace(0, 1, upperCase(option.substr(0, 1)));
        addDesignEvent("Settings:" + option + ":" + toText(data["state"]), 1);
    });

    on(USE_ITEM, [this](const Value& data) { onItem(data, true); });
    on(RECEIVE_ITEM, [this](const Value& data) { onItem(data, false); });
    // Each currency needs two listeners, since the flag and not the amount tells spending from
    // receiving.
    listenToCoins(USE_HARD_COIN, CURRENCY_PREMIUM_COINS, true);
    listenToCoins(RECEIVE_HARD_COIN, CURRENCY_PREMIUM_COINS, false);
    listenToCoins(USE_SOFT_COIN, CURRENCY_BASIC_COINS, true);
    listenToCoins(RECEIVE_SOFT_COIN, CURRENCY_BASIC_COINS, false);

    hub->addEventListener(ADD_CHARACTER, this, &Self::onAddCharacter);
    hub->addEventListener(SELL_HERO, this, &Self::onSellHero);
    // Powers skip the sorting by reason: their reports have none, so the item type is fixed and
    // the template id names the item.
    const auto powerOf = [](const Value& data) { return data["power"].object<KXGEPowerVO>()->templateID(); };
    on(POWER_CHARGED, [=, this](const Value& data) {
        _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSource, CURRENCY_POWERUP, 1,
                                             ITEM_TYPE_GAME, powerOf(data));
    });
    on(POWER_LAUNCHED, [=, this](const Value& data) {
        _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSink, CURRENCY_POWERUP, 1,
                                             ITEM_TYPE_USE, powerOf(data));
    });
    on(POINTS_EARNED_IN_EVENT, [this](const Value& data) {
        _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSource, CURRENCY_POINTS,
                                             toInteger(data["points"]), ITEM_TYPE_GAME,
                                             data["eventId"].text());
    });
    hub->addEventListener(KXGEStatsPurchaseEvent::STATS_PURCHASE_EVENT, this, &Self::onPurchaseEvent);
    hub->addEventListener(KXGEStatsErrorEvent::STATS_ERROR_EVENT, this, &Self::onError);
}

// Picks the sink or source method once, at registration. The lambda keeps the currency as a
// pointer, so it must be a string that lasts as long as the listener, such as a constant.
void KXGEGameAnalitycsV2::listenToCoins(const char* type, const char* currency, bool isSpent) {
    const auto add = isSpent ? &KXGEGameAnalitycsV2::addResourceEventWithFlowSink
                             : &KXGEGameAnalitycsV2::addResourceEventWithFlowSource;
    on(type, [=, this](const Value& data) { (this->*add)(currency, toInteger(data["coins"]), data); });
}

void KXGEGameAnalitycsV2::onStartApp(const Value& data) {
    addDesignEvent("Start_app", toNumber(data["times"]));
    // Opens the menu progression. If no save game is loaded yet, nothing is sent or marked as
    // started, and the main menu's screen report can still open it later.
    addProgressionEvent(Relay::GAProgressionStatusStart, PROGRESSION_MENU_LEVEL);
}

void KXGEGameAnalitycsV2::onScreenEvent(KXGEStatsScreenEvent& event) {
    // Coming back to the menu after a match opens its progression again. If it is still open,
    // _started holds the repeat back.
    if (event.screenId == KXGEScreensTags::MAIN_MENU)
        addProgressionEvent(Relay::GAProgressionStatusStart, PROGRESSION_MENU_LEVEL);
}

void KXGEGameAnalitycsV2::onStartGame(Event& event) {
    const bool isOfEvent = event.type == KXGEStatsEvent::START_MATCH_PVP_EVENT;
    // Leaving the menu ends its progression before the match begins its own. This also removes the
    // menu from _started, without which the next visit could not be reported as a start.
    addProgressionEvent(Relay::GAProgressionStatusComplete, PROGRESSION_MENU_LEVEL);
    addProgressionEvent(Relay::GAProgressionStatusStart,
                        isOfEvent ? PROGRESSION_EVENT + event.data["eventId"].text()
                                  : event.data["subStageKey"].text());
}

void KXGEGameAnalitycsV2::onEndGame(Event& event) {
    const bool isOfEvent = event.type == KXGEStatsEvent::END_MATCH_PVP_EVENT;
    const bool hasWon = event.data["result"].text() == "WIN";
    // The name must be built just as in onStartGame(), since it is the key that frees the entry in
    // _started.
    addProgressionEvent(hasWon ? Relay::GAProgressionStatusComplete : Relay::GAProgressionStatusFail,
                        isOfEvent ? PROGRESSION_EVENT + event.data["eventId"].text()
                                  : event.data["subStageKey"].text());
}

void KXGEGameAnalitycsV2::onItem(const Value& data, bool isUsed) {
    // An empty currency means that the item isn't tracked, and the report ends here.
    const std::string currency = getCurrencyByData(data);
    if (currency.empty()) return;
    isUsed ? addResourceEventWithFlowSink(currency, 1, data)
           : addResourceEventWithFlowSource(currency, 1, data);
}

void KXGEGameAnalitycsV2::onAddCharacter(Event& event) {
    addResourceEventWithFlowSource(CURRENCY_CHARACTER, 1, event.data);
}

void KXGEGameAnalitycsV2::onSellHero(Event& event) {
    // Goes straight to the relay: a sale carries no reason, so the sorting by reason would find
    // nothing and drop it.
    _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSink, CURRENCY_CHARACTER, 1, ITEM_TYPE_USE,
                                         event.data["heroId"].text());
}

void KXGEGameAnalitycsV2::onPurchaseEvent(KXGEStatsPurchaseEvent& event) {
    const std::pair<const char*, const char*> ENDS[] = {{KXGEStatsPurchaseEvent::CANCELED, ":cancel"},
                                                        {KXGEStatsPurchaseEvent::ERROR, ":error"},
                                                        {KXGEStatsPurchaseEvent::COMPLETE, ":ok"}};
    const KXGEInAppTemplate& product = *event.inapp;
    // A purchase that has just begun matches no entry and gets no design event. A completed
    // product with the id "gold_1" gives "IAP:shop:gold_1:ok".
    for (const auto& [status, end] : ENDS)
        if (event.status == status) addDesignEvent(std::string("IAP:") + CART_TYPE + ":" + product.id + end);
    if (event.status != KXGEStatsPurchaseEvent::COMPLETE) return;

    const bool isBasic = product.coinType == KXGEGlobalData::BASIC_COIN_KEY;
    // Reports to the hub, not to the relay, so that all listeners learn of the coins. This class
    // hears it too: the reason contains "BuyInApp" and itemInfo is the product, so a source event
    // with the product's id follows.
    statsManager()->receiveCoinByType(product.coinType, product.amount,
                                      KXGEStatsManager::REASON_BUY_INAPP + (":" + product.id), event.inapp);

    const bool isIOS = KXGEPlatformUtils::isIOS();
    // The price is taken as dollars and sent in cents. Rounding matters: 19.99 * 100 is slightly
    // below 1999 as a double, and a plain cut would lose a cent. The store keeps its default, and
    // whatever isn't iOS is treated as Android.
    BusisnesEventData purchase{
        .platform = isIOS ? BusisnesEventData::IOS : BusisnesEventData::ANDROID,
        .currency = "USD",
        .amount = toInteger(roundHalfUp(product.priceAprox * 100)),
        .itemType = isBasic ? CURRENCY_BASIC_COINS : CURRENCY_PREMIUM_COINS,
        .itemId = product.sku,
        .cartType = CART_TYPE,
        .autoFetchReceipt = isIOS,
    };
    // On iOS the receipt stays empty and autoFetchReceipt is set instead. Elsewhere the product
    // must bring receipt and signature; without a signature the relay sends no business event,
    // though the coins have already been reported.
    if (!isIOS) {
        purchase.receipt = product.receipt;
        purchase.signature = product.signature;
    }
    _relay->addBusinessEvent(purchase);
}

void KXGEGameAnalitycsV2::onError(KXGEStatsErrorEvent& event) {
    // The severity is the same for each error, and errorType is not passed on.
    _relay->addErrorEventWithSeverity(Relay::GAErrorSeverityError, event.errorMessage);
}

std::string KXGEGameAnalitycsV2::getCurrencyByData(const Value& data) const {
    return hasWord(data["itemId"].text(), "energy_drink") ? CURRENCY_HEAL_CHARACTER : "";
}

KXGEGameAnalitycsV2::Item
KXGEGameAnalitycsV2::getItemDataForResourceEventWithFlowSink(const Value& data, const std::string&) const {
    // Sorts spending by its reason. An empty result makes the caller drop the report, which is how
    // drinks bought and rival refreshes are kept out. A known reason without a usable itemInfo is
    // dropped too, as its id is empty.
    const std::string& reason = data["reason"].text();
    const std::string id = idOf(data["itemInfo"]);
    if (hasWord(reason, KXGEStatsManager::REASON_BUY_PACK)) return {ITEM_TYPE_PACK, id};
    if (hasWord(reason, KXGEStatsManager::REASON_BUY_DRINKS)) return {};
    if (hasWord(reason, KXGEStatsManager::REASON_LEVELUP_HERO)) return {ITEM_TYPE_UPGRADE, id};
    if (hasWord(reason, KXGEStatsManager::REASON_UPGRADE_HERO)) return {ITEM_TYPE_UPGRADE, id};
    if (hasWord(reason, KXGEStatsManager::REASON_REFRESH_RIVAL_EVENT)) return {};
    if (hasWord(reason, KXGEStatsManager::REASON_RECOVER_ENERY)) return {ITEM_TYPE_USE, id};
    return {};
}

KXGEGameAnalitycsV2::Item
KXGEGameAnalitycsV2::getItemDataForResourceEventWithFlowSource(const Value& data, const std::string&) const {
    // Sorts income by its reason; the first word found wins. Daily rewards need no itemInfo
    // because their id is fixed.
    const std::string& reason = data["reason"].text();
    const Value& itemInfo = data["itemInfo"];
    if (hasWord(reason, KXGEStatsManager::REASON_DAILY_REWARD)) return {ITEM_TYPE_REWARD, "Daily"};
    if (hasWord(reason, KXGEStatsManager::REASON_MATCH_WIN)) return {ITEM_TYPE_GAME, winOf(itemInfo)};
    if (hasWord(reason, KXGEStatsManager::REASON_BUY_INAPP)) return {ITEM_TYPE_PURCHASE, idOf(itemInfo)};
    if (hasWord(reason, KXGEStatsManager::REASON_SELL_HERO)) return {ITEM_TYPE_SELL, idOf(itemInfo)};
    if (!hasWord(reason, KXGEStatsManager::REASON_PACKET)) return {};
    // Of the hub's reports that get here only addCharacter() sends a heroId. A unit from a packet
    // is thus filed under its own id, while coins and items are filed under the id of the pack or
    // packet.
    const std::string& hero = data["heroId"].text();
    return hero.empty() ? Item{ITEM_TYPE_PACK, idOf(itemInfo)} : Item{ITEM_TYPE_PURCHASE, hero};
}

// Tries the known kinds one after another, as itemInfo may hold any of them. A new kind must be
// added here, or reports that take their id from it are dropped for want of one.
std::string KXGEGameAnalitycsV2::idOf(const Value& itemInfo) {
    if (const auto unit = itemInfo.object<KXGEHeroVO>()) return unit->templateID();
    if (const auto unit = itemInfo.object<KXGEHeroTemplate>()) return unit->id;
    if (const auto card = itemInfo.object<KXGEPendingHeroVO>()) return card->heroTemplateID();
    if (const auto pack = itemInfo.object<KXGEPackTemplate>()) return pack->id;
    if (const auto packet = itemInfo.object<KXGEPacketVO>()) return packet->itemTemplateId;
    if (const auto product = itemInfo.object<KXGEInAppTemplate>()) return product->id;
    return {};
}

std::string KXGEGameAnalitycsV2::winOf(const Value& itemInfo) {
    const auto reward = itemInfo.object<KXGERewardsVO>();
    if (!reward) return {};
    // The first completion is "Complete" and repeats are told apart by their number: the third is
    // "Farm_3".
    return reward->info.numCompleted == 1 ? "Complete" : "Farm_" + std::to_string(reward->info.numCompleted);
}

void KXGEGameAnalitycsV2::addResourceEventWithFlowSink(const std::string& currency, int num,
                                                       const Value& data) {
    const auto [type, id] = getItemDataForResourceEventWithFlowSink(data, currency);
    // Both parts are required; this one test is what turns the empty results of the sorting into
    // silence.
    if (!type.empty() && !id.empty())
        _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSink, currency, num, type, id);
}

void KXGEGameAnalitycsV2::addResourceEventWithFlowSource(const std::string& currency, int num,
                                                         const Value& data) {
    const auto [type, id] = getItemDataForResourceEventWithFlowSource(data, currency);
    if (!type.empty() && !id.empty())
        _relay->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSource, currency, num, type, id);
}

void KXGEGameAnalitycsV2::addProgressionEvent(const std::string& progressionStatus,
                                              const std::string& progression01) {
    // Takes both progress counts from the save game at the moment of the call. With 12 and 3 the
    // path becomes name, "Completed_00012", "Events_00003".
    if (const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame)
        addProgressionEventWithProgression(progressionStatus, progression01, {},
                                           savegame->getCampaignProgression(),
                                           savegame->getEventsProgression());
}

void KXGEGameAnalitycsV2::addProgressionEventWithProgression(const std::string& progressionStatus,
                                                             const std::string& progression01,
                                                             std::optional<double> score,
                                                             int campaignProgress, int eventsProgress) {
    // Checked before _started is touched, so a start that can't be sent isn't remembered as sent.
    if (!getModel<KXGESavegameModel>()->currentSaveGame) return;
    const bool isStart = progressionStatus == Relay::GAProgressionStatusStart;
    // insert() tells whether the name is new. A second start is dropped while the first is open; a
    // completion or failure is always sent and frees the name for the next start.
    if (isStart && !_started.insert(progression01).second) return;
    if (!isStart) _started.erase(progression01);
    _relay->addProgressionEventWithProgressionStatus(progressionStatus, progression01,
                                                     padded("Completed_", campaignProgress),
                                                     padded("Events_", eventsProgress), score);
}
