#pragma once

#include "engine/screens/ScreenControllerMVC.h"

namespace demos {

/// The first screen: a title and a way on.
class DockScreen : public ScreenControllerMVC {
public:
    DockScreen() {
        tag = "MAIN_MENU";
        hasBackBtn = false;
    }

protected:
    KXGEScreenViewPtr createView() override;
};

}
