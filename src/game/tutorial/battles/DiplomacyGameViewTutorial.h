#pragma once

#include "engine/screens/tutorial/KXGETutorialStep.h"
#include "game/battle/diplomacy/DiplomacyGameView.h"

class DiplomacyGameViewTutorial : public DiplomacyGameView {
public:
    /// The rival's gem of this colour.
    KXGETutorialBound placeOfGem(const std::string& gem) const;

protected:
    /// The script's until the first talk is won.
    std::shared_ptr<GameEngine> instanceGameEngine() override;
    void onEnterAnimationCompleteEvent() override;
};
