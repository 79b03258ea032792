#pragma once

#include "engine/main/mvc/ScreenViewMVC.h"
#include "platform/controls/LayoutGroup.h"

#include <map>

/// The base of the game's screen views: fades in and out, offers bands between header and lower edge, and
/// waits for the back end.
class BaseScreenView : public ScreenViewMVC {
public:
    void loadAssets(Callback<> success, Callback<> error) override;
    void enterAnimation(Callback<> complete) override;
    void exitAnimation(Callback<> complete) override;

    /// Nothing takes touches until the answer comes. When it takes long, something turns.
    void lockScreenViewWithRequest();
    void unlockScreenViewWithRequest();

protected:
    static constexpr int DEFAULT_BUTTON_MARGING_BOTTOM = 95;

    void init() override;

    // What the bands leave free above and below
    virtual int topFrontier() const { return 110; }
    virtual int bottomFrontier() const { return 110; }
    /// One of several bands, from 1; of equal height unless shares are given. The first request makes it.
    controls::LayoutGroupPtr getFloatingAnchorLayoutGroup(int position, int total,
                                                          const std::vector<double>& percent = {});

private:
    void endRequest();

    controls::LayoutGroupPtr _floatingContainer = make<controls::LayoutGroup>(controls::AnchorLayout());
    std::map<int, controls::LayoutGroupPtr> _floatingGroups;
    lattice::SpritePtr _loading;
    lattice::AnimationPtr _delayedCallShowLoading;
};
