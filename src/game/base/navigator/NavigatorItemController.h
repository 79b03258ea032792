#pragma once

#include "game/base/BaseScreenControler.h"

class NavigatorController;

/// A page: a screen that a navigator shows as one of several. Its parameters and its result are the
/// navigator's own.
class NavigatorItemController : public BaseScreenControler {
public:
    // Set before the first step
    std::weak_ptr<NavigatorController> navigatorControllerParent;
    int pageIndex = 0;

    virtual std::string getSubtitle() const { return {}; }
    void moveToItem(int index) const;
    /// All pages show what the player's data are now, since each may show the same unit.
    void updateController() override;
    std::shared_ptr<BaseScreenView> actingView() const override;

protected:
    void initializeViewEvents() override;
    void onSavegameUpdated() override;
};
using NavigatorItemControllerPtr = std::shared_ptr<NavigatorItemController>;
