#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/screens/campaign/ActModel.h"

/// An act's missions, from the lower end of a map upwards, over drifting planets.
class ActView : public BaseScreenView {
public:
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void onAnimationFinished() override;
    void updateUI() override;

    /// The last one lies on top; the others come back after it.
    void showArrivalPopups();

protected:
    Paths getApplicationAssetsPaths() const override;
    void init() override;
    void drawInitialUI() override;
    void onDispose() override;
    /// Where the map stands when the player comes.
    virtual double calculateScrollPosition();
    const ActModel& actModel() const { return modelAs<ActModel>(); }

    std::shared_ptr<controls::List> _list;
    std::shared_ptr<CrewStardockSplitButtons> _splitButtons;

private:
    void drawEdges();
    void drawHeader();
    controls::LabelPtr addHeaderText(const char* format, const std::string& text = {});
    void drawBackground();
    struct Question {
        std::string title, message, subtitle = {};
        std::function<void()> onAccepted;
        std::function<void()> onClosed; // whatever the answer; not when it left with the screen
    };
    void ask(Question question);
    void showActCompletedPopup();
    void showCampaignUnlockedPopup();
    void showEventsUnlockedPopup();
    void showNextAct();

    lattice::SpritePtr _background = make<lattice::Sprite>();
    std::shared_ptr<KXGECustomAssetManager> _backgroundAssets = make<KXGECustomAssetManager>();
    bool _isBackgroundLoaded = false;
    controls::LayoutGroupPtr _header;
    controls::LabelPtr _missionsCounter, _rewardsCounter;
    std::vector<KXGEPopupBasePtr> _questions;
};
