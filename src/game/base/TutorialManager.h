#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"
#include "engine/utils/KXGETutorialManager.h"

class BaseScreenView;

/// Also knows how far the player has come through the guided first missions.
class TutorialManager : public KXGETutorialManager {
public:
    /// The two scripted missions are behind the player. Until then screens hold features back.
    bool isEndedSynchronousTutorial() const;
    bool isEndedModifierGemsTutorial() const;

    /// A hint that is given once, wherever its moment comes. Null when there is none any more.
    virtual KXGETutorialViewPtr showAsyncTutorial(int, BaseScreenView&, const std::vector<KXGETutorialBound>&,
                                                  Callback<> = {}) {
        return nullptr;
    }
};
