/*
 * A detail box that leaves its content to a CompartmentComponent. The constructor only stores the
 * assets and the model; drawInitialUI() creates the component. Until then compartmentComponent()
 * returns null, and updateUI() must not be called.
 */
#pragma once

#include "game/gui/compartments/CompartmentComponent.h"
#include "game/gui/widgets/BoxDetail.h"

/// A ship's crew or its weapons, over those who may join them.
class BoxStarshipCompartments : public BoxDetail {
public:
    BoxStarshipCompartments(std::shared_ptr<lattice::AssetManager> assetManager,
                            std::shared_ptr<ICompartmentModel> model)
        : _assetManager(std::move(assetManager)), _model(std::move(model)) {}

    void drawInitialUI() override;
    void updateUI() override { _compartmentComponent->updateUI(); }

    const std::shared_ptr<CompartmentComponent>& compartmentComponent() const {
        return _compartmentComponent;
    }

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::shared_ptr<ICompartmentModel> _model;
    std::shared_ptr<CompartmentComponent> _compartmentComponent;
};
