#pragma once

#include "game/base/BaseScreenView.h"
#include "game/screens/scenes/PositionableSceneComponent.h"
#include "game/screens/scenes/SceneModel.h"
#include "platform/controls/Button.h"
#include "platform/tween/Timeline.h"

/// One cut-scene after the other, with two buttons: the first hurries a scene and then goes on to the next,
/// the second leaves them all.
class SceneView : public BaseScreenView {
public:
    void enterAnimation(Callback<> complete) override;
    void exitAnimation(Callback<> complete) override { complete(); }

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/scenes"}; }
    Paths getStorageAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override;
    void drawInitialUI() override;

private:
    SceneModel& sceneModel() const { return modelAs<SceneModel>(); }
    controls::ButtonPtr addMenuButton(const std::string& texture, double middleX);
    std::shared_ptr<PositionableSceneComponent> createSceneComponent(const KXGESceneTemplatePtr& scene);
    /// False when there is none left.
    bool showNextScene();
    void onSceneShowComplete();
    void onNext();
    void onSkip();
    void finish();
    void stopPulse();
    void registerInitScene();
    void registerEndScene(bool isSkipped = false);
    std::string sceneKey() const;

    lattice::SpritePtr _sceneContainer = make<lattice::Sprite>();
    controls::ButtonPtr _nextBtn;
    tween::TimelinePtr _pulse;
    int _index = -1;
    std::shared_ptr<PositionableSceneComponent> _scene; // null before the first and after the last
    bool _canHurry = false;                             // lines are still coming
    double _sceneSeconds = 0;
    bool _isFinished = false;
};
