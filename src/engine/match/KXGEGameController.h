#pragma once

#include "engine/screens/KXGEScreenController.h"

class IKXGEGameView;
class KXGEEngine;
class KXGEGameModel;
class KXGEGem;
struct KXGEEffectListResponse;
struct KXGEEffectResponse;
struct KXGEPowerEffectResponse;

/// Leads a match: what happens on the board goes to the model, and what the model makes of it back to the
/// board and the view. A turn goes like this:
///
///     onTurnChanged     who can't act loses the turn; else the side's counters run on
///     beginTurn         poison acts, and states run out
///     startMove         the player or the computer moves, unless nobody of theirs can act any more
///     onGemsMatched     for each step of the cascade
///     onTurnFinished    the end of the match, or of the turn
///     endTurn           the rival's powers, without a change of turn, and then its move; or the turn changes
///
/// Every screen can lead one. Those that never get the model of a match have nothing of it.
class KXGEGameController : public KXGEScreenController {
protected:
    /// From here on the match runs. Its board has to lie in the view, which is an IKXGEGameView.
    void setGameModel(std::shared_ptr<KXGEGameModel> model);

    const std::shared_ptr<KXGEGameModel>& gameModel() const { return _gameModel; }
    IKXGEGameView& gameView() const;
    const std::shared_ptr<KXGEEngine>& kxEngine() const;
    /// Whose turn it is.
    static int turn();

    /// The model is there; its board may not be yet.
    virtual void initializeModelEvents();

    // Turns
    virtual void onTurnChanged();
    /// The rules begin the turn of the side that is to move. Nothing follows when that ends the match.
    virtual void beginTurn(Callback<> onComplete);
    virtual void startMove() { moveIfAble(); }
    /// All moves begin here. A side on which nobody can act ends its turn instead.
    void moveIfAble();
    virtual void onGemsMatched(Event& event);
    virtual void onTurnFinished();
    virtual void endTurn();
    virtual void changeTurn();
    virtual double getChangeTurnDelay() const { return 0.5; }
    /// The rival launches its next power or, without one, moves.
    void onRivalPowerLaunched();
    /// Whatever runs ends with the match: no step of a turn, power or counter follows.
    virtual void onGameFinished();
    /// One step of the turns that is still to come.
    void callLater(double seconds, std::function<void()> call);

    // What the model tells
    virtual void onMatchResolved(Event& event);
    virtual void onNoActiveHeros();
    /// The computer answers; a screen on which the player can choose asks on the player's turn.
    virtual void onRequireEffectParams(Event& event);
    virtual void onPowerApplied(Event& event);
    /// A power has been seen to its end, and the turn goes on.
    virtual void onPowerShown(const KXGEPowerEffectResponse& power);
    /// A counter that has run out acts.
    virtual void showCounterFinishedEffect(const std::shared_ptr<KXGEEffectListResponse>& response,
                                           Callback<> onComplete) {
        applyEffectsInKXEngine(response, std::move(onComplete));
    }

    // What powers do to the board, one effect after the other
    void applyEffectsInKXEngine(const std::shared_ptr<KXGEEffectListResponse>& response,
                                Callback<> onComplete);
    /// The place for an effect's animation.
    virtual void preApplyEffectInKXEngine(const std::shared_ptr<KXGEEffectResponse>&, int,
                                          Callback<> onComplete) {
        onComplete();
    }
    /// An effect that isn't about gems leaves the board alone.
    virtual void applyEffectInKXEngine(const std::shared_ptr<KXGEEffectResponse>& effect, int playerType,
                                       Callback<> onComplete);
    /// The board may be still again before the call that changes it returns, so ask first.
    void waitForRecheckForMatches(Callback<> onComplete);

private:
    void showEnergy();
    bool launchRivalPower();
    void launchCounters(std::vector<std::shared_ptr<KXGEGem>> gems, Callback<> onComplete);
    void onCounterApplied(Event& event);
    void onRecheckForMatchesComplete();
    void applyEffectsFrom(const std::shared_ptr<KXGEEffectListResponse>& response, std::size_t index,
                          Callback<> onComplete);

    std::shared_ptr<KXGEGameModel> _gameModel;
    Callback<> _onCounterLaunched;
    Callback<> _onRecheckComplete;
};
