#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/lookups.h"

/// An act of a campaign, and how far the player has come in it.
class ActModel : public ScreenModelMVC {
public:
    std::string idCampaignSelected, idActSelected;

    // What the player is asked on arrival. At most one of them, until it was answered.
    bool showActCompleted = false;
    bool showCampaignUnlocked = false;
    // Their keys among what the player was told
    static constexpr auto CAMPAIGN_UNLOCKED = "act_completed";
    std::string actCompletedKey() const { return "act_completed_" + idActSelected; }

    KXGEActTemplatePtr actTemplate() const {
        return templates().getActById(idCampaignSelected, idActSelected);
    }
    /// None before the first win.
    KXGEActProgressVOPtr actProgress() const {
        return saveGame().getActProgressbyId(idCampaignSelected, idActSelected);
    }
    /// None after the last act, and before the first win in the campaign.
    KXGEActTemplatePtr nextAct() const;

    /// Finds out what the player has achieved since the last time.
    void checkCompletion();

protected:
    void init() override;

private:
    void selectAct();
    bool isFurthestActWon() const;
};
