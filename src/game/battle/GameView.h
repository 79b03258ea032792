#pragma once

#include "game/base/BaseScreenView.h"
#include "game/battle/EnergyPanel.h"
#include "game/battle/EnergyPanelIndicators.h"
#include "game/battle/GameModel.h"
#include "game/battle/IGameView.h"
#include "game/battle/TurnIndicator.h"
#include "game/battle/board/GameEngine.h"
#include "platform/lattice/Button.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Swipe.h"

class PopupGame;
class PopupGameSettings;

/// What all battles show: the board, the pause button, both sides' energy, and over them what powers ask and
/// do. A kind of battle adds its units and overrides what shows them; what it wraps it calls.
class GameView : public BaseScreenView, public IGameView {
public:
    void initializeUIComponents(Callback<> complete) override;
    void updateUI() override;

    const std::shared_ptr<KXGEEngine>& kxEngine() const override { return _kxEngine; }
    void updateTeamsEnergy(const Dictionary<int>&, const Dictionary<int>&) override { updateEnergyPanels(); }
    void enableInteraction() override;
    void disableInteraction() override;
    void showPlayerIndicator(bool isUser, Callback<> onComplete) override;
    void hidePlayerIndicator(bool isUser, Callback<> onComplete) override;
    void showPopupGemSelected(const KXGEGemPtr& gem, const KXGEHeroVOPtr& hero) override;

    // Powers
    /// The board stays dark afterwards, until hideDisabler().
    void showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) override;
    void showAnimEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                  Callback<> onComplete) override;
    void selectGemsChangeType(const std::shared_ptr<KXGEEffectRequiredGems>& requiredGems,
                              Callback<Cells> onComplete, Callback<> onCancel) override;
    void showRivalRequiredParamsSelected(const KXGEEffectTargets& chosen, Callback<> onComplete) override;
    bool showAnimSpecialGems(const ClassRecord& typeModifier, int playerType, Callback<> onComplete) override;
    void hideDisabler();

    // The end
    void showFinish(bool userWin, Callback<> onComplete) override;
    void gameEnds(bool userWin) override;
    void showPopupEventFinished() override;
    void showPopupResultRefused() override;

protected:
    void init() override;
    void onDispose() override;
    Paths getApplicationAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override;

    GameModel& gameModel() const { return modelAs<GameModel>(); }
    /// What the battle has told last. All that is touched follows it by itself, save what stands in 3D.
    bool mayPlayerAct() const { return _kxEngine->touchable(); }
    GameEngine& board() const { return static_cast<GameEngine&>(*_kxEngine); }
    /// Above the gems.
    double boardTop() const;
    /// What stands over a popup or a curtain over the board's upper part may take so much.
    double roomAboveBoard() const { return boardTop() + ENGINE_VERTICAL_MARGIN; }

    // What is built, in this order
    void initKXEngine(Callback<> onFilled);
    virtual std::shared_ptr<GameEngine> instanceGameEngine();
    virtual void initializeView();
    virtual void initializePlayers() {}
    virtual void initializeEnergyPanels();

    /// On top, also of the units.
    virtual void addAbove(const lattice::DisplayObjectPtr& object) { addChild(object); }
    void playPowerAnimation(const KXGEPowerVOPtr& power, bool isMirrored, Callback<> onComplete);
    virtual void onKXEngineGemMatched(Event& event);
    /// What a picked gem would do, above the board. It takes the place of the one before.
    void showGemPopup(const std::shared_ptr<PopupGame>& popup, double width);
    /// A question above or below the cards. It pops up, as a power may ask the same twice.
    void showPrompt(const std::shared_ptr<PopupGame>& prompt, double y);
    /// The player has touched beside it.
    virtual void onGemPopupLeft();
    bool isGemPopupShown() const { return _popupDamage != nullptr; }
    /// Harmless while there is none.
    void onPopupGemSelectedClosed();
    void onPause();
    virtual std::string getScreenIdLosePage() const;

    // Covers. There is one at most.
    void showDisablerWithSize(const Rectangle& area);
    /// Over the board.
    virtual void showDisabler();

    /// A copy of the board's gem flies there. The callback comes shortly before it arrives.
    void animateGem(Cell pos, Point targetPos, const std::string& type, Callback<> onComplete = {});

    static constexpr double ENGINE_VERTICAL_MARGIN = 35; // of the board's picture, above the gems

    std::shared_ptr<KXGEEngine> _kxEngine;
    lattice::ImagePtr _board;
    std::shared_ptr<lattice::Button> _btnPause;
    EnergyPanelPtr _userEnergyPanel, _rivalEnergyPanel; // null in battles without powers
    std::shared_ptr<lattice::Swipe> _energyPanelsSwipeGesture;
    std::shared_ptr<EnergyPanelIndicators> _energyPanelIndicator; // null once the player knows the panels
    std::shared_ptr<TurnIndicator> _turnIndicator;                // null in talks
    std::shared_ptr<lattice::Quad> _disabler;

private:
    void updateEnergyPanels();
    void onGemsInterchanged(Event& event);
    void onEnergyPanelsSwipeGesture(lattice::Swipe& swipe);
    void onGemSelected(Event& event);
    void closeGemQuestion(Callback<> onClosed);

    struct GemQuestion;
    std::shared_ptr<GemQuestion> _gemQuestion; // which gems a power wants; null when none does
    std::size_t _matchSound = 0;
    std::shared_ptr<PopupGame> _popupDamage; // what a picked gem would do
    std::shared_ptr<lattice::Quad> _popupDamageOverlay;
};
