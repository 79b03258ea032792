/*
 * Once the main menu's own animation has ended, its story button is announced as the one bright
 * place, with the hand above it.
 */
#pragma once

#include "game/screens/menu/MainMenuController.h"
#include "game/tutorial/screens/GuidedScreen.h"
#include "game/tutorial/screens/places.h"

class MainMenuViewTutorial : public MainMenuView {
public:
    void onAnimationFinished() override {
        MainMenuView::onAnimationFinished();
        readyForTutorial(*this, {{brightPlace(*_storyBtnContainer, ABOVE)}});
    }
};

/// Leads to the stories.
class MainMenuControllerTutorial
    : public GuidedScreen<MainMenuController, MainMenuViewTutorial, TutorialManager::CALLED_BY_MAIN_MENU> {};
