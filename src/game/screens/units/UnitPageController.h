#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorItemController.h"
#include "game/screens/units/UnitPageModel.h"

/// The base of the pages of both detail screens.
class UnitPageController : public NavigatorItemController {
public:
    void updateModel() override;

protected:
    void initModelWithExtraParams() override;
};
