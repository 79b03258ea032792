/*
 * Shows one starship compartment as a navigator page: drawInitialUI builds the box from the page's
 * model and adds it as a child, and updateUI passes each refresh on to it.
 */
#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/screens/stardock/BoxStarshipCompartments.h"
#include "game/screens/stardock/StarshipCompartmentModel.h"

class StarshipCompartmentView : public NavigatorItemView {
public:
    /* Needs drawInitialUI to have run, since the box pointer is null until then. */
    void updateUI() override { _boxDetailCompartment->updateUI(); }

protected:
    Paths getApplicationAssetsPaths() const override {
        return ScreenAssets::getAssetsPathsForStarshipCompartment();
    }
    void drawInitialUI() override {
        _boxDetailCompartment = make<BoxStarshipCompartments>(
            assetManager(), std::static_pointer_cast<StarshipCompartmentModel>(model));
        addChild(_boxDetailCompartment);
    }

    std::shared_ptr<BoxStarshipCompartments> _boxDetailCompartment;
};
