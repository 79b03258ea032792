#pragma once

#include "engine/models/KXGEStartMessageInfo.h"
#include "engine/models/achievements/KXGEAchievement.h"
#include "engine/models/templates/KXGEPoweredHeroTemplate.h"
#include "engine/registry/KXGEModelContainerKeys.h"

/// What belongs neither to the player nor to one screen: the game-wide values of the data, the current
/// selections, and what screens hand on to each other.
class KXGEGlobalModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GLOBAL_MODEL;
    static constexpr double HP_LOW_LIMIT_DEFAULT = 100;

    Dictionary<double> damageFactors; // by the number of gems matched; a missing one is 1
    double healthIncreasePerSecond = std::numeric_limits<double>::quiet_NaN();
    double healthLowLimitWarning = HP_LOW_LIMIT_DEFAULT;
    std::vector<KXGEStartMessageInfoPtr> startMessages;
    Dictionary<KXGEAchievementPtr> achievements;
    std::string gameMode; // a KXGEGameMode, after an unfinished match was found

    /// Absent when there is none.
    const Value& getExtraParam(std::string_view key) const { return _extraParams[key]; }
    void setExtraParam(std::string_view key, Value value) { _extraParams.set(key, std::move(value)); }
    void setExtraParams(const Table& values) {
        for (const auto& [key, value] : values)
            setExtraParam(key, value);
    }
    /// True for a stored null too.
    bool hasExtraParam(std::string_view key) const { return _extraParams.has(key); }
    /// False when there was none, or a null.
    bool removeExtraParam(std::string_view key);

    // The engine's selections. Each gives false and changes nothing for what is unknown or not open to the
    // player yet, unless it is forced. A campaign takes act and chapter back, an act the chapter.
    bool setSelectedCampaignID(const std::string& id, bool forceSelection = false);
    bool setSelectedActID(const std::string& id, bool forceSelection = false);
    bool setSelectedChapterID(const std::string& id, bool forceSelection = false);
    bool setSelectedPVPEventId(const std::string& id, bool forceSelection = false);
    bool setSelectedCampaignEventId(const std::string& id, bool forceSelection = false);
    const std::string& selectedCampaignID() const { return _selectedCampaignID; }
    const std::string& selectedActID() const { return _selectedActID; }
    const std::string& selectedChapterID() const { return _selectedChapterID; }
    const std::string& selectedEventID() const { return _selectedEventID; }

    /// Those whom the selected event boosts or, without one, the selected chapter.
    std::vector<KXGEPoweredHeroTemplatePtr> poweredHeroes() const;
    double poweredFactorByHeroKey(std::string_view heroKey) const;

    // Messages that this device has shown, in any run of the program
    bool hasDisplayedMessage(const std::string& id) const;
    void setDisplayedMessage(const std::string& id);

private:
    bool isActOpen(const std::string& id) const;
    bool isChapterOpen(const std::string& id) const;

    Table _extraParams;
    std::string _selectedCampaignID, _selectedActID, _selectedChapterID, _selectedEventID;
};
