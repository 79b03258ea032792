#pragma once

#include "game/base/BaseScreenControler.h"
#include "game/battle/GameModel.h"
#include "game/battle/IGameView.h"
#include "game/catalogue/EventType.h"
#include "game/catalogue/GlobalConstants.h"

/// The course of every battle. A kind of battle names its view and model, fills the model with the units, and
/// shows what powers do to them:
///
///     class CharacterGameController
///         : public Screen<CharacterGameView, CharacterGameModel, TutorialGameController> { … };
///
/// The view is an IGameView. Each step waits until the view has shown the one before.
class GameController : public BaseScreenControler {
public:
    static constexpr auto EVENT_FORCE_GAME_FINISHED = EventType::FORCE_GAME_FINISHED;
    static constexpr auto EVENT_POWER_TRIGGERED = EventType::POWER_TRIGGERED;

    GameController();

    /// May the player act now? Cards, gems, powers, energy panels, pause and ships all follow this one
    /// answer. No from the moment in which a power is tapped or gems are swapped, and after the end; yes when
    /// the move is the player's again and the board ready for it.
    bool mayPlayerAct() const { return _mayPlayerAct; }

    void preinitialize(Callback<> success, Callback<> error) override;
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;

protected:
    /// What is to be read while a battle of that kind loads.
    static std::vector<std::string> tipsFor(int gameType);

    GameModelPtr gameModel() const { return std::static_pointer_cast<GameModel>(model()); }
    IGameView& gameView() const { return dynamic_cast<IGameView&>(*view()); }

    void initializeViewEvents() override;
    void initializeModelEvents() override;
    void onSavegameUpdated() override {} // the battle's own units are shown
    void initModelWithGlobalParams() override;
    /// A kind of battle calls initGame() and lists its assets first.
    void runSynchronousProcess(Callback<> success, Callback<> error) override;

    void letPlayerAct(bool isAllowed);
    /// The move is the player's, and the board ready for it.
    virtual void onMoveEnabled();

    // Turns
    void onTurnChanged() override;
    void beginTurn(Callback<> onComplete) override;
    void startMove() override;
    /// After all that happens by itself when the turn begins.
    virtual void beginMove();
    void onTurnFinished() override;
    void endTurn() override;
    /// The same side again, as if the turn had changed.
    void skipTurn();
    virtual void onGemSelected(Event& event);
    /// Of the player's side, for a gem of that label; null for nobody.
    virtual KXGEHeroVOPtr heroFor(const std::string& gem) const;
    /// The match has left a gem that does more.
    virtual void onSpecialProduced(Event& event);

    // What a turn's attacks look like; by itself one comes after the other
    virtual void resolveAttacks(Callback<> onComplete);
    virtual void playAttacks(const std::vector<AttackVOPtr>& attacks, Callback<> onComplete);
    virtual void resolveAttack(const AttackVOPtr& attack, Callback<> onComplete);
    virtual void onResolveAttacksComplete(Callback<> onComplete);

    // Powers. The kind of battle shows what one does, then calls onPowerShown().
    void onPowerApplied(Event& event) override = 0;
    void onPowerShown(const KXGEPowerEffectResponse& power) override;
    void launchPassivePowers(const GameModel::Heroes& heroes, Callback<> onComplete);
    void onRequireEffectParams(Event& event) override;
    void preApplyEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                  Callback<> onComplete) override;
    void applyEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                               Callback<> onComplete) override;
    /// Goes on unless one side has nobody left.
    void checkIfGameFinish(Callback<> onComplete) {
        kxEngine()->isFinished() ? onGameFinished() : onComplete();
    }

    // The end. It comes once, whatever asks for it.
    /// Goes on record as soon as it is decided: the last blow is yet to be seen, and the game may be closed.
    virtual void settleResult();
    void onGameFinished() override;
    virtual bool userWin() const;

private:
    void tellLastResult(const Callback<>& next);

    void onPowerTriggered(Event& event);
    void launchPower(const HeroPowerDAO& launched);
    void onPassivePowerLaunched(std::vector<HeroPowerDAOPtr> waiting, Callback<> onComplete);
    void onChoiceCancelled();
    void matchDestroyedGems(const KXGEEffectResponse& effect);

    void showIndicators(Callback<> onComplete);
    void makeExtraMove();

    void onHeroParalyzed(Event& event);
    void onHeroUnParalyzed(Event& event);
    void onHeroBehaviorLaunched(Event& event);
    void onHeroBehaviorFinished(Event& event);

    void onForceFinished();
    void resolveGame();
    /// Takes the next step, once it is known and the banner has been read.
    void goOn();
    void onResolutionFailed(const std::string& code);
    void onGameFinishedComplete();

    bool _mayPlayerAct = false;
    bool _hasPoisonActed = false; // in this turn
    bool _isGameFinished = false, _isBannerRead = false;
    Callback<> _nextStep; // after the banner, once the back end has answered
    RequestLock _lockUntilAnswer;
    bool _hasGenerateSpecialGemInTurn = false; // earns another move
    Callback<> _onPassivePowerLaunchedCallback;
    lattice::AnimationPtr _repeatCall; // counts the seconds
};
