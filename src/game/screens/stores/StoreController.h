#pragma once

#include "game/base/Screen.h"
#include "game/screens/stores/StoreView.h"

/// Sells the game's two currencies for money. Without a store on the device it opens too, without prices.
class StoreController : public Screen<StoreView, StoreModel> {
public:
    void preinitialize(Callback<> success, Callback<> error) override;

protected:
    void initializeViewEvents() override;
    void initModelWithTemplateModel() override;

private:
    void buy(const KXGEInAppTemplatePtr& product);
};
