#pragma once

#include "engine/match/HeroPowerDAO.h"
#include "engine/match/IKXGEGameView.h"
#include "engine/match/KXGEEffectRequest.h"
#include "engine/match/KXGEEffectRequiredParam.h"
#include "engine/match/KXGEEffectResponse.h"
#include "game/battle/AttackVO.h"

/// All that a battle asks of whoever shows it. What takes time calls back once, when it has been seen. What
/// isn't overridden shows nothing and is over at once, so that a battle without pictures needs no more than a
/// board.
class IGameView : public IKXGEGameView {
public:
    void resolveAttack(const KXGEAttackVO&) override {}
    void updateTeamsEnergy(const Dictionary<int>&, const Dictionary<int>&) override {}
    /// The units come onto the scene, before anybody acts.
    virtual void playIntro(Callback<> onComplete) { onComplete(); }

    // Whether the player may do anything: the battle decides, and all that can be touched follows
    virtual void enableInteraction() {}
    virtual void disableInteraction() {}

    // Turns
    virtual void showPlayerIndicator(bool /*isUser*/, Callback<> onComplete) { onComplete(); }
    virtual void hidePlayerIndicator(bool /*isUser*/, Callback<> onComplete) { onComplete(); }
    /// The values of one side's tokens of one class. False when there are none.
    virtual bool showAnimSpecialGems(const ClassRecord&, int /*player*/, Callback<> onComplete) {
        onComplete();
        return false;
    }

    // Attacks. The units have suffered them already.
    virtual void showAttack(const KXEGHeroEffectAppliedPtr&, Callback<> onComplete) { onComplete(); }
    virtual void showShieldRegeneration(const AttackVOPtr&, Callback<> onComplete) { onComplete(); }

    // What happens to units
    /// Their health is this now.
    virtual void updateHeroHPs(const KXGEHeroVOPtr&, int /*health*/) {}
    virtual void showHeroParalized(const KXGEHeroVOPtr&) {}
    virtual void showHeroUnParalized(const KXGEHeroVOPtr&) {}
    virtual void showBehaviorStarted(const KXGEHeroVOPtr&, const KXGEHeroBehaviorPtr&,
                                     Callback<> onComplete) {
        onComplete();
    }
    virtual void showBehaviorLaunched(const KXGEHeroVOPtr&, const KXGEHeroBehaviorPtr&) {}
    virtual void showBehaviorFinished(const KXGEHeroVOPtr&, const KXGEHeroBehaviorPtr&) {}

    // Powers
    virtual void showPowerAnimation(const KXGEPowerVOPtr&, bool /*isUser*/, Callback<> onComplete) {
        onComplete();
    }
    virtual void updateEnergyAfterApplyPower(const std::string& /*heroId*/, const std::string& /*powerId*/,
                                             bool /*isUser*/) {}
    /// For a rival whose powers the view decides on: one of the two goes on with the battle.
    virtual void launchRivalHeroPower(const HeroPowerDAO&, Callback<> changeTurn, Callback<>) {
        changeTurn();
    }
    /// Before the effect changes the board.
    virtual void showAnimEffectInKXEngine(const KXGEEffectResponsePtr&, int /*player*/,
                                          Callback<> onComplete) {
        onComplete();
    }
    // The player chooses. Without a choice the last callback comes.
    virtual void selectGemsChangeType(const std::shared_ptr<KXGEEffectRequiredGems>&, Callback<Cells>,
                                      Callback<> onCancel) {
        onCancel();
    }
    virtual void selectHeroes(int /*num*/, int /*player*/, Callback<std::vector<KXGEHeroVOPtr>>,
                              Callback<> onCancel) {
        onCancel();
    }
    /// The rival has chosen.
    virtual void showRivalRequiredParamsSelected(const KXGEEffectTargets&, Callback<> onComplete) {
        onComplete();
    }

    /// The player has picked a gem; the hero who would attack with it may be null.
    virtual void showPopupGemSelected(const KXGEGemPtr&, const KXGEHeroVOPtr&) {}

    // The end
    virtual void showFinish(bool /*hasWon*/, Callback<> onComplete) { onComplete(); }
    /// To the next screen.
    virtual void gameEnds(bool /*hasWon*/) {}
    // Both lead back to before the battle, which doesn't count.
    virtual void showPopupEventFinished() {}
    virtual void showPopupResultRefused() {}
};
