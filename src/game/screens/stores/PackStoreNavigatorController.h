#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorController.h"
#include "game/screens/stores/PackStoreNavigatorView.h"

/// The pack store: a page for each section.
class PackStoreNavigatorController
    : public Screen<PackStoreNavigatorView, NavigatorModel, NavigatorController> {
protected:
    /// Begins with the section that the player came for, or else with the first unopened pack.
    void initModelWithExtraParams() override;
};
