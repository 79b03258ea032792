#pragma once

#include "game/base/detail/BaseDetailModel.h"
#include "game/base/navigator/NavigatorView.h"
#include "game/catalogue/GlobalConstants.h"

/// The pages of one unit, over the buttons that evolve and sell it. Events: the requests below.
class BaseDetailView : public NavigatorView {
public:
    static constexpr auto EVENT_UPGRADE_HERO = GlobalConstants::EVENT_UPGRADE_HERO;
    static constexpr auto EVENT_RECRUIT_PENDING_HERO = "recruit_pending_hero";
    static constexpr auto EVENT_UPGRADE_PENDING_HERO = "upgrade_pending_hero";
    static constexpr auto EVENT_SELL_HERO = "sell_hero";
    static constexpr int PAGE_POWERS = 1;

    void updateUI() override;

    /// The unit has evolved.
    virtual void playUpgrateAnimation(Callback<> complete) { complete(); }
    /// Offers a look at the powers, unless they are shown.
    void showPopupUpgrade();

protected:
    std::string getMainTitle() const override { return detail().heroVO->name(); }
    void drawInitialUI() override;
    const BaseDetailModel& detail() const { return modelAs<BaseDetailModel>(); }

    std::shared_ptr<VXScaleButton> _upgradeBtn, _sellBtn;

private:
    const char* upgradeRequest() const;
    void updateUpgradeButton();
    void updateSellButton();
    void showPopupConfirmSell();
};
