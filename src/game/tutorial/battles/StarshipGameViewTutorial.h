#pragma once

#include "game/battle/starship/StarshipGameView.h"

class StarshipGameViewTutorial : public StarshipGameView {
public:
    static constexpr auto EVENT_ON_COMPLETE_INTRO_ANIMATIONS = "onCompleteIntroAnimations";

protected:
    /// The script's until the first mission is won.
    std::shared_ptr<GameEngine> instanceGameEngine() override;
    void onCompleteIntroAnimations() override;
};
