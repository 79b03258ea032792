#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"
#include "engine/utils/KXGETutorialManager.h"

#include <optional>

class BaseScreenView;

/// Where the guided first session goes next.
struct NextTutorialInfo {
    std::string screenId;
    bool historyEnabled = true;
    TablePtr extra; // parameters of the screen, or none
};

/// Also knows how far the player has come through the guided first missions.
class TutorialManager : public KXGETutorialManager {
public:
    /// The screen on which the session goes on after a start; none once it is over.
    std::optional<NextTutorialInfo> startScreen() const { return {}; }
    /// After a match (1), in the stardock (2) and on a ship's pages (3).
    std::optional<NextTutorialInfo> nextScreenId(int /*calledBy*/) const { return {}; }
    /// Makes a mission the next battle, with its rivals.
    static void setMissionRivalsData(const std::string& campaignId, const std::string& actId,
                                     const std::string& chapterId);

    /// The two scripted missions are behind the player. Until then screens hold features back.
    bool isEndedSynchronousTutorial() const;
    bool isEndedModifierGemsTutorial() const;

    /// A hint that is given once, wherever its moment comes. Null when there is none any more.
    virtual KXGETutorialViewPtr showAsyncTutorial(int, BaseScreenView&, const std::vector<KXGETutorialBound>&,
                                                  Callback<> = {}) {
        return nullptr;
    }
};
