#pragma once

#include "game/base/Screen.h"

/// Leads from the choice of the player's side into its battle: in a campaign through the cut-scenes.
ScreenBundleMVCPtr battleBundle(const std::string& gameScreenId);

/// What the screens before a battle have in common: the gates through which the player goes into it.
class FightControler : public BaseScreenControler {
public:
    FightControler();

protected:
    struct Engagement {
        int gameType; // one of GlobalConstants::GAME_TYPE_…
        GameManager::Units team, rivals;
        KXGEChapterTemplatePtr chapter; // whose rivals may be too strong; none: nobody is warned
        Rule save;                      // of the team, on this device
        std::function<void()> leadOn;
    };
    /// Each gate that fails tells why, and ends it.
    void engage(Engagement engagement);
};
