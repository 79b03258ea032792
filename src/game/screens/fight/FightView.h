#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/lists/ListWithRenderers.h"
#include "game/screens/fight/CandidateItemRenderer.h"
#include "game/screens/fight/FightModel.h"
#include "game/screens/fight/HealthPanel.h"

/// The base of the screens before a battle: the player's side above, those who may be chosen in a box below,
/// and the button that starts.
class FightView : public BaseScreenView {
public:
    static constexpr auto EVENT_HERO_SELECTED =
        "event_hero_selected"; // data: the id of the one who is picked
    static constexpr auto EVENT_START_FIGHT = "event_start_fight";

    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;

protected:
    static constexpr double MARGIN = 20; // beside the buttons

    int bottomFrontier() const override { return 80; }
    /// What both screens of heroes need.
    Paths getApplicationAssetsPaths() const override;
    FightModel& fightModel() const { return modelAs<FightModel>(); }

    /// The upper half. What is made for a higher one shrinks.
    controls::LayoutGroupPtr createStage(double height);
    void drawBox(std::string_view tile, const char* title, const ListWithRenderersPtr& candidates,
                 bool hasInterference = false);
    std::shared_ptr<VXScaleButton> addEngage();
    std::shared_ptr<VXScaleButton> addEngage(double x, double width);

    // Heroes
    ListWithRenderersPtr createCandidates();
    void updateCandidates(const std::function<bool(const std::string& id)>& isChosen);
    /// Null for one who is out of view.
    std::shared_ptr<CandidateItemRenderer> candidate(const std::string& id) const;
    void showDetail(const KXGEHeroVOPtr& hero);
    /// Between the box and the player's side. Nothing takes touches meanwhile, and the buttons look so.
    void setCardMoving(bool isMoving);

    /// What the player's side does when the screen comes, from the timeline's start on. Gives its seconds.
    virtual double addSideEntry(const tween::TimelinePtr&) { return 0; }

    ListWithRenderersPtr _candidates;
    std::vector<std::shared_ptr<VXScaleButton>> _buttons; // at the lower edge

private:
    controls::LayoutGroupPtr half(int position);

    std::shared_ptr<BGInterferenceImage> _box;
    controls::LabelPtr _caption; // of the box
};
