#pragma once

#include "game/gui/widgets/RecruitArrow.h"
#include "game/screens/fight/FightCharacterModel.h"
#include "game/screens/fight/FightView.h"

/// The team in its slots. The one who is looked at has the large card, and the panel below.
class FightCharacterView : public FightView {
public:
    static constexpr auto EVENT_CHANGE_HERO_SELECTED = "event_change_hero_selected"; // data: the id

    void updateUI() override;
    // Each locks the screen until it ends. The model changes afterwards.
    void playHeroSelectedAnimation(const std::string& id, Callback<> complete);
    void playHeroDeleteAnimation(const std::string& id, Callback<> complete);
    void playHeroRecoverHealthAnimation(Callback<> complete);

protected:
    void drawInitialUI() override;
    double addSideEntry(const tween::TimelinePtr& entry) override;

private:
    const FightCharacterModel& team() const { return modelAs<FightCharacterModel>(); }
    std::shared_ptr<class HeroSelectedItemRenderer> slot(int index) const;
    void showPanel(const KXGEHeroVOPtr& hero, int index);
    void shrinkFocused();

    ListWithRenderersPtr _slots;
    std::shared_ptr<HealthPanel> _panel;
    std::shared_ptr<RecruitArrow> _hint;
};
