/*
 * Joins the diplomacy view and model to the shared engagement checks. When healing succeeds, the
 * completion callback is passed on to the view's animation, which takes it over.
 */
#pragma once

#include "game/screens/fight/FightControler.h"
#include "game/screens/fight/FightDiplomacyView.h"

/// Where the player chooses who talks to the rival.
class FightDiplomacyController : public Screen<FightDiplomacyView, FightDiplomacyModel, FightControler> {
protected:
    void initializeViewEvents() override;
    void onRecoverHealthSuccess(Callback<> complete) override {
        view()->playRecoverHealthAnimation(std::move(complete));
    }

private:
    void onHeroSelected(Event& event);
    void onStartFight();
};
