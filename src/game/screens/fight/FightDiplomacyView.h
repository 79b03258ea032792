#pragma once

#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/widgets/RecruitArrow.h"
#include "game/screens/fight/CompareView.h"
#include "game/screens/fight/FightDiplomacyModel.h"
#include "game/screens/fight/FightView.h"

/// The hero who is to talk, beside a comparison with the rival.
class FightDiplomacyView : public FightView {
public:
    void updateUI() override;
    /// Locks the screen until it ends. The model changes afterwards.
    void playHeroSelectedAnimation(const std::string& id, Callback<> complete);
    void playRecoverHealthAnimation(Callback<> complete);

protected:
    void drawInitialUI() override;
    double addSideEntry(const tween::TimelinePtr& entry) override;

    std::shared_ptr<CompareView> _compareView;

private:
    const FightDiplomacyModel& talks() const { return modelAs<FightDiplomacyModel>(); }
    void showHero(const KXGEHeroVOPtr& hero);
    /// Card, comparison and panel, one after the other.
    tween::TimelinePtr fadeSide(double alpha);

    std::shared_ptr<HeroSelectedView> _heroSelectedView;
    std::shared_ptr<HealthPanel> _panel;
    std::shared_ptr<RecruitArrow> _hint;
};
