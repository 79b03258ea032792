#pragma once

#include "engine/models/save/KXGERewardsVO.h"
#include "game/gui/popups/PopupBaseUserInterface.h"
#include "game/rules/templates/EventPVPTemplate.h"
#include "platform/controls/Label.h"

/// What an ended versus event has brought: the player's final rank and the rewards. Event, on the current
/// screen's view: "EVENT_COLLECT_EVENT_REWARDS" with a list of the rewards.
class PopupEventReward : public PopupBaseUserInterface {
public:
    static constexpr auto EVENT_COLLECT_EVENT_REWARDS = "EVENT_COLLECT_EVENT_REWARDS";

    /// The event is none once the data no longer hold it.
    PopupEventReward(EventPVPTemplatePtr event, std::vector<KXGERewardsVOPtr> rewards);

    void drawInitialUI() override;

protected:
    void onDispose() override;

private:
    void drawContent();
    void drawEvent();
    void drawRewards();
    std::string eventName() const;
    /// For rewards that don't tell it.
    void askRank();
    void showRank(int rank);
    void collect();

    EventPVPTemplatePtr _event;
    std::vector<KXGERewardsVOPtr> _rewards;
    controls::LabelPtr _rank;
    std::shared_ptr<KXGECustomAssetManager> _pictures = make<KXGECustomAssetManager>();
};
