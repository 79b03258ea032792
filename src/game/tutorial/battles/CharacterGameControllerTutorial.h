#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"
#include "game/battle/character/CharacterGameController.h"
#include "game/tutorial/battles/CharacterGameViewTutorial.h"

/// The battle of heroes. It isn't scripted: each hint waits for its moment.
class CharacterGameControllerTutorial
    : public Screen<CharacterGameViewTutorial, CharacterGameModel, CharacterGameController> {
protected:
    void initializeViewEvents() override;
    void beginMove() override;

private:
    void explainBattle();
    void explainTargets();
    void explainFullPower();
    void onHeroPopupShown(Event& event);
    void explainLaunch(const std::shared_ptr<PopupGameCharacterInfo>& popup);

    /// Those that the hero can launch now.
    std::vector<KXGEPowerVOPtr> usablePowers(const KXGEHeroVOPtr& hero) const;

    bool _hasExplainedTargets = false, _hasExplainedPower = false;
    std::weak_ptr<HeroPlayerView> _chargedCard; // of the player's first hero with a full power
    KXGETutorialViewPtr _powerFill;             // until a hero's popup shows
};
