#pragma once

#include "game/base/BaseScreenView.h"
#include "game/screens/rewards/RewardsGameModel.h"
#include "platform/tween/Timeline.h"

/// A banner, then the rewards one after the other, and the button that collects them.
/// Events: the two below. Until the first one every touch only hurries the entry on.
class RewardsGameView : public BaseScreenView {
public:
    static constexpr auto EVENT_ON_ENTER_ANIMATION_COMPLETED = "on_enter_anmiaton_completed";
    static constexpr auto EVENTS_COLLECT_REWARDS = "EVENTS_COLLECT_REWARDS";

    void updateUI() override;
    void onAnimationFinished() override { playEnterAnimation(); }
    void playEnterAnimation();

    void showDailyRewardsPopup(Callback<> onSuccess, Callback<> onError);
    void removeDailyRewardsPopup();

    const lattice::DisplayObjectPtr& collectButton() const { return _collect; }

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    void onDispose() override;

private:
    const RewardsGameModel& rewardsGameModel() const { return modelAs<const RewardsGameModel>(); }
    bool isVersus() const { return rewardsGameModel().eventPVP != nullptr; }

    void drawBackground();
    void drawList();
    void drawBanner();
    void drawPoints();
    void drawCollect();
    double bannerHeight() const;
    void addToBanner(const char* name, double y);
    KXGETextFieldPtr addBannerText(const char* format, const std::string& text, double y, double height);

    void buildEntry();
    void addPointsCount();
    void onRowAdded(Event& added);
    void onEntryTouched();
    void onEntryCompleted();

    lattice::SpritePtr _banner = make<lattice::Sprite>();
    KXGETextFieldPtr _points; // only after a versus battle
    std::shared_ptr<controls::List> _list;
    lattice::DisplayObjectPtr _collect, _curtain;
    tween::TimelinePtr _entry;
    double _nextRowTime = 1; // in the entry, in seconds
    bool _isEntryFinished = false;
};
