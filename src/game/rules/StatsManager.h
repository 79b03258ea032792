/*
 * Defines the game's own statistics on top of the engine's. Each method packs its arguments into a
 * table under fixed keys and passes it to report() with a type from StatsEvent. Ships have methods
 * of their own here, which the ship roster calls, while heroes use those inherited. Battles and
 * screens need data from other models and are therefore put together in the source file.
 */
#pragma once

#include "engine/models/stats/KXGEStatsManager.h"
#include "game/rules/GameRecord.h"

/// Types of the game's own reports.
namespace StatsEvent {

// These texts tell reports apart, so no two may be equal. They and the keys of the tables below
// are data for whoever receives the reports: renaming a constant is harmless, changing its text is
// not.
inline constexpr auto STORY_SELECT = "StorySelectEvent";
inline constexpr auto STORY_START = "StoryStartEvevent";
inline constexpr auto STORY_END = "StoryEndEvevent";
inline constexpr auto ADD_SHIP = "EventAddShip";
inline constexpr auto LEVEL_UP_SHIP = "EventLevelUpShip";
inline constexpr auto UPGRADE_SHIP = "EventUpgradeShip";
inline constexpr auto UPGRADE_POWER_SHIP = "EventUpgradePowerhip";
inline constexpr auto ADD_ITEM_SHIP = "EventAddItemShip";
inline constexpr auto GAME_START = "EventGameStart";
inline constexpr auto GAME_END = "EventGameEnd";
inline constexpr auto WIN_EVENT = "WinEvent";
inline constexpr auto SCREEN_SHOWN = "ScreenShown";
inline constexpr auto RATE_APP = "RateApp";
// The engine's own type under this name, so both names mean the same report.
inline constexpr auto DAILY_REWARD = KXGEStatsEvent::DAILY_REWARD;
inline constexpr auto TUTORIAL_END = "EventTutorialEnd"; // without data
inline constexpr auto GENERATION_UNLOCKED = "GenerationUnlocked";

}

/// Adds ships, stories, battles, screens and the rate-the-app prompt.
class StatsManager : public KXGEStatsManager {
public:
    // Values for the "reason" of a report, not types of one.
    static constexpr auto REASON_DAILY_REWARD = "daily";
    static constexpr auto REASON_UPGRADE_SHIP = "UpgradeShip";
    static constexpr auto REASON_LEVELUP_SHIP = "LevelUpShip";
    // Another name for the inherited constant, with the same text.
    static constexpr auto REASON_RECOVER_ENERGY = REASON_RECOVER_ENERY;
    static constexpr auto REASON_ADD_ITEM_TO_SHIP = "addItemShip";
    static constexpr auto REASON_WIN = "Win";
    static constexpr auto REASON_EVENT_VERSUS = "event_versus";

    void storySelect(const std::string& generation) {
        report(StatsEvent::STORY_SELECT, {{"generation", generation}});
    }
    void storyStart(const std::string& chapterId, const std::string& dialogKey) {
        report(StatsEvent::STORY_START, {{"chapterId", chapterId}, {"dialogKey", dialogKey}});
    }
    void storyEnd(const std::string& chapterId, const std::string& dialogKey, bool skip, double time) {
        report(StatsEvent::STORY_END,
               {{"chapterId", chapterId}, {"dialogKey", dialogKey}, {"time", time}, {"skip", skip}});
    }

    // The ship roster passes the source of the ship as itemInfo. The id is that of the template,
    // not of the single ship, and goes out as heroId as it does in the other ship reports.
    void addShip(const std::string& heroId, const std::string& reason, const Value& itemInfo) {
        report(StatsEvent::ADD_SHIP, {{"heroId", heroId}, {"reason", reason}, {"itemInfo", itemInfo}});
    }
    void levelUpShip(const std::string& heroId, double level) {
        report(StatsEvent::LEVEL_UP_SHIP, {{"heroId", heroId}, {"level", level}});
    }
    // The roster passes the new maximum level as upgrade, whereas levelUpShip() gets the level
    // reached.
    void upgradeShip(const std::string& heroId, double upgrade) {
        report(StatsEvent::UPGRADE_SHIP, {{"heroId", heroId}, {"upgrade", upgrade}});
    }
    void upgradePowerShip(const std::string& heroId, const std::string& powerId, double powerLevel) {
        report(StatsEvent::UPGRADE_POWER_SHIP,
               {{"heroId", heroId}, {"powerId", powerId}, {"powerLevel", powerLevel}});
    }
    void addItemShip(const std::string& heroId, const std::string& itemId, int value) {
        report(StatsEvent::ADD_ITEM_SHIP, {{"heroId", heroId}, {"itemId", itemId}, {"value", value}});
    }

    void startGame(const GameRecordPtr& game);
    /// A won battle of an event is reported a second time, with the points at stake.
    void endGame(const GameRecordPtr& game);
    void screenShown(const std::string& id, const Value& extraParams);
    // The state goes out under the key "status".
    void rateAppEvent(const std::string& state) { report(StatsEvent::RATE_APP, {{"status", state}}); }
};
