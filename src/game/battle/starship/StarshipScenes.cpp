/*
 * Plays a ship's named scenes on a single clip, one at a time. Starting a scene replaces the one
 * that runs, whose callback is then dropped uncalled.
 */
#include "game/battle/starship/StarshipScenes.h"

using timeline::TimelineClip;

void StarshipScenes::init() {
    Sprite::init();
    _clip = make<TimelineClip>(_animation, FPS);
    _clip->addEventListener(TimelineClip::SEQUENCE_END, this, &StarshipScenes::onSequenceEnd);
    addChild(_clip);
}

void StarshipScenes::playSceneIdle() {
    play("idle" + starshipDamageSuffix(), FPS);
    // Set after play(), which turns looping off.
    _clip->loop = true;
}

void StarshipScenes::play(const std::string& scene, double fps, bool floatsAfterwards,
                          Callback<> onComplete) {
    _floatsAfterwards = floatsAfterwards;
    _onComplete = std::move(onComplete);
    _clip->fps = fps;
    _clip->loop = false;
    _clip->gotoAndPlay(scene);
}

void StarshipScenes::onSequenceEnd() {
    if (_clip->loop) return;
    // Taken out first because playSceneIdle() overwrites _onComplete. It is called last, so a
    // scene that it starts isn't replaced by the idle one.
    const auto onComplete = std::exchange(_onComplete, {});
    if (_floatsAfterwards) playSceneIdle();
    onComplete();
}
