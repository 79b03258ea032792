/*
 * Declares the battle view that holds a StarshipPlayerView for the user and one for the rival,
 * next to the space scene, and receives the battle's events for both. An event names its side
 * either by a bool, which side() turns into a view, or by a hero, for which there is sideOf().
 * Animated steps report their end through a callback, and StarshipTests passes an empty one to
 * showAttack(). Through the accessors StarshipTests also reaches each ship and sets its status
 * directly.
 */
#pragma once

#include "game/battle/GameView.h"
#include "game/battle/starship/IStarshipGameView.h"
#include "game/battle/starship/StarshipPlayerView.h"

/// Both ships in the space above the board.
class StarshipGameView : public GameView, public IStarshipGameView {
public:
    void updateUI() override;
    // Entering and leaving have no transition here: complete runs before the call returns, so a
    // caller must have its own state ready beforehand.
    void enterAnimation(Callback<> complete) override { complete(); }
    void exitAnimation(Callback<> complete) override { complete(); }
    void playIntro(Callback<> onComplete) override;
    void enableInteraction() override;
    void disableInteraction() override;
    void showPlayerIndicator(bool isUser, Callback<> onComplete) override;

    // Attacks
    void showAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onComplete) override;
    void showShieldRegeneration(const AttackVOPtr& attack, Callback<> onComplete) override;
    void showHeroParalized(const KXGEHeroVOPtr& hero) override;
    void showHeroUnParalized(const KXGEHeroVOPtr& hero) override;

    // Powers
    void showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) override;
    void updateEnergyAfterApplyPower(const std::string& heroId, const std::string& powerId,
                                     bool isHero) override;
    void showShieldRegenerationEffect(bool isHero, Callback<> onComplete) override;
    void showPowerAnimationFake(bool isHero, const KXEGHeroEffectAppliedPtr& effect,
                                Callback<> onComplete) override;
    void showPowerImpactAnimation(bool isHero, const KXEGHeroEffectAppliedPtr& effect,
                                  Callback<> onComplete) override;
    bool hasPowerAnimation(const KXGEPowerVO& power) const override;
    void updateHeroHPs(const KXGEHeroVOPtr& hero, int value) override;
    void updateHeroShieldBar(const KXGEHeroVOPtr& hero, int value) override;

    void showFinish(bool userWin, Callback<> onComplete) override;

    // These return references to the members, so copy the pointer to keep a side beyond the life
    // of this view.
    const StarshipPlayerViewPtr& userPlayerView() const { return _userPlayerView; }
    const StarshipPlayerViewPtr& rivalPlayerView() const { return _rivalPlayerView; }
    const std::shared_ptr<TurnIndicator>& turnIndicator() const { return _turnIndicator; }

protected:
    void onDispose() override;
    Paths getApplicationAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override;
    void initializeView() override;
    void showDisabler() override;
    void onKXEngineGemMatched(Event& event) override;
    std::string getScreenIdLosePage() const override;

    /// Both ships have come.
    virtual void onCompleteIntroAnimations();

private:
    const StarshipPlayerViewPtr& sideOf(const KXGEHeroVOPtr& hero) const;
    // True is the user's side and false the rival's, whoever's turn it is. Nothing checks for
    // null: until the sides are made, the result is an empty pointer.
    const StarshipPlayerViewPtr& side(bool isHero) const {
        return isHero ? _userPlayerView : _rivalPlayerView;
    }
    void bringShips(Callback<> onComplete);
    void showShipInfo(const ShipVOPtr& ship);

    SpaceScenePtr _scene;
    StarshipPlayerViewPtr _userPlayerView, _rivalPlayerView;
};
