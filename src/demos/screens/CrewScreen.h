#pragma once

#include "engine/screens/ScreenControllerMVC.h"

namespace demos {

/// All members of the crew. A tap opens one; whoever came back from there stands out.
class CrewScreen : public ScreenControllerMVC {
protected:
    KXGEScreenViewPtr createView() override;
    ScreenModelMVCPtr instanceOfScreenModelMVC() override;
};

}
