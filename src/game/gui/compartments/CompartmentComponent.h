#pragma once

#include "game/gui/interfaces/ICompartmentModel.h"
#include "game/gui/lists/ListWithRenderers.h"
#include "platform/lattice/AssetManager.h"

/// The editor of a ship's crew and weapons: a row of places and a row of those who may take them, for one of
/// the two at a time. Taps become the requests that BaseCompartmentController answers.
class CompartmentComponent : public Object {
public:
    static constexpr double DEFAULT_WIDTH = 576;
    /// Where a row stands in its container.
    struct Row {
        controls::LayoutGroupPtr container;
        controls::Anchors anchors;
    };

    CompartmentComponent(std::shared_ptr<lattice::AssetManager> assetManager,
                         std::shared_ptr<ICompartmentModel> compartmentModel, Row places, Row available,
                         double width = DEFAULT_WIDTH);

    /// Seen after the next updateUI().
    std::shared_ptr<ICompartmentModel> compartmentModel;

    void updateUI();
    // For the selector
    void onCrewSelectorCallback() { select(true); }
    void onItemSelectorCallback() { select(false); }

    /// Who may go aboard.
    const ListWithRenderersPtr& listPendingCrew() const { return _crewAvailable; }

protected:
    void init() override;

private:
    template <class Renderer>
    ListWithRenderersPtr createList(const Row& row, int type, void (CompartmentComponent::*onTap)(Event&));
    void select(bool isCrew);

    void onCrewPlace(Event& tap);
    void onCrewAvailable(Event& tap);
    void onItemPlace(Event& tap);
    void onItemAvailable(Event& tap);
    /// Bubbles from the row's container up to the screen.
    void request(const Row& row, const char* event, const Table& parameters = {}) const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    Row _places, _available;
    double _width;
    ListWithRenderersPtr _crew, _crewAvailable, _items, _itemsAvailable;
};
