#pragma once

#include "game/base/Screen.h"
#include "game/base/ScreenManager.h"
#include "game/screens/campaign/StorylinesView.h"

/// Where the player picks an act of one of the two stories.
class StorylinesController : public Screen<StorylinesView> {
protected:
    void initModelWithExtraParams() override { ScreenManager::askWhatIsMissing(); }
};
