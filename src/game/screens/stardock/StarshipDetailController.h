#pragma once

#include "game/base/Screen.h"
#include "game/base/detail/BaseDetailController.h"
#include "game/screens/units/UnitDetailView.h"

class StarshipDetailView : public UnitDetailView {
public:
    void enterAnimation(Callback<> complete) override { complete(); } // it shows at once

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/starship_detail"}; }
};

/// One ship: values, powers and, once it has any, compartments.
class StarshipDetailController : public Screen<StarshipDetailView, BaseDetailModel, BaseDetailController> {};
