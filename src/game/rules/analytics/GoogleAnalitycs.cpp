/*
 * Turns the game's stats events into web-analytics hits. init() sets up the tracker and
 * initializeListeners() subscribes the handlers; both do nothing where the client isn't supported.
 * Most events are served by two tables, HITS for those whose texts are read from the event data
 * and MOMENTS for those with fixed words, and the others have handlers of their own. Purchases and
 * errors arrive as typed events through the stats manager instead of on().
 */
#include "game/rules/analytics/GoogleAnalitycs.h"

#include "game/rules/StatsManager.h"
#include "game/rules/analytics/describeUnits.h"

using namespace KXGEStatsEvent;
using namespace StatsEvent;

namespace {

/// A report whose data say it all: the names are those of the data.
struct Hit {
    // The category is sent as it stands, while action, label and value are names of data fields
    // that are looked up when the event fires.
    const char* type;
    const char* category;
    const char* action;
    const char* label = "";
    const char* value = "";
};
// For the USE_ITEM row, data with itemId "x", reason "gift" and amount 3 are sent as category
// "items_spend", action "x", label "gift" and value 3. The listeners keep references to these
// rows, so the table has to live as long as the program does.
constexpr Hit HITS[] = {
    {ADD_CHARACTER, "character_add", "heroId", "reason"},
    {LEVEL_UP_CHARACTER, "character_levelup", "heroId", "level"},
    {UPGRADE_CHARACTER, "character_upgrade", "heroId", "upgrade"},
    {UPGRADE_POWER_CHARACTER, "character_upgrade_power", "heroId", "powerId", "powerLevel"},
    {START_TUTORIAL, "tutorial_start", "tutorial", "step"},
    {SHOW_STORY_SCENE, "story", "dialogKey"},
    {END_STORY, "story_end", "dialogKey", "skip"},
    {VISTIT_STORE, "store", "store"},
    {SETTINGS, "options", "option", "state"},
    {USE_ITEM, "items_spend", "itemId", "reason", "amount"},
    {RECEIVE_ITEM, "items_entry", "itemId", "reason", "amount"},
    {USE_HARD_COIN, "gemas_spend", "reason", "good", "coins"},
    {RECEIVE_HARD_COIN, "gemas_entry", "reason", "coins"},
    {USE_SOFT_COIN, "monetization_spend", "reason", "good", "coins"},
    {RECEIVE_SOFT_COIN, "monetization_entry", "reason", "coins"},
    {ALTERNATIVE_ASSETS_REQUESTED, "alernative_asset_requested", "url"},
    {ADD_SHIP, "spaceship_add", "heroId", "reason"},
    {LEVEL_UP_SHIP, "spaceship_levelup", "heroId", "level"},
    {UPGRADE_SHIP, "spaceship_upgrade", "heroId"},
    {UPGRADE_POWER_SHIP, "spaceship_upgrade_power", "heroId", "powerId", "powerLevel"},
    {ADD_ITEM_SHIP, "spaceship_additem", "heroId", "itemId"},
    {STORY_SELECT, "story_select", "generation"},
    {RATE_APP, "rate_app", "status"},
};

/// A report that is told by a fixed word.
constexpr std::array<const char*, 3> MOMENTS[] = {
    {START_APP, "general", "start_app"},
    {START_PAUSE, "game", "enter_pause"},
    {END_PAUSE, "game", "exit_pause"},
    {TUTORIAL_END, "tutorial", "complete"},
};

std::string textOf(const Value& data, const char* name) {
    return fromValue<std::string>(data[name]);
}

}

void GoogleAnalitycs::init() {
    KXGEBaseStatHandler::init();
    // The flag sits on the client and not on this handler, so a second handler with the same
    // client makes no second tracker. Support is tested first, which leaves the flag alone on an
    // unsupported client.
    if (!_client->isSupported() || std::exchange(_client->hasTracker, true)) return;
    _client->createTracker(_trackingId);
    _client->sendScreenView("SessionStart");
}

void GoogleAnalitycs::initializeListeners() {
    if (!_client->isSupported()) return;
    for (const Hit& hit : HITS)
        on(hit.type, [this, &hit](const Value& data) {
            _client->sendEvent(hit.category, textOf(data, hit.action), textOf(data, hit.label),
                               toInteger(data[hit.value]));
        });
    // The two words are copied into the listener as pointers to literals, so it needs nothing of
    // the loop once that has ended.
    for (const auto& [type, category, action] : MOMENTS)
        on(type, [this, category = category, action = action](const Value&) {
            _client->sendEvent(category, action);
        });
    // The elapsed time goes out twice: as the integer value of the event and, unconverted, as an
    // extra.
    on(END_TUTORIAL, [this](const Value& data) {
        const Value& seconds = data["elapsedTime"];
        _client->sendEvent("tutorial_end", textOf(data, "tutorial"), textOf(data, "step"), toInteger(seconds),
                           {{"elapsedTime", seconds}});
    });
    on(SEND_TO_BACKGROUND, [this](const Value& data) {
        _client->sendEvent("general", "go_background", textOf(data, "currentScreen"));
    });
    on(SCREEN_SHOWN, [this](const Value& data) { _client->sendScreenView(data["id"].text()); });
    on(GAME_START, [this](const Value& data) { onGame(data, "game_start"); });
    on(GAME_END, [this](const Value& data) { onGame(data, "game_end"); });

    const auto hub = statsManager();
    hub->addEventListener(KXGEStatsPurchaseEvent::STATS_PURCHASE_EVENT, this, &GoogleAnalitycs::onPurchase);
    hub->addEventListener(KXGEStatsErrorEvent::STATS_ERROR_EVENT, this, &GoogleAnalitycs::onError);
}

// Serves both the start and the end of a game; the category tells them apart. The data must hold a
// GameRecord under "gameModel", as it is dereferenced at once.
void GoogleAnalitycs::onGame(const Value& data, const char* category) {
    const GameRecord& game = *data["gameModel"].object<GameRecord>();
    Table extras{{"gameType", data["gameType"]}, {"campaign", game.idCampaignSelected}};
    // The presence of a result, not the category, decides whether the outcome and the state of the
    // units are added.
    if (const Value& result = data["result"]; !result.isAbsent()) {
        extras.set("result", result);
        extras.set("heroCad", describeUnits(game));
    }
    _client->sendEvent(category, game.idActSelected, game.idChapterSelected, 0, extras);
}

void GoogleAnalitycs::onPurchase(KXGEStatsPurchaseEvent& event) {
    // Any other status of a purchase ends here, so neither the transaction nor its item is
    // reported before the purchase is complete.
    if (event.status != KXGEStatsPurchaseEvent::COMPLETE) return;
    const KXGEInAppTemplate& product = *event.inapp;
    _client->sendTransaction(product.id, "App Store", product.priceAprox);
    _client->sendItem(product.id, product.name, product.sku, product.priceAprox);
}

void GoogleAnalitycs::onError(KXGEStatsErrorEvent& event) {
    _client->sendException(event.errorMessage, false);
}
