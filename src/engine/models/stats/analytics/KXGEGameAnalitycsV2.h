#pragma once

#include "engine/models/stats/KXGEBaseStatHandler.h"
#include "engine/models/stats/analytics/GameAnalyticsRelay.h"

#include <set>

/// Tells game analytics how far players come, and what they gain and spend. The game adds its own currencies,
/// items and reports.
class KXGEGameAnalitycsV2 : public KXGEBaseStatHandler {
public:
    KXGEGameAnalitycsV2(std::string secretKey, std::string gameKey)
        : _secretKey(std::move(secretKey)), _gameKey(std::move(gameKey)) {}

protected:
    using Names = GameAnalyticsRelay::Names;

    static constexpr auto PROGRESSION_MENU_LEVEL = "Menu";
    static constexpr auto PROGRESSION_EVENT = "Event_";

    static constexpr auto CURRENCY_BASIC_COINS = "mainCurrency";
    static constexpr auto CURRENCY_PREMIUM_COINS = "secondCurrency";
    static constexpr auto CURRENCY_HEAL_CHARACTER = "healCharacter";
    static constexpr auto CURRENCY_CHARACTER = "Character";
    static constexpr auto CURRENCY_POWERUP = "PowerUp";
    static constexpr auto CURRENCY_POINTS = "Point";

    static constexpr auto ITEM_TYPE_PACK = "Pack";
    static constexpr auto ITEM_TYPE_UPGRADE = "Upgrade";
    static constexpr auto ITEM_TYPE_USE = "Use";
    static constexpr auto ITEM_TYPE_REWARD = "Reward";
    static constexpr auto ITEM_TYPE_GAME = "Game";
    static constexpr auto ITEM_TYPE_PURCHASE = "Purchase";
    static constexpr auto ITEM_TYPE_SELL = "Sell";
    static constexpr auto ITEM_TYPE_SLOT = "Slot";

    /// What a currency was spent on or came from. One without a type or an id isn't reported.
    struct Item {
        std::string itemType, itemId;
    };

    void init() override;
    void initializeListeners() override;

    // What the service is told before anything else
    virtual Names getCustomDimensions01() const { return {}; }
    virtual Names getCustomDimensions02() const { return {}; }
    virtual Names getCustomDimensions03() const { return {}; }
    virtual Names getAvailableResourceCurrencies() const { return {}; }
    virtual Names getAvailableResourceItemTypes() const { return {}; }

    // How a report is read
    /// The currency that an item counts as; none for one that isn't reported.
    virtual std::string getCurrencyByData(const Value& data) const;
    virtual Item getItemDataForResourceEventWithFlowSink(const Value& data,
                                                         const std::string& currency) const;
    virtual Item getItemDataForResourceEventWithFlowSource(const Value& data,
                                                           const std::string& currency) const;
    /// Of the unit, pack, product or template that a report is about.
    static std::string idOf(const Value& itemInfo);
    /// "Complete" for a first win, "Farm_3" for the third.
    static std::string winOf(const Value& itemInfo);

    virtual void onScreenEvent(KXGEStatsScreenEvent& event);
    virtual void onStartGame(Event& event);
    virtual void onEndGame(Event& event);
    virtual void onAddCharacter(Event& event);
    virtual void onSellHero(Event& event);
    virtual void onPurchaseEvent(KXGEStatsPurchaseEvent& event);

    void addDesignEvent(const std::string& eventId, double value = 0) {
        _relay->addDesignEventWithEventId(eventId, value);
    }
    void addResourceEventWithFlowSink(const std::string& currency, int num, const Value& data);
    void addResourceEventWithFlowSource(const std::string& currency, int num, const Value& data);
    /// Nothing before the log-in. A second start of what has started already isn't reported.
    void addProgressionEvent(const std::string& progressionStatus, const std::string& progression01);
    void addProgressionEventWithProgression(const std::string& progressionStatus,
                                            const std::string& progression01, std::optional<double> score,
                                            int campaignProgress, int eventsProgress);
    const std::shared_ptr<GameAnalyticsRelay>& relay() const { return _relay; }

private:
    void listenToCoins(const char* type, const char* currency, bool isSpent);
    void onItem(const Value& data, bool isUsed);
    void onStartApp(const Value& data);
    void onError(KXGEStatsErrorEvent& event);

    std::string _secretKey, _gameKey;
    std::shared_ptr<GameAnalyticsRelay> _relay;
    std::set<std::string> _started; // progressions that haven't ended since
};
