#pragma once

#include "game/base/Screen.h"
#include "game/battle/GameModel.h"
#include "game/screens/rewards/RewardsGameView.h"

/// What a won battle has brought. The player collects it, and the story or the versus event goes on. A start
/// of the game may lead here as well; then nothing is known of the battle.
class RewardsGameController : public Screen<RewardsGameView, RewardsGameModel> {
public:
    RewardsGameController();

protected:
    void initializeViewEvents() override;
    void initModelWithGlobalParams() override;
    void initModelWithExtraParams() override;
    void initModelWithSavegame(KXGESaveGameVO& saveGame) override;
    void onSavegameUpdated() override {} // what was won stays in view while it is collected

    /// Collect can be pressed.
    virtual void onEnterAnimationCompleted(Event&) {}
    /// The back end has handed it over.
    virtual void onCollected() {}

private:
    void collect();
    void consumeRewards(const Callback<>& done, const Callback<std::string>& failed);
    void countWin();
    void showDailyReward();
    void loadNextSection();

    GameModelPtr _gameModel; // null when the battle isn't known
    bool _isEndReported = false, _isWinCounted = false;
};
