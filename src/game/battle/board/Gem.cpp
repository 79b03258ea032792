/*
 * Gives a gem its reactions: it shrinks under a touch, changes picture, ground and size when
 * picked, and carries a particle overlay once its metatype makes it special. Selection enters
 * through setSelected, which swaps the texture, lays or removes the ground and then animates to
 * the resting scale. Metatypes enter through applyMetatype, which replaces the overlay and adds a
 * burst. Ground and overlay are each held in one field, and the old one is disposed before another
 * is made.
 */
#include "game/battle/board/Gem.h"

#include "animations/shortcuts.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/battle/board/LockCounterModifier.h"
#include "game/catalogue/EventType.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/GemParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/lattice/TouchEvent.h"

namespace {

constexpr double PRESSED_SCALE = 0.88;

}

void Gem::init() {
    KXGEGem::init();
    // A drag repeats MOVED, which is skipped so that the picture keeps the scale BEGAN gave it;
    // the other phases put it back to 1. Scaling the picture and not the gem keeps this apart from
    // the scale animation in setSelected.
    addEventListener("touch", this, [this](Event& event) {
        const auto phase = static_cast<lattice::TouchEvent&>(event).phase;
        if (phase != lattice::TouchPhase::MOVED && image())
            image()->setScale(phase == lattice::TouchPhase::BEGAN ? PRESSED_SCALE : 1);
    });
}

void Gem::setSelected(bool selected) {
    if (_selected == selected) return;
    stopHighlight();
    // Has to change before the animation below, since restingScale() depends on the selection: a
    // picked gem grows to 1.1 times its usual size.
    _selected = selected;
    showSelectedTexture(selected);
    showGround(selected);
    scaleFadeAnimation(shared(this), 0.2, restingScale(), alpha());
}

void Gem::showSelectedTexture(bool selected) {
    const auto texture = textureForType(selected ? type() + "_glow" : type());
    // Without a glow texture for its type, a picked gem keeps the picture it has.
    if (texture || !selected) changeMainTexture(texture);
}

/// The colours alone don't tell a picked gem from its neighbours.
void Gem::showGround(bool visible) {
    if (_ground) _ground->dispose();
    _ground.reset();
    const auto texture = visible ? assetManager()->getTexture("picked_gem") : nullptr;
    if (!texture) return;
    _ground = make<lattice::Image>(texture);
    _ground->centerPivot();
    // Index 0 puts the ground behind the gem's other children.
    addChildAt(_ground, 0);
}

void Gem::applyMetatype() {
    if (_particleFX) _particleFX->dispose();
    _particleFX.reset();
    // A metatype without a case leaves the gem with neither overlay nor burst.
    switch (metaType()) {
    case META_TYPE_SPECIAL:
        burst(ChangeGemFiveMatchFXData());
        return addOverlay(SpecialGemParticleFXData());
    case META_TYPE_SPECIAL_HOR:
        burst(ChangeGemFourMatchFXData());
        return addOverlay(ArrowsHorizontalFXData(0, 0, type()));
    case META_TYPE_SPECIAL_VER:
        burst(ChangeGemFourMatchFXData());
        return addOverlay(ArrowsVerticalFXData(0, 0, type()));
    }
}

void Gem::addOverlay(const ParticleFXData& recipe) {
    _particleFX = make<ParticleFX>(assetManager(), recipe);
    addChild(_particleFX);
    _particleFX->start();
}

// The sparkle is kept in no field, so a later applyMetatype doesn't cut it short; timeToKill has
// to end it.
void Gem::burst(const ParticleFXData& recipe) {
    dispatchEvent(EventType::GENERATED_SPECIAL_GEM, true);
    const auto sparkle = make<ParticleFX>(assetManager(), recipe);
    sparkle->timeToKill = 2;
    addChild(sparkle);
    sparkle->start();
}

void Gem::addCounterModifier(int turn) {
    KXGESoundManager::playEffect(SoundNames::SFX_BOARD_GEM_COUNTER_ACTIVATE);
    setLock(make<LockCounterModifier>(), turn);
}

void Gem::destroy() {
    // Names KXGem and not the direct base KXGEGem, so anything KXGEGem adds to destroy() is left
    // out.
    KXGem::destroy(); // the token is seen to the end
}

void Gem::updateTextruesZIndexes() {
    KXGEGem::updateTextruesZIndexes();
    bringToTop(_particleFX);
}
