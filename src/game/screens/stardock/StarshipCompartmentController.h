/*
 * Joins the compartment view and its model with the controller logic for compartments.
 * initModelWithSavegame() uses the ship that initModelWithExtraParams() has stored, so the
 * parameters have to be read first.
 */
#pragma once

#include "game/base/BaseCompartmentController.h"
#include "game/base/Screen.h"
#include "game/screens/stardock/StarshipCompartmentView.h"

/// Mans and arms a ship of the player's.
class StarshipCompartmentController
    : public Screen<StarshipCompartmentView, StarshipCompartmentModel, BaseCompartmentController> {
public:
    void updateModel() override;
    std::string getSubtitle() const override { return translate("starship_ship_compartments"); }

protected:
    void initModelWithExtraParams() override;
    void initModelWithSavegame(KXGESaveGameVO& saveGame) override;
};
