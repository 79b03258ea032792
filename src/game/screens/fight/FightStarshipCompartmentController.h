#pragma once

#include "game/base/BaseCompartmentController.h"
#include "game/base/Screen.h"
#include "game/screens/fight/FightStarshipCompartmentView.h"

/// Where the chosen ship is manned and armed just before its battle.
class FightStarshipCompartmentController
    : public Screen<FightStarshipCompartmentView, FightStarshipCompartmentModel, BaseCompartmentController> {
public:
    FightStarshipCompartmentController();

    void updateModel() override { model()->refresh(); }
    bool hasSubject() const override { return FightStarshipCompartmentModel::chosenShip() != nullptr; }

protected:
    void initializeViewEvents() override;

private:
    void onStartFight();
};
