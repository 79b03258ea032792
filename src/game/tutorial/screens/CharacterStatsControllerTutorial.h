#pragma once

#include "game/screens/crew/CharacterStatsController.h"
#include "game/tutorial/screens/GuidedStatsPage.h"
#include "game/tutorial/screens/places.h"

class CharacterStatsViewTutorial : public CharacterStatsView {
public:
    void onPageShown() override {
        readyForTutorial(*this, {{brightPlace(*_boxDetailStats->healBtn(), ABOVE)}});
    }
};

class CharacterStatsControllerTutorial
    : public GuidedStatsPage<CharacterStatsController, CharacterStatsViewTutorial,
                             TutorialManager::CALLED_BY_DETAIL_CHARACTER_STATS> {};
