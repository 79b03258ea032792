#pragma once

#include "game/base/detail/BaseDetailView.h"
#include "game/base/navigator/NavigatorController.h"

/// The base of the detail screens: evolves and sells a unit of the player's. What becomes of a card is up to
/// the screen below, which finds the decision in its result.
class BaseDetailController : public NavigatorController {
public:
    // The result has one of these under RESULT_ACTION_ID
    static constexpr int RESULT_ACTION_RECRUIT = 0;
    static constexpr int RESULT_ACTION_UPGRADE = 1;
    static constexpr int RESULT_ACTION_BUY_SLOT = 2; // to recruit then; the player has agreed to the price
    static constexpr auto RESULT_PENDING_ID = "result_pending_id";
    static constexpr auto RESULT_OFFER = "result_offer"; // of the slot

    void preinitialize(Callback<> success, Callback<> error) override;
    void updateModel() override;
    /// The unit is the player's or, for a card, the card is and hasn't expired.
    bool hasSubject() const override;

protected:
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return make<BaseDetailModel>(); }
    void initializeViewEvents() override;
    void initModelWithExtraParams() override;
    void initModelWithSavegame(KXGESaveGameVO& saveGame) override;

private:
    BaseDetailModel& detail() const { return modelAs<BaseDetailModel>(); }
    BaseDetailView& detailView() const { return static_cast<BaseDetailView&>(*view()); }
    void updateUnit();
    void onUpgradeHero(Event& event);
    void onSellHero(Event& event);
    void onRecruitPendingHero();
    void onUpgradePendingHero() { goBack(RESULT_ACTION_UPGRADE); }
    void goBack(int resultAction, const OfferPtr& offer = {});
};
