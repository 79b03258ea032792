#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/lists/ListWithRenderers.h"
#include "game/screens/campaign/MissionModel.h"

/// Who waits in a mission, what it is about and what it gives. A rival ship stands under fire control.
class MissionView : public BaseScreenView {
public:
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void updateUI() override;

protected:
    int topFrontier() const override { return 120; }
    std::string getMainTitle() const override { return missionModel().chapterTemplate->name; }
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    MissionModel& missionModel() const { return modelAs<MissionModel>(); }

    controls::LayoutGroupPtr _rivals; // the heroes' list, or the ship's area
    controls::LayoutGroupPtr _rewardsGroup;
    std::shared_ptr<VXScaleButton> _continueBtn;

private:
    controls::LayoutGroupPtr band(int position);
    controls::LayoutGroupPtr createRivalsList();
    controls::LayoutGroupPtr createStarship();
    void drawDescription();
    void drawRewards();
    void drawWins(const controls::LayoutGroupPtr& block);
    void showCrosshairAnimation(const controls::LayoutGroupPtr& area);
    void onFight();

    controls::LayoutGroupPtr _winsBox;
    controls::LabelPtr _rewardsTitle, _wins;
    std::vector<lattice::DisplayObjectPtr> _entering; // fade in one after the other
};
