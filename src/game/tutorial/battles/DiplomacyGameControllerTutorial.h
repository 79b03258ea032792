#pragma once

#include "game/battle/diplomacy/DiplomacyGameController.h"
#include "game/tutorial/battles/BattleWithLessons.h"
#include "game/tutorial/battles/DiplomacyGameModelTutorial.h"
#include "game/tutorial/battles/DiplomacyGameViewTutorial.h"

/// The battle of words. The first one explains what the rival likes to hear.
class DiplomacyGameControllerTutorial : public Screen<DiplomacyGameViewTutorial, DiplomacyGameModelTutorial,
                                                      BattleWithLessons<DiplomacyGameController>> {
protected:
    void initializeViewEvents() override;
    void onGemsMatched(Event& event) override;
    void onTurnChanged() override;

private:
    void explainScreen(Event& event);
};
