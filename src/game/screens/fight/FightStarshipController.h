/*
 * Joins the starship view and model to the shared engagement checks, and passes the end of a
 * successful healing on to the view, whose ship animation takes the callback.
 */
#pragma once

#include "game/screens/fight/FightControler.h"
#include "game/screens/fight/FightStarshipView.h"

/// Where the player chooses the ship for a battle.
class FightStarshipController : public Screen<FightStarshipView, FightStarshipModel, FightControler> {
protected:
    void initializeViewEvents() override;
    void onRecoverHealthSuccess(Callback<> complete) override {
        view()->playRecoverHealthAnimation(std::move(complete));
    }

private:
    void onStarshipSelected(Event& event);
    void changeScreen(const ScreenBundleMVCPtr& next);
};
