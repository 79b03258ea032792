/*
 * Joins the view and the model of the ships' battle and replaces the steps of the base controller
 * that differ here: preparing the game, charging powers and showing their effects.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/battle/TutorialGameController.h"
#include "game/battle/starship/StarshipGameModel.h"
#include "game/battle/starship/StarshipGameView.h"

/// The battle of ships.
class StarshipGameController : public Screen<StarshipGameView, StarshipGameModel, TutorialGameController> {
public:
    std::vector<std::string> loadingTips() const override {
        return tipsFor(GlobalConstants::GAME_TYPE_STARSHIP);
    }

protected:
    void runSynchronousProcess(Callback<> success, Callback<> error) override;
    // Only a turn of the player's has a delay; after the rival's there is none.
    double getChangeTurnDelay() const override { return turn() == KXPlayer::USER ? 0.4 : 0; }
    KXGEHeroVOPtr heroFor(const std::string& gem) const override;

    void onPowerApplied(Event& event) override;
    void showCounterFinishedEffect(const KXGEEffectListResponsePtr& response, Callback<> onComplete) override;

private:
    // The same object as view(), seen through the interface that has the ships' own animations.
    IStarshipGameView& starshipView() const;
    std::vector<std::string> battleAssets() const;
    void applyEffectsInStarship(const KXGEEffectListResponsePtr& response, Callback<> onComplete);
    void showDamage(const KXGEEffectListResponsePtr& response, const KXEGHeroEffectAppliedPtr& effect,
                    Callback<> onComplete);
};
