#pragma once

#include "engine/match/IKXGEGameView.h"
#include "engine/match/KXGEGameVO.h"
#include "engine/screens/KXGEScreenView.h"
#include "engine/screens/game/KXGEHeroInterfaceView.h"

/// A battle of one hero a side, for games to build theirs on. The heroes wait beside the stage for a game's
/// own entrance, so that by itself only the board is seen.
/// The game has no use for this so far; it uses GameView.
class KXGEGameView : public KXGEScreenView, public IKXGEGameView {
public:
    KXGEGameVOPtr game; // set before the widgets are built

    void initializeUIComponents(Callback<> complete) override;

    const std::shared_ptr<KXGEEngine>& kxEngine() const override { return _kxEngine; }
    void resolveAttack(const KXGEAttackVO& attack) override;
    void updateTeamsEnergy(const Dictionary<int>&, const Dictionary<int>&) override {}
    void showAttack(const KXGEAttackVO& attack);
    void updateHeroHPs(const std::string& heroId, int newHPs);
    void changeTurns(Callback<> onCompleteAnimation);

protected:
    Paths getApplicationAssetsPaths() const override {
        return {"assets/game/game.png", "assets/game/game.xml", "assets/game/gems.png",
                "assets/game/gems.xml"};
    }
    void initKXEngine();
    virtual void onKXEngineGemSelected(Event&) {}

    // By the heroes' ids
    Dictionary<std::shared_ptr<KXGEHeroInterfaceView>> heroInterfaceViews;
    Dictionary<std::shared_ptr<KXGEHeroActionView>> heroActionViews;

private:
    std::shared_ptr<KXGEEngine> _kxEngine;
};
