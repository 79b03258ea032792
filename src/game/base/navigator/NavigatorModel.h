#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/base/navigator/NavigatorItemController.h"

class NavigatorModel : public ScreenModelMVC {
public:
    std::vector<NavigatorItemControllerPtr> items; // in the order of the pages
    int indexScroll = 0;                           // the page shown first
};
