/*
 * Translates the game's statistics events into reports for the analytics relay. Listeners set up
 * at the start turn battles, stories and visited screens into design and progression events, while
 * the overridden getters tell the base class under which currency and item type a gain or an
 * expense is booked. Two custom dimensions describe the player: the first by spending, the second
 * by generations. Progression alternates between the menus and a battle, so the handlers for start
 * and end of a battle must keep their order of calls.
 */
#include "game/rules/analytics/GameAnalyticsV2.h"

#include "engine/utils/KXGETutorialManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/analytics/describeUnits.h"
#include "game/rules/lookups.h"
#include "platform/runtime/Store.h"

using namespace GlobalConstants;
using Relay = GameAnalyticsRelay;

namespace {

constexpr auto IS_STARTED = "startApp"; // once on this device

/// What a player has spent at least, in either currency.
struct Spender {
    const char* type;
    double premium, basic;
};
// Sorted from the highest limits down, because onCoinsSpent takes the first entry that fits. In
// the opposite order every big spender would be a "MediumSpender".
constexpr Spender SPENDERS[] = {
    {"HighSpender", 2000, 100'000}, {"BigSpender", 1000, 50'000}, {"MediumSpender", 100, 10'000}};

/// Screens whose visits are counted. Some name what they show.
struct Visit {
    const char* screen;
    const char* event;
    const char* parameter = nullptr;
};
// An event that ends in a colon is completed with the text of the named parameter; the others are
// sent as they are.
constexpr Visit VISITS[] = {
    {ScreensIds::STORE, "Navigation:Store:IAP"},
    {ScreensIds::PACK_STORE_NAVIGATOR, "Navigation:Store:Packs"},
    {ScreensIds::VERSUS, "Navigation:Versus:", VERSUS_ID},
    {ScreensIds::VERSUS_LIST, "Navigation:Versus:List"},
    {ScreensIds::RANKING, "Navigation:Versus:Ranking:", GP_ID_EVENT_SELECTED},
    {ScreensIds::REWARDS, "Navigation:Versus:Rewards:", GP_ID_EVENT_SELECTED},
};
// Showing one of these starts the progression of the menus. VERSUS is also among the visits, so it
// causes two reports.
const std::vector<std::string> MENUS{ScreensIds::MAIN_MENU, ScreensIds::ACT, ScreensIds::VERSUS};

bool hasWord(const Value& data, std::string_view word) {
    // The word may be just a part of the reason, so the order in which callers test several words
    // matters.
    return data["reason"].text().find(word) != std::string::npos;
}

/// The first item of the pack that a report is about; none for anything else.
std::string firstItemOf(const Value& data) {
    const auto pack = data["itemInfo"].object<KXGEPackTemplate>();
    // An empty pack has to be ruled out here, before front() is called on its items.
    const bool isBought = pack && hasWord(data, StatsManager::REASON_BUY_PACK) && !pack->items.empty();
    return isBought && pack->items.front()->item ? pack->items.front()->item->id : "";
}
bool isSlot(const std::string& item) {
    return item == ITEM_HERO_SLOT_KEY || item == ITEM_SHIP_SLOT_KEY;
}
bool isKit(const std::string& item) {
    return item == ITEM_HEAL_HERO_KEY || item == ITEM_HEAL_SHIP_KEY;
}

bool isOfCampaign(const GameRecord& game) {
    return game.gameMode == GAME_MODE_CAMPAIGN;
}

/// "vey-1-3_Starship"
std::string progressionOf(const GameRecord& game) {
    constexpr const char* TYPES[] = {"Character", "Starship", "Diplomacy"};
    // The type comes from the battle selected in the global model, not from the record. The
    // conversion to an unsigned number turns a negative type into a huge one, so the single upper
    // check below catches both ends and falls back to "Starship".
    const auto type = std::size_t(globalModel().selectedBattle().type);
    return (isOfCampaign(game) ? game.idChapterSelected : game.idEventSelected) + "_" +
           (type < std::size(TYPES) ? TYPES[type] : TYPES[GAME_TYPE_STARSHIP]);
}

/// From the fifth time on it is all the same.
std::string countOf(const Value& data) {
    constexpr int MOST = 4;
    const int count = toInteger(data["numCompleted"]);
    // Counts up to 4 are sent as they are, and 5 or more become "0": 4 gives "4", 7 gives "0".
    return std::to_string(count > MOST ? 0 : count);
}

/// The generations that the player has, the first one first.
std::string generationsPlayed() {
    const bool isVey = saveGame().gameClientData().seletedGenerationOnStart == CAMPAING_TYPE_VEY;
    // While a generation is locked the player has only the one chosen at the start; otherwise both
    // are named, so a start with VEY gives "VEY_ZOR".
    if (saveGame().gameClientData().generationLocked) return isVey ? "VEY" : "ZOR";
    return isVey ? "VEY_ZOR" : "ZOR_VEY";
}

}

// The values must be declared before use, so this list has to cover every type in SPENDERS and the
// two fallbacks in onCoinsSpent.
GameAnalyticsV2::Names GameAnalyticsV2::getCustomDimensions01() const {
    return {"Tutorial", "Spender", "MediumSpender", "BigSpender", "HighSpender"};
}

// Holds each result of generationsPlayed, alone and with the "_Events" that onGameEnd appends. A
// new combination there needs an entry here.
GameAnalyticsV2::Names GameAnalyticsV2::getCustomDimensions02() const {
    return {"VEY",     "ZOR",     "VEY_Events",     "ZOR_Events",
            "VEY_ZOR", "ZOR_VEY", "VEY_ZOR_Events", "ZOR_VEY_Events"};
}

// Resource events are accepted only for declared currencies, so whatever getCurrencyByData can
// return, apart from the empty text, must be listed.
GameAnalyticsV2::Names GameAnalyticsV2::getAvailableResourceCurrencies() const {
    return {CURRENCY_HEAL_SHIP,   CURRENCY_SHIP,      CURRENCY_WEAPON,
            CURRENCY_BASIC_COINS, CURRENCY_CHARACTER, CURRENCY_HEAL_CHARACTER,
            CURRENCY_POINTS,      CURRENCY_POWERUP,   CURRENCY_PREMIUM_COINS};
}

// The same holds for item types: those returned by the two getItemData methods below belong in
// this list.
GameAnalyticsV2::Names GameAnalyticsV2::getAvailableResourceItemTypes() const {
    return {ITEM_TYPE_GAME,    ITEM_TYPE_PACK, ITEM_TYPE_PURCHASE, ITEM_TYPE_REWARD, ITEM_TYPE_SELL,
            ITEM_TYPE_UPGRADE, ITEM_TYPE_USE,  ITEM_TYPE_SLOT,     ITEM_TYPE_HEALTH};
}

void GameAnalyticsV2::initializeListeners() {
    KXGEGameAnalitycsV2::initializeListeners();
    on(KXGEStatsEvent::START_APP, [this](const Value&) { reportInstall(); });
    on(StatsEvent::GAME_START, [this](const Value& data) { onGameStart(data); });
    on(StatsEvent::GAME_END, [this](const Value& data) { onGameEnd(data); });
    on(StatsEvent::SCREEN_SHOWN, [this](const Value& data) { onScreenShown(data); });
    on(StatsEvent::GENERATION_UNLOCKED, [this](const Value&) {
        const std::string& first = saveGame().gameClientData().seletedGenerationOnStart;
        // The generation chosen first leads the name. Without a choice the dimension is left
        // alone.
        if (!first.empty()) relay()->setCustomDimension02(first == CAMPAING_TYPE_VEY ? "VEY_ZOR" : "ZOR_VEY");
    });

    on(StatsEvent::STORY_SELECT,
       [this](const Value& data) { addDesignEvent("Story_select:" + data["generation"].text()); });
    on(StatsEvent::STORY_START, [this](const Value& data) {
        addDesignEvent("Story:" + data["dialogKey"].text() + ":Start:" + data["chapterId"].text());
    });
    on(StatsEvent::STORY_END, [this](const Value& data) {
        // A skipped story and one read to its end are different events; both carry the time as
        // their value.
        const std::string end = data["skip"].boolean() ? ":End:Skip:" : ":End:Continue:";
        addDesignEvent("Story:" + data["dialogKey"].text() + end + data["chapterId"].text(),
                       toNumber(data["time"]));
    });
    on(StatsEvent::RATE_APP,
       [this](const Value& data) { addDesignEvent("rate_app:" + data["status"].text()); });
    on(StatsEvent::DAILY_REWARD, [this](const Value& data) {
        addDesignEvent("Navigator:DailyReward");
        addDesignEvent("DailyReward:" + toText(data["day"]) + ":" + data["rewardId"].text());
    });

    on(StatsEvent::ADD_SHIP,
       [this](const Value& data) { addResourceEventWithFlowSource(CURRENCY_SHIP, 1, data); });
    on(StatsEvent::ADD_ITEM_SHIP, [this](const Value& data) {
        // Fitting an item to a ship uses it up, so one weapon is booked as spent.
        relay()->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSink, CURRENCY_WEAPON, 1,
                                              ITEM_TYPE_USE, data["itemId"].text());
    });
    // Both currencies share a handler, because it looks at the totals of both anyway.
    for (const char* type : {KXGEStatsEvent::USE_HARD_COIN, KXGEStatsEvent::USE_SOFT_COIN})
        on(type, [this](const Value&) { onCoinsSpent(); });
}

void GameAnalyticsV2::reportInstall() {
    const auto store = runtime::Store::open("GameAnalytics.store");
    // The mark is tested before it is set below, so only the first start on a device gets in here,
    // and only on Android.
    if (!store->has(IS_STARTED) && KXGEPlatformUtils::isAndroid()) {
        _device->addEventListener("deviceInformation", this, [this](Event& event) {
            const Value& phone = event.data;
            const std::string name =
                join({phone["brand"].text(), phone["model"].text(), phone["systemVersion"].text()}, "_");
            // The parts are joined by underscores and then lose their spaces: model "X 10" appears
            // as "X10".
            addDesignEvent("Install:" + replaced(name, " ", ""), 1);
        });
        // Asked for only after the listener is in place, so that the answer can't be missed.
        _device->readProperties();
    }
    // Set on every platform and without waiting for the device's answer.
    store->set(IS_STARTED, 1);
    store->flush();
}

void GameAnalyticsV2::onGameStart(const Value& data) {
    // Closes the progression of the menus before that of the battle begins; onGameEnd does the
    // reverse.
    addProgressionEvent(Relay::GAProgressionStatusComplete, PROGRESSION_MENU_LEVEL);
    addProgressionEvent(Relay::GAProgressionStatusStart,
                        progressionOf(*data["gameModel"].object<GameRecord>()));
    addDesignEvent("Start_puzzle:" + data["gameType"].text() + ":" + countOf(data));
}

void GameAnalyticsV2::onGameEnd(const Value& data) {
    const GameRecord& game = *data["gameModel"].object<GameRecord>();
    // Only an explicit true is a win, and a win takes precedence over a forced end. A battle that
    // was forced to end without one is an exit, any other a defeat.
    const bool hasWon = game.hasWon == true;
    const std::string end = hasWon ? "Win_puzzle:" : game.forced ? "Exit_puzzle:" : "Lose_puzzle:";
    addDesignEvent(end + countOf(data) + ":" + describeUnits(game), game.secondsPlayed);

    // The save game knows of the win already; the battle was fought before it.
    int campaign = saveGame().getCampaignProgression(), events = saveGame().getEventsProgression();
    // Only the counter of the mode just won goes back: a campaign win with progressions 7 and 3 is
    // reported with 6 and 3, a defeat with 7 and 3.
    if (hasWon) --(isOfCampaign(game) ? campaign : events);
    // Set before the progression event, so that a battle of an event is counted under the matching
    // dimension.
    if (!isOfCampaign(game)) relay()->setCustomDimension02(generationsPlayed() + "_Events");
    addProgressionEventWithProgression(hasWon ? Relay::GAProgressionStatusComplete
                                              : Relay::GAProgressionStatusFail,
                                       progressionOf(game), game.turnUserCounter, campaign, events);
    // The player is back in the menus, whose progression the next onGameStart completes.
    addProgressionEvent(Relay::GAProgressionStatusStart, PROGRESSION_MENU_LEVEL);
}

void GameAnalyticsV2::onScreenShown(const Value& data) {
    const std::string& id = data["id"].text();
    for (const auto& [screen, event, parameter] : VISITS)
        if (id == screen) addDesignEvent(event + (parameter ? data["extraParams"][parameter].text() : ""));
    if (contains(MENUS, id)) addProgressionEvent(Relay::GAProgressionStatusStart, PROGRESSION_MENU_LEVEL);
}

/// The totals don't hold the present purchase yet.
void GameAnalyticsV2::onCoinsSpent() {
    // Without a save game there are no totals to judge by.
    if (!hasSaveGame()) return;
    const ClientDataVO& player = saveGame().gameClientData();
    const auto type = std::ranges::find_if(SPENDERS, [&](const Spender& spender) {
        // Either currency is enough. With 100 premium and 60,000 basic coins spent, "HighSpender"
        // fails on both limits, but "BigSpender" fits by its 50,000 basic coins.
        return player.totalSpentHardCoin >= spender.premium || player.totalSpentSoftCoin >= spender.basic;
    });
    // Matters only below the lowest limits, where it separates a "Spender" from someone still in
    // the tutorial.
    const bool isTaught = getModel<KXGETutorialManager>()->isEndedSynchronousTutorial();
    relay()->setCustomDimension01(type != std::end(SPENDERS) ? type->type
                                  : isTaught                 ? "Spender"
                                                             : "Tutorial");
}

void GameAnalyticsV2::onSellHero(Event& event) {
    const std::string& id = event.data["heroId"].text();
    if (id.empty()) return;
    // An id that isn't found among the ships is booked as a character.
    const bool isShip = templates().getShipTemplateById(id) != nullptr;
    relay()->addResourceEventWithFlowType(Relay::GAResourceFlowTypeSink,
                                          isShip ? CURRENCY_SHIP : CURRENCY_CHARACTER, 1, ITEM_TYPE_SELL, id);
}

std::string GameAnalyticsV2::getCurrencyByData(const Value& data) const {
    const std::string& item = data["itemId"].text();
    // A slot has no currency of its own, which the empty text tells the caller. Whatever is
    // neither a slot nor a kit counts as a weapon.
    if (isSlot(item)) return {};
    if (item == ITEM_HEAL_SHIP_KEY) return CURRENCY_HEAL_SHIP;
    return item == ITEM_HEAL_HERO_KEY ? CURRENCY_HEAL_CHARACTER : CURRENCY_WEAPON;
}

// Upgrades are tested first, then what a bought pack begins with; everything else is left to the
// base class. For a pack of healing kits the currency decides: the kits themselves are booked as
// "use", the coins paid for them as "health".
GameAnalyticsV2::Item
GameAnalyticsV2::getItemDataForResourceEventWithFlowSink(const Value& data,
                                                         const std::string& currency) const {
    const std::string id = idOf(data["itemInfo"]), bought = firstItemOf(data);
    if (hasWord(data, StatsManager::REASON_LEVELUP_SHIP) || hasWord(data, StatsManager::REASON_UPGRADE_SHIP))
        return {ITEM_TYPE_UPGRADE, id};
    if (isSlot(bought)) return {ITEM_TYPE_SLOT, id};
    if (isKit(bought)) {
        const bool isKitUsed = currency == CURRENCY_HEAL_SHIP || currency == CURRENCY_HEAL_CHARACTER;
        return {isKitUsed ? ITEM_TYPE_USE : ITEM_TYPE_HEALTH, id};
    }
    return KXGEGameAnalitycsV2::getItemDataForResourceEventWithFlowSink(data, currency);
}

GameAnalyticsV2::Item
GameAnalyticsV2::getItemDataForResourceEventWithFlowSource(const Value& data,
                                                           const std::string& currency) const {
    const Value& itemInfo = data["itemInfo"];
    // Both managers have a reason of this name, and either one marks a daily reward. It is booked
    // as "Daily_VEY" or "Daily_ZOR" while a generation is locked, else as "Daily_Combined".
    if (hasWord(data, KXGEStatsManager::REASON_DAILY_REWARD) ||
        hasWord(data, StatsManager::REASON_DAILY_REWARD))
        return {ITEM_TYPE_REWARD,
                "Daily_" + (saveGame().gameClientData().generationLocked ? generationsPlayed() : "Combined")};
    if (hasWord(data, StatsManager::REASON_WIN)) return {ITEM_TYPE_GAME, winOf(itemInfo)};
    if (isKit(firstItemOf(data))) {
        // Mirrors the method for expenses: kits that come in are a purchase, while any other
        // currency from such a pack is booked under health.
        const bool isKitBought = currency == CURRENCY_HEAL_SHIP || currency == CURRENCY_HEAL_CHARACTER;
        return {isKitBought ? ITEM_TYPE_PURCHASE : ITEM_TYPE_HEALTH, idOf(itemInfo)};
    }
    return KXGEGameAnalitycsV2::getItemDataForResourceEventWithFlowSource(data, currency);
}
