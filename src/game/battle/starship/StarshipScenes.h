#pragma once

#include "platform/timeline/TimelineClip.h"

/// How a ship looks: it arrives, floats, fires and is hit.
class StarshipScenes : public lattice::Sprite {
public:
    explicit StarshipScenes(timeline::TimelinePtr animation) : _animation(std::move(animation)) {}

    /// Burns and smokes, from the next scene on.
    bool starshipDamage = false;

    void playSceneIntro(Callback<> onComplete) { play("intro", ARRIVAL_FPS, false, std::move(onComplete)); }
    /// After this and after a shot it floats.
    void playSceneIntroEnds(Callback<> onComplete) {
        play("intro_ends", ARRIVAL_FPS, true, std::move(onComplete));
    }
    void playSceneIdle();
    void playSceneLowShot() { play("low_shot" + starshipDamageSuffix(), FPS, true); }
    void playSceneHightShot() { play("hight_shot" + starshipDamageSuffix(), FPS, true); }
    void playSceneLowImpact() { play("low_impact" + starshipDamageSuffix(), FPS); }
    void playSceneHightImpact() { play("hight_impact" + starshipDamageSuffix(), FPS); }

    std::string starshipDamageSuffix() const { return starshipDamage ? "_damage" : ""; }

protected:
    void init() override;

private:
    static constexpr double FPS = 60, ARRIVAL_FPS = 90;
    void play(const std::string& scene, double fps, bool floatsAfterwards = false,
              Callback<> onComplete = {});
    void onSequenceEnd();

    timeline::TimelinePtr _animation;
    std::shared_ptr<timeline::TimelineClip> _clip;
    bool _floatsAfterwards = false;
    Callback<> _onComplete;
};
