/*
 * Points at the heal button of a hero's stats once the page is shown. The view sends its place,
 * and the base controller shows the step.
 */
#pragma once

#include "game/screens/crew/CharacterStatsController.h"
#include "game/tutorial/screens/GuidedStatsPage.h"
#include "game/tutorial/screens/places.h"

class CharacterStatsViewTutorial : public CharacterStatsView {
public:
    void onPageShown() override {
        /* Without a button no event is sent, so no step starts. */
        if (const auto& button = _boxDetailStats->healBtn())
            readyForTutorial(*this, {{brightPlace(*button, ABOVE)}});
    }
};

class CharacterStatsControllerTutorial
    : public GuidedStatsPage<CharacterStatsController, CharacterStatsViewTutorial,
                             TutorialManager::CALLED_BY_DETAIL_CHARACTER_STATS> {};
