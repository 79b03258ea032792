/*
 * Names the reports that pass through the hub and gives some of them classes with typed members.
 * Listeners register for a type text; those of the plain reports read a table, while the others
 * cast the event to its class. Most classes set their type themselves, but KXGEStatsSavegameEvent
 * takes it from whoever makes it.
 */
#pragma once

#include "engine/models/save/KXGESaveGameVO.h"
#include "engine/models/templates/KXGEInAppTemplate.h"
#include "engine/models/templates/KXGEPackTemplate.h"

/// Types of the reports whose data is a table; KXGEStatsManager tells what each holds.
namespace KXGEStatsEvent {

// Use the constants and not the texts, which need not follow their names: SETTINGS, for one, is
// "KXGEEventOptions".
inline constexpr auto START_APP = "KXGEEventStartApp";
inline constexpr auto ADD_CHARACTER = "KXGEEventAddCharacter";
inline constexpr auto LEVEL_UP_CHARACTER = "KXGEEventLevelUpCharacter";
inline constexpr auto UPGRADE_CHARACTER = "KXGEEventUpgradeCharacter";
inline constexpr auto UPGRADE_POWER_CHARACTER = "KXGEEventUpgradePowerCharacter";
inline constexpr auto START_TUTORIAL = "KXGEEventStarTutorial";
inline constexpr auto END_TUTORIAL = "KXGEEventEndTutorial";
inline constexpr auto SHOW_STORY_SCENE = "KXGEEventShowStoryScene";
inline constexpr auto END_STORY = "KXGEEventEndStory";
inline constexpr auto VISTIT_STORE = "KXGEEventStore";
inline constexpr auto BUY_INAPP = "KXGEEventBuy"; // data: the save game itself
inline constexpr auto SETTINGS = "KXGEEventOptions";
inline constexpr auto START_MATCH = "KXGEEventStarGame";
// Versus matches have their own types for start and end, so a handler for both kinds of match
// registers for both.
inline constexpr auto START_MATCH_PVP_EVENT = "KXGEEventStarGamePVPEvent";
inline constexpr auto END_MATCH = "KXGEEventEndGame";
inline constexpr auto END_MATCH_PVP_EVENT = "KXGEEventEndGamePVPEvent";
inline constexpr auto USE_ITEM = "KXGEEventUseItem";
inline constexpr auto RECEIVE_ITEM = "KXGEEventReceiveItem";
// Currency and direction are told by the type, so KXGEClientDataStats can tie each of these four
// to one total and add up "coins" without a sign.
inline constexpr auto USE_HARD_COIN = "KXGEEventUseHardCoin";
inline constexpr auto RECEIVE_HARD_COIN = "KXGEEventReceiveHardCoin";
inline constexpr auto USE_SOFT_COIN = "KXGEEventUseSoftCoin";
inline constexpr auto RECEIVE_SOFT_COIN = "KXGEEventReceiveSoftCoin";
inline constexpr auto SEND_TO_BACKGROUND = "KXGEEventSendToBackground";
inline constexpr auto START_PAUSE = "KXGEEventStartPause";
inline constexpr auto END_PAUSE = "KXGEEventEndPause";
inline constexpr auto POWER_CHARGED = "KXGEPowerCharged";
inline constexpr auto POWER_LAUNCHED = "KXGEPowerLaunched";
inline constexpr auto POINTS_EARNED_IN_EVENT = "KXGEPointsEarnedInEvent";
inline constexpr auto SELL_HERO = "KXGESellHero";
inline constexpr auto DAILY_REWARD = "KXGEDailyReward";
inline constexpr auto ALTERNATIVE_ASSETS_REQUESTED = "KXGEAlternativeAssetRequested";

}

// Reports with a class of their own

struct KXGEStatsErrorEvent : Event {
    static constexpr auto STATS_ERROR_EVENT = "STATS_ERROR_EVENT";
    // The first argument is the kind of error, not the type of the event, which is the same for
    // all errors. Handlers tell them apart by errorType.
    KXGEStatsErrorEvent(std::string type_, std::string message)
        : Event(STATS_ERROR_EVENT), errorType(std::move(type_)), errorMessage(std::move(message)) {}
    std::string errorType, errorMessage;
};

struct KXGEStatsEvolveHeroEvent : Event {
    static constexpr auto STATS_EVOLVE_HERO_EVENT = "STATS_EVOLVE_HERO_EVENT";
    KXGEStatsEvolveHeroEvent(KXGEHeroVOPtr evolved, bool usedCard)
        : Event(STATS_EVOLVE_HERO_EVENT), hero(std::move(evolved)), fromEvolveCard(usedCard) {}
    // Shared and not copied: a handler that keeps the event sees later changes of the hero.
    KXGEHeroVOPtr hero;
    bool fromEvolveCard;
};

/// What only tells a moment of the save game: its first one, a log-in, a start.
struct KXGEStatsSavegameEvent : Event {
    static constexpr auto STATS_INSTALL_EVENT = "STATS_INSTALL";
    static constexpr auto STATS_START_GAME_EVENT = "STATS_START_GAME_EVENT";
    static constexpr auto STATS_USER_AUTHENTICATED_EVENT = "STATS_USER_AUTHENTICATED_EVENT";
    // The moment becomes the event's type, so it has to be one of the constants above or a
    // subclass's own.
    KXGEStatsSavegameEvent(const char* moment, KXGESaveGameVOPtr current)
        : Event(moment), savegame(std::move(current)) {}
    // A save replaces the model's current save game, so one kept beyond the report may no longer
    // be in force.
    KXGESaveGameVOPtr savegame;
};

// Carries the expired heroes in a list of its own, so handlers need not find them in the save
// game.
struct KXGEStatsPendingHeroesExpiredEvent : KXGEStatsSavegameEvent {
    static constexpr auto STATS_PENDING_HEROES_EVENT = "STATS_PENDING_HEROES_EVENT";
    KXGEStatsPendingHeroesExpiredEvent(std::vector<KXGEPendingHeroVOPtr> expired, KXGESaveGameVOPtr current)
        : KXGEStatsSavegameEvent(STATS_PENDING_HEROES_EVENT, std::move(current)),
          pendingHeroesExpired(std::move(expired)) {}
    std::vector<KXGEPendingHeroVOPtr> pendingHeroesExpired;
};

struct KXGEStatsPurchasePacketEvent : KXGEStatsSavegameEvent {
    static constexpr auto STATS_PURCHASE_PACKET_EVENT = "STATS_BUY_ITEM_EVENT";
    KXGEStatsPurchasePacketEvent(KXGEPackTemplatePtr pack, KXGESaveGameVOPtr current)
        : KXGEStatsSavegameEvent(STATS_PURCHASE_PACKET_EVENT, std::move(current)), item(std::move(pack)) {}
    KXGEPackTemplatePtr item;
};

// One type serves every step of a purchase, so a handler that counts sales must look for COMPLETE
// in the status first.
struct KXGEStatsPurchaseEvent : Event {
    static constexpr auto STATS_PURCHASE_EVENT = "StatsPurchaseEvent";
    static constexpr auto INIT = "INIT", COMPLETE = "COMPLETE", CANCELED = "CANCELED", ERROR = "ERROR";
    KXGEStatsPurchaseEvent(KXGEInAppTemplatePtr product, std::string purchaseStatus)
        : Event(STATS_PURCHASE_EVENT), inapp(std::move(product)), status(std::move(purchaseStatus)) {}
    KXGEInAppTemplatePtr inapp;
    std::string status;
};

struct KXGEStatsScreenEvent : Event {
    static constexpr auto STATS_SCREEN_EVENT = "STATS_SCREEN_EVENT";
    KXGEStatsScreenEvent(std::string id, std::string part, Value extraParams)
        : Event(STATS_SCREEN_EVENT), screenId(std::move(id)), section(std::move(part)),
          params(std::move(extraParams)) {}
    std::string screenId, section;
    // Left open in form, so that a screen can add its own details without a new class.
    Value params;
};
