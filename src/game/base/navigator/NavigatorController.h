#pragma once

#include "game/base/navigator/NavigatorModel.h"

/// A screen of several pages side by side, each of them a small screen of its own. All are made ready before
/// the navigator's view is built, and end with it.
class NavigatorController : public BaseScreenControler {
public:
    // Parameters
    static constexpr auto EXTRA_PARAM_NAVIGATOR_ITEMS = "extra_param_nav_items"; // the pages' screen ids
    static constexpr auto EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL = "extra_param_nav_index_scroll";

    /// Updates the models of all pages. The view's updateUI() follows.
    void updateModel() override;

protected:
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return make<NavigatorModel>(); }
    void initModelWithExtraParams() override;
    void assetsLoaded(Callback<> next, Callback<> error) override;
    void onDispose() override;
};
