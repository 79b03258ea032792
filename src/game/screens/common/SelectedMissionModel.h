#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/lookups.h"

/// What the screens around a battle know of it: the mission, or the versus event, that was selected.
class SelectedMissionModel : public ScreenModelMVC {
public:
    std::string idCampaignSelected, idActSelected, idChapterSelected;
    std::string generation;             // whose units fight, in lower case
    int chapterType = 0;                // one of GlobalConstants::GAME_TYPE_…
    int gameMode = 0;                   // one of GlobalConstants::GAME_MODE_…
    ChapterTemplatePtr chapterTemplate; // none in a versus event

    bool isVersus() const;
    /// How often the player has won the mission.
    int numCompleted() const;
    /// The mission keeps units of that template out.
    bool isExcluded(const std::string& templateId) const;

protected:
    void init() override;
};
