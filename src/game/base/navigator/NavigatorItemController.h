#pragma once

#include "engine/screens/ScreenControllerMVC.h"

class NavigatorController;

/// A page: a screen that a navigator shows as one of several. Its parameters and its result are the
/// navigator's own.
class NavigatorItemController : public ScreenControllerMVC {
public:
    // Set before the first step
    std::weak_ptr<NavigatorController> navigatorControllerParent;
    int pageIndex = 0;

    virtual std::string getSubtitle() const { return {}; }
    void moveToItem(int index) const;

protected:
    void initializeViewEvents() override;
};
using NavigatorItemControllerPtr = std::shared_ptr<NavigatorItemController>;
