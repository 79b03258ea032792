#pragma once

#include "game/battle/starship/StarshipGameController.h"
#include "game/tutorial/battles/BattleWithLessons.h"
#include "game/tutorial/battles/StarshipGameViewTutorial.h"

/// The battle of ships. The first one teaches what gems do; afterwards it explains the first full power.
class StarshipGameControllerTutorial : public BattleWithLessons<StarshipGameController> {
protected:
    KXGEScreenViewPtr createView() override { return make<StarshipGameViewTutorial>(); }
    void initializeViewEvents() override;

    void beginMove() override;
    void onTurnFinished() override;
    void resolveAttacks(Callback<> onComplete) override;
    void onSpecialProduced(Event& event) override;

private:
    void startTurnLesson();
    void explainFullPower();
    void onPowerLaunched();

    int _turnsFinished = 0; // of the player
    std::weak_ptr<PowerMeterProgressBar> _fullMeter;
    KXGETutorialViewPtr _powerHint; // until a power is launched
};
