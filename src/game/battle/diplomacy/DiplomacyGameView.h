#pragma once

#include "game/battle/GameView.h"
#include "game/battle/RestingScene.h"
#include "game/battle/diplomacy/CounterView.h"
#include "game/battle/diplomacy/DiplomacyProgressBar.h"
#include "game/battle/diplomacy/IDiplomacyGameView.h"
#include "game/battle/diplomacy/Scene3DView.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/prism/TextureLibrary.h"

/// The negotiation above the board, with the turns that are left and the score between the two. The 3D scene
/// lies over the 2D layer until everything has come, and then behind it.
class DiplomacyGameView : public GameView, public IDiplomacyGameView {
public:
    void loadAssets(Callback<> success, Callback<> error) override;
    void updateUI() override;
    void enterAnimation(Callback<> complete) override { complete(); }
    void exitAnimation(Callback<> complete) override { complete(); }
    void playIntro(Callback<> onComplete) override;
    void showFinish(bool userWin, Callback<> onComplete) override;

    void showPopupGemInfoDiplomacy(const KXGEGemPtr& gem, const KXGEHeroVOPtr& hero,
                                   const KXGEHeroVOPtr& rival) override;

protected:
    void onDispose() override;
    Paths getApplicationAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override { return {}; }
    void initializeView() override;
    void initializeEnergyPanels() override {}
    void onKXEngineGemMatched(Event& event) override;
    /// The gem stays picked.
    void onGemPopupLeft() override { onPopupGemSelectedClosed(); }

    DiplomacyGameModel& diplomacyGameModel() const { return modelAs<DiplomacyGameModel>(); }
    /// Everything has come, and the player may begin.
    virtual void onEnterAnimationCompleteEvent();
    /// From pixels of the 3D viewport.
    static Point placeOnStage(Point pixel);

    std::shared_ptr<CounterView> _counterView;
    std::shared_ptr<DiplomacyProgressBar> _diplomacyProgressBar;
    std::shared_ptr<Scene3DView> _scene3DView;

private:
    void loadFaces(Callback<> onLoaded);
    void prepareScene();
    void showFaces() const;
    void fitSceneAboveBoard() const;
    void drawGround();
    void removeGround();
    std::vector<lattice::DisplayObjectPtr> partsAfterEntrance() const;
    void playEntrance(Callback<> onComplete);
    void sendGems(const KXMatch& match, Callback<> onComplete);
    void showHeroInfo(const KXGEHeroVOPtr& hero);

    prism::SceneLoaderPtr _loader;
    std::shared_ptr<prism::TextureLibrary> _library3D;
    std::shared_ptr<lattice::RenderTexture> _groundPicture;
    lattice::ImagePtr _ground;                   // until the scene lies behind the board
    std::shared_ptr<RestingScene> _restingScene; // once it lies there
    bool _scene3dReady = false;
};
