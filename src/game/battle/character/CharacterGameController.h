/*
 * Runs a battle between two teams of heroes, on top of the tutorial-capable controller. The
 * overrides follow a turn from the resolved match through the attacks to their completion, and the
 * private helpers play on the cards what an effect list did to the heroes. Steps that take a
 * callback report their end through it, so what follows them belongs in that callback and not
 * after the call.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/battle/TutorialGameController.h"
#include "game/battle/character/CharacterGameModel.h"
#include "game/battle/character/CharacterGameView.h"

/// The battle of heroes.
class CharacterGameController : public Screen<CharacterGameView, CharacterGameModel, TutorialGameController> {
public:
    std::vector<std::string> loadingTips() const override {
        return tipsFor(GlobalConstants::GAME_TYPE_CHARACTERS);
    }
    void updateModel() override;

protected:
    void runSynchronousProcess(Callback<> success, Callback<> error) override;
    // Depends on whoever turn() names at the moment of the call, so asking before or after the
    // turn passes on gives different answers.
    double getChangeTurnDelay() const override { return turn() == KXPlayer::USER ? 0.4 : 0; }

    void onMatchResolved(Event& event) override;
    void onPowerApplied(Event& event) override;
    void showCounterFinishedEffect(const KXGEEffectListResponsePtr& response, Callback<> onComplete) override;
    void resolveAttacks(Callback<> onComplete) override;
    void playAttacks(const std::vector<AttackVOPtr>& attacks, Callback<> onComplete) override;
    void resolveAttack(const AttackVOPtr& attack, Callback<> onComplete) override;
    void onResolveAttacksComplete(Callback<> onComplete) override;

private:
    ICharacterGameView& characterView() const;
    void applyEffectsInHeroes(const KXGEEffectListResponsePtr& response, Callback<> onComplete);
    void showHeroChanges(const KXGEEffectListResponse& response, bool isDamage, Callback<> onComplete);
};
