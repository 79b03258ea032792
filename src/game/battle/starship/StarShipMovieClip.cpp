/*
 * Plays a ship's pictures and is on the juggler only between activate() and deactivate().
 * playAndRemove() marks the clip, so that its "complete" event also disposes of it.
 */
#include "game/battle/starship/StarShipMovieClip.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double FADE_SECONDS = 1;

}

// The underscore keeps "ship1" from also taking the textures of "ship10". Only the player's ship
// can be touched.
StarShipMovieClip::StarShipMovieClip(const lattice::AssetManager& assetManager, const std::string& name,
                                     bool isHero, bool isLooping, double fps)
    : MovieClip(assetManager.getTextures(name + "_"), fps) {
    setLoop(isLooping);
    setTouchable(isHero);
}

void StarShipMovieClip::init() {
    MovieClip::init();
    deactivate();
    addEventListener("complete", this, &StarShipMovieClip::onComplete);
}

void StarShipMovieClip::activate() {
    play();
    setVisible(true);
    if (!lattice::juggler().contains(shared(this))) lattice::juggler().add(shared(this));
}

void StarShipMovieClip::deactivate() {
    stop();
    setVisible(false);
    lattice::juggler().remove(shared(this));
}

void StarShipMovieClip::playAndRemove() {
    _isRemovedAtEnd = true;
    activate();
}

void StarShipMovieClip::onComplete() {
    if (!_isRemovedAtEnd) return;
    deactivate();
    dispose();
}

void StarShipMovieClip::fadeAndDeactivate() {
    fadeAnimation(shared(this), FADE_SECONDS, 0, {.onComplete = guard(this, [this] { deactivate(); })});
}

void StarShipMovieClip::showFrame(int frame) {
    setVisible(true);
    // The frame is set without the juggler, so this also works on a clip that was never activated.
    setCurrentFrame(std::size_t(frame));
    pause();
}
