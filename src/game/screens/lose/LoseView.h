#pragma once

#include "game/base/BaseScreenView.h"
#include "game/screens/lose/HeaderLose.h"
#include "game/screens/lose/LoseModel.h"

/// What both lose screens show: the bad news, the units with a button that heals them, and the ways out.
class LoseView : public BaseScreenView {
public:
    static constexpr auto EVENT_LOSE_BACK = "event_lose_back";
    static constexpr auto EVENT_LOSE_TRY_AGAIN = "event_lose_try_again";

    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void updateUI() override;

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    void onDispose() override;
    LoseModel& loseModel() const { return modelAs<LoseModel>(); }

    virtual lattice::DisplayObjectPtr createUnits() = 0;
    virtual std::string healCaption() const { return translate("repair"); }
    /// They are shown healed before they are. Completes at once when there is nothing to show.
    virtual void playHealAnimation(Callback<> complete) = 0;

private:
    void drawTitle();
    void drawContentBox();
    lattice::DisplayObjectPtr createHealRow();
    void drawButtons();
    lattice::DisplayObjectPtr addWayOut(ScaleButton::Color color, const char* text, double x, double width,
                                        const char* event, bool glows);
    void onHeal();

    lattice::ImagePtr _bgImg;
    std::shared_ptr<HeaderLose> _headerLose;
    lattice::SpritePtr _topInfoContainer = make<lattice::Sprite>();
    controls::LayoutGroupPtr _contentBox;
    lattice::DisplayObjectPtr _healRow; // only while somebody has lost health
    std::shared_ptr<Quantity> _kits;
    lattice::DisplayObjectPtr _buttonsTopLine;
    std::vector<lattice::DisplayObjectPtr> _waysOut; // from left to right
};
