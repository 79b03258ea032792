#pragma once

#include "game/battle/diplomacy/DiplomacyGameView.h"
#include "game/tutorial/screens/places.h"

class DiplomacyGameViewTutorial : public DiplomacyGameView {
public:
    /// The rival's gem of this colour.
    KXGETutorialBound placeOfGem(const std::string& gem) const;

protected:
    /// The script's until the first talk is won.
    std::shared_ptr<GameEngine> instanceGameEngine() override;
    void onEnterAnimationCompleteEvent() override;

private:
    /// The gems of one side stand on a door.
    static TutorialBounds::Step placeOfDoor(const char* door, HandSide hand);
};
