#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorItemController.h"
#include "game/screens/stores/PackStoreView.h"

/// Sells the packs of one section, and opens those that the player holds.
class PackStoreController : public Screen<PackStoreView, PackStoreModel, NavigatorItemController> {
public:
    void updateModel() override;

protected:
    void initializeViewEvents() override;
    void initModelWithExtraParams() override;

private:
    void onBuyPack(Event& event);
    void open(const PackButton& pack);
};
