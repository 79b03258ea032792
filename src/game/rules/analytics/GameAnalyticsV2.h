/*
 * Plugs the game's own events into the engine's analytics. The base class keeps the general flow
 * and asks the overridden getters for names and classifications, while the private handlers are
 * attached to events in initializeListeners and send their reports through the base class's relay.
 */
#pragma once

#include "engine/models/stats/analytics/KXGEGameAnalitycsV2.h"
#include "game/rules/GameRecord.h"
#include "platform/runtime/services/DeviceInformation.h"

/// Adds ships and weapons, battles, the ways through the game, and what kind of player it is.
class GameAnalyticsV2 : public KXGEGameAnalitycsV2 {
public:
    /// The "gameKey" and the "secretKey" of this platform.
    explicit GameAnalyticsV2(const Value& config)
        : KXGEGameAnalitycsV2(config["secretKey"].text(), config["gameKey"].text()) {}

protected:
    // These texts are sent as they stand. Each must also be returned by the list of available
    // currencies or item types, or its resource events won't be accepted.
    static constexpr auto CURRENCY_SHIP = "Ship";
    static constexpr auto CURRENCY_HEAL_SHIP = "healShip";
    static constexpr auto CURRENCY_WEAPON = "Weapon";
    static constexpr auto ITEM_TYPE_HEALTH = "Health";

    void initializeListeners() override;

    Names getCustomDimensions01() const override;
    Names getCustomDimensions02() const override;
    Names getAvailableResourceCurrencies() const override;
    Names getAvailableResourceItemTypes() const override;

    // Returns an empty text for slots, which have no currency.
    std::string getCurrencyByData(const Value& data) const override;
    // Both methods fall back on the base class for reasons that the game doesn't treat specially.
    Item getItemDataForResourceEventWithFlowSink(const Value& data,
                                                 const std::string& currency) const override;
    Item getItemDataForResourceEventWithFlowSource(const Value& data,
                                                   const std::string& currency) const override;
    void onSellHero(Event& event) override;

private:
    void reportInstall();
    void onGameStart(const Value& data);
    void onGameEnd(const Value& data);
    void onScreenShown(const Value& data);
    void onCoinsSpent();

    // Used by reportInstall to name the phone.
    std::shared_ptr<runtime::DeviceInformation> _device = runtime::service<runtime::DeviceInformation>();
};
