#pragma once

#include "game/base/navigator/NavigatorItemController.h"

/// The base of the screens on which a ship is manned and armed. Who changes places leaves one row with an
/// effect and arrives in the other.
class BaseCompartmentController : public NavigatorItemController {
protected:
    void onAddHerotoShipAnimation(const CompartmentMove& move, Callback<> complete) override;
    void onRemoveHeroFromShipAnimation(const CompartmentMove& move, Callback<> complete) override;
    void onAddItemToShipAnimation(const CompartmentMove& move, Callback<> complete) override;
    void onRemoveItemFromShipAnimation(const CompartmentMove& move, Callback<> complete) override;

private:
    /// Arrives at the first record for which isPlace is true, if there is one.
    void play(const CompartmentMove& move, const std::function<bool(const Value&)>& isPlace,
              Callback<> complete);
};
