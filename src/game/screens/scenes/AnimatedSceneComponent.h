#pragma once

#include "engine/utils/TimelineAssetsManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/screens/scenes/PositionableSceneComponent.h"

/// A cut-scene over a timeline animation in place of pictures.
class AnimatedSceneComponent : public PositionableSceneComponent {
public:
    AnimatedSceneComponent(KXGESceneTemplatePtr sceneTemplate,
                           std::shared_ptr<lattice::AssetManager> assetManager,
                           std::shared_ptr<TimelineAssetsManager> timelineManager)
        : PositionableSceneComponent(std::move(sceneTemplate), std::move(assetManager)),
          _timelineManager(std::move(timelineManager)) {}

protected:
    void drawBackground() override {
        const std::string id = VXAssetsManager::animatedSceneName(_sceneTemplate->order);
        if (!_timelineManager->hasAnimation(id)) return;
        const auto clip = _timelineManager->getMovieClip(id);
        clip->loop = false;
        clip->gotoAndPlay("default");
        if (_sceneTemplate->loop)
            clip->addEventListener(timeline::TimelineClip::SEQUENCE_END, this, [this, clip = clip.get()] {
                clip->gotoAndPlay(std::clamp(_sceneTemplate->loopFrame, 1, clip->frames()));
            });
        const double scale = std::max(1.0, height() / SKY_HEIGHT);
        clip->setScale(scale);
        // Lower stages lose more below than above: what the animation shows stays between the boxes of text.
        const double lower = std::max(0.0, SCENE_HEIGHT - height()) / 5;
        clip->setPosition((width() - clip->width()) / 2, (height() - clip->height()) / 2 + lower);
        addChild(clip);
    }
    lattice::TexturePtr pictureOfZone(int) const override { return nullptr; }

private:
    static constexpr double SCENE_HEIGHT = 1136; // for which the animations were drawn
    static constexpr double SKY_HEIGHT = 1600;   // it reaches beyond the animation, for higher stages

    std::shared_ptr<TimelineAssetsManager> _timelineManager;
};
