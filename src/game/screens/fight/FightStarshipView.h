#pragma once

#include "game/gui/cards/StarshipView.h"
#include "game/screens/fight/FightStarshipModel.h"
#include "game/screens/fight/FightView.h"

/// The ship for a battle, and the dock with all others.
class FightStarshipView : public FightView {
public:
    static constexpr auto EVENT_STARSHIP_SELECTED = "event_starship_selected"; // data: the id
    static constexpr auto EVENT_FIGHT_COMPARTMENT = "event_fight_compartment"; // to man the ship first

    // It comes as a whole.
    void initializeUIComponents(Callback<> complete) override {
        BaseScreenView::initializeUIComponents(std::move(complete));
    }
    void enterAnimation(Callback<> complete) override { BaseScreenView::enterAnimation(std::move(complete)); }
    void updateUI() override;
    /// Shows another ship in place of the last one.
    void changeStarship();
    void playRecoverHealthAnimation(Callback<> complete);

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;

private:
    const FightStarshipModel& dock() const { return modelAs<FightStarshipModel>(); }
    void drawButtons();
    void updateButtons();

    controls::LayoutGroupPtr _side;
    std::shared_ptr<StarshipView> _ship;
    std::shared_ptr<HealthPanel> _panel;
    std::shared_ptr<VXScaleButton> _continueBtn, _engageBtn, _wideEngageBtn;
};
