#pragma once

#include "game/base/Screen.h"
#include "game/screens/campaign/StorylinesView.h"
#include "game/screens/menu/StartPopups.h"

/// Where the player picks an act of one of the two stories.
class StorylinesController : public Screen<StorylinesView> {
protected:
    void initModelWithExtraParams() override { StartPopups::show(*extraParams); }
};
