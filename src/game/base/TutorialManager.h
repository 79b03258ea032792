#pragma once

#include "engine/screens/ScreenBundleMVC.h"
#include "engine/screens/tutorial/KXGETutorialView.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/gui/tutorial/TutorialBounds.h"

#include <optional>

class BaseScreenView;

/// Where the guided first session goes next.
struct NextTutorialInfo {
    std::string screenId;
    bool historyEnabled = true;
    TablePtr extra; // parameters of the screen, or none
};

/// Leads a new player through the first session, and gives hints later on. A screen that has drawn itself
/// says who it is and what may stay bright; here it is decided whether a step is due, and which.
class TutorialManager : public KXGETutorialManager {
public:
    // Who asks for a step of the first session
    static constexpr int CALLED_BY_STARSHIP_GAME_CONTROLLER = 0;
    static constexpr int CALLED_BY_GAME_REWARDS = 1;
    static constexpr int CALLED_BY_STARDOCK = 2;
    static constexpr int CALLED_BY_DETAIL_SHIP_FEATURES = 3;
    static constexpr int CALLED_BY_DETAIL_SHIP_STATS = 4; // for a hint too
    static constexpr int CALLED_BY_MAIN_MENU = 6;
    static constexpr int CALLED_BY_STORYLINES = 7;
    static constexpr int CALLED_BY_ACT = 8;
    static constexpr int CALLED_BY_MISSION = 9;
    static constexpr int CALLED_BY_FIGHT_DIPLOMACY = 10;
    static constexpr int CALLED_BY_CHARACTER_GAME_CONTROLLER = 25;
    static constexpr int CALLED_BY_GAME_DIPLOMACY = 100;
    // Who asks for a hint
    static constexpr int CALLED_BY_DETAIL_CHARACTER_STATS = 11;
    static constexpr int CALLED_BY_STARSHIP_POWER_FILL = 50;
    static constexpr int CALLED_BY_CHARACTER_POWER_FILL = 51;
    static constexpr int CALLED_BY_CHARACTER_SELECT_RIVAL = 52;
    static constexpr int CALLED_BY_DETAIL_SHIP_COMPARTMENTS = 53;
    static constexpr int CALLED_BY_COUNTER_GEM_ADDED = 54;
    static constexpr int CALLED_BY_ATTACK_GEM_ADDED = 55;
    static constexpr int CALLED_BY_DEFENSE_GEM_ADDED = 56;
    static constexpr int CALLED_BY_LIFE_MODIFIER_GEM_ADDED = 57;
    static constexpr int CALLED_BY_ACT_AFTER_GETTING_PACK = 58;
    static constexpr int CALLED_BY_PACK_STORE = 59;

    /// The screen on which the game goes on after a start, with its battle prepared: the rewards that were
    /// not collected, or the first session's next one. None for the menu.
    std::optional<NextTutorialInfo> startScreen();
    /// Where the session goes on from the rewards, the stardock or a ship's powers; none when it doesn't. No
    /// id means another page of the same screen.
    std::optional<NextTutorialInfo> nextScreenId(int calledBy) const;
    /// Where a won battle of the session leads after its scenes; null after all others.
    ScreenBundleMVCPtr nextScreenTutoredAfterMatch(bool userWin = true) const;

    // Make a mission the next battle, with its rivals
    static void setFirstMissionData();
    static void setSecondMissionData();
    static void setMissionRivalsData(const std::string& campaignId, const std::string& actId,
                                     const std::string& chapterId);

    static bool isSecondMissionSelected();
    static bool firstMissionPlayed();
    static bool firstDiplomacyMissionPlayed();
    /// It is told from its start to its end, also when an earlier try was lost.
    bool isFirstTalk() const { return enabled && !firstDiplomacyMissionPlayed(); }
    /// The two scripted missions are behind the player. Until then screens hold features back.
    bool isEndedSynchronousTutorial() const override;
    bool isEndedModifierGemsTutorial() const;
    /// The first card of a ship waits to be added, and the stardock's step is about nothing else.
    bool isStardockStepDue() const;
    /// Also ends the group whose last step it is.
    void markTutorialAsFinished(const std::string& tutorialKey) override;

    // Both give the view of the step that shows as soon as the screen rests, to be moved on with
    // nextAction(), or null when none is due.
    /// The next step of the first session.
    KXGETutorialViewPtr showNextTutorial(int calledBy, BaseScreenView& view, TutorialBoundsPtr bounds = {});
    /// A hint that is given once, wherever its moment comes.
    KXGETutorialViewPtr showAsyncTutorial(int calledBy, BaseScreenView& view, TutorialBoundsPtr bounds = {});

private:
    std::optional<NextTutorialInfo> prepareNextStage();
    std::optional<NextTutorialInfo> shipDetailScreen();
    /// It will be shown again from its first step.
    void unmarkGroup(std::string_view groupKey);
    KXGETutorialViewPtr show(std::string_view key, BaseScreenView& view, TutorialBoundsPtr bounds) const;
};
