/*
 * Declares the screen on which a ship is manned and armed. Its one event asks for the battle; the
 * editing itself lies with the component it holds.
 */
#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/compartments/CompartmentComponent.h"
#include "game/gui/widgets/SelectorShipCompartments.h"
#include "game/screens/fight/FightStarshipCompartmentModel.h"

/// A ship's compartments above, those who may take them below; crew and weapons by turns.
class FightStarshipCompartmentView : public BaseScreenView {
public:
    static constexpr auto EVENT_COMPARTMENT_FIGHT_STARSHIP = "event_compartment_fight_starship";

    void updateUI() override;

protected:
    std::string getMainTitle() const override;
    int topFrontier() const override { return 260; }
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;

private:
    controls::LayoutGroupPtr drawBox();
    void drawSelector();

    // Null until drawInitialUI has run.
    std::shared_ptr<CompartmentComponent> _editor;
    // Kept as a member because the title changes with each switch between crew and weapons.
    controls::LabelPtr _boxTitle;
};
