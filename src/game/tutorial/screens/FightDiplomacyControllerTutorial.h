/*
 * Lights up the comparison before a talk: when its animation is over, the view offers the place,
 * and the guided base shows the step that is due.
 */
#pragma once

#include "game/screens/fight/FightDiplomacyController.h"
#include "game/tutorial/screens/GuidedScreen.h"
#include "game/tutorial/screens/places.h"

class FightDiplomacyViewTutorial : public FightDiplomacyView {
public:
    void onAnimationFinished() override {
        FightDiplomacyView::onAnimationFinished();
        const bool hasHero = _compareView->visible();
        // With the comparison hidden there is nothing to explain, so no event goes out and the
        // screen stays plain.
        if (hasHero) readyForTutorial(*this, {{brightPlace(*_compareView, LEFT)}});
    }
};

/// Explains the comparison of the two who are going to talk.
class FightDiplomacyControllerTutorial
    : public GuidedScreen<FightDiplomacyController, FightDiplomacyViewTutorial,
                          TutorialManager::CALLED_BY_FIGHT_DIPLOMACY> {};
