#pragma once

#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/ImageLoader.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Animation.h"

/// An arrow that bobs above something.
class TutorialArrow : public controls::ImageLoader, public IComponentView {
public:
    static constexpr double WIDTH = 120, HEIGHT = 116;

    explicit TutorialArrow(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// Above a place on the stage.
    static std::shared_ptr<TutorialArrow> pointingAt(const Rectangle& place);

    void drawInitialUI() override;
    void updateUI() override {}
    /// It bobs from where it stands by the time that it is on the stage.
    void show();
    void hide();

protected:
    void init() override;

private:
    void bob();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    tween::AnimationPtr _bobbing;
};
