/*
 * Binds the view and model of the team to the shared fight controller, and declares the handlers
 * for the view's events.
 */
#pragma once

#include "game/screens/fight/FightCharacterView.h"
#include "game/screens/fight/FightControler.h"

/// Where the player puts the team for a battle of heroes together.
class FightCharacterController : public Screen<FightCharacterView, FightCharacterModel, FightControler> {
public:
    // Heroes may have gone since the model was filled, and the view takes slots and focus from one
    // team.
    void updateModel() override { model()->dropMissing(); }

protected:
    void initializeViewEvents() override;
    // Passes complete on to the view, which calls it after healing.
    void onRecoverHealthSuccess(Callback<> complete) override {
        view()->playHeroRecoverHealthAnimation(std::move(complete));
    }

private:
    void onHeroSelected(Event& event);
    void onChangeHeroSelected(Event& event);
    void onDeleteHeroSelected(Event& event);
    void onStartFight();
};
