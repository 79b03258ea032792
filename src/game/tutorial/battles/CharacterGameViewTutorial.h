/*
 * Tells listeners when the intro of the battle has ended and when a hero's popup has opened, and
 * notes the choice of a rival as learnt. Each override runs the plain view's step first and adds
 * its own afterwards.
 */
#pragma once

#include "game/base/TutorialManager.h"
#include "game/battle/character/CharacterGameView.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/gui/popups/battle/PopupGameCharacterInfo.h"

class CharacterGameViewTutorial : public CharacterGameView {
public:
    static constexpr auto EVENT_ON_COMPLETE_INTRO = "onCompleteIntro";
    static constexpr auto EVENT_POPUP_HERO_SHOWED = "onPopupHeroShowed"; // data: the popup

protected:
    void onIntroEnded() override {
        CharacterGameView::onIntroEnded();
        dispatchEvent(EVENT_ON_COMPLETE_INTRO);
    }
    void attackHero(const KXGEHeroVOPtr& hero) override {
        CharacterGameView::attackHero(hero);
        getModel<TutorialManager>()->learn(TutorialKeys::TUTORIAL_CHARACTER_RIVAL_SELECT);
    }
    void showHeroInfoPopup(const KXGEHeroVOPtr& hero) override {
        CharacterGameView::showHeroInfoPopup(hero);
        // Sent after the base call, so that it carries the popup as that call leaves it.
        dispatchEvent(EVENT_POPUP_HERO_SHOWED, false, _popupCharacterInfo);
    }
};
