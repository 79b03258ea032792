#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/cards/HeroView.h"
#include "game/gui/widgets/TopUserRankingComponent.h"
#include "game/rules/GameManager.h"
#include "game/screens/versus/VersusModel.h"

/// The player's standing, the rival's units, and what can be done about them.
/// Events: VERSUS_SKIP_EVENT, VERSUS_ENGAGE_EVENT.
class VersusView : public BaseScreenView {
public:
    static constexpr auto VERSUS_SKIP_EVENT = "VERSUS_SKIP_EVENT";
    static constexpr auto VERSUS_ENGAGE_EVENT = "VERSUS_ENGAGE";

    void updateUI() override;
    void enterAnimation(Callback<> complete) override;
    /// The rival before leaves, and the one of the model takes his place.
    void playRivalChange(Callback<> complete);
    /// All heroes, or the first ship.
    GameManager::Units shownRivals() const;

protected:
    std::string getMainTitle() const override { return versus().event->name; }
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    void onDispose() override;

private:
    VersusModel& versus() const { return modelAs<VersusModel>(); }
    bool isStarship() const;
    controls::LayoutGroupPtr createRivalBox();
    lattice::DisplayObjectPtr createEventButtons();
    void drawActions();
    void showRivals();
    HeroViewPtr createCard(const KXGEHeroVOPtr& unit);
    void loadPortraits();

    controls::LayoutGroupPtr _column, _cards;
    std::shared_ptr<TopUserRankingComponent> _standing;
    controls::LabelPtr _rivalName, _points;
    lattice::SpritePtr _actions;
    std::shared_ptr<KXGECustomAssetManager> _portraits; // of the present rival
    KXGERivalPVPEventVOPtr _shownRival;
    Callback<> _onRivalShown; // with his portraits
};
