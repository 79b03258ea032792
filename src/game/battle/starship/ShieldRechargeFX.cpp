/*
 * Plays a glowing clip over one ship, faded in at its start and out at its end. Callers wait in a
 * list that is served when the clip reaches its end, so a restart delays earlier callers but loses
 * none.
 */
#include "game/battle/starship/ShieldRechargeFX.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double SCALE = 1.5, ALPHA = 0.6;
constexpr Point USER_PLACE{-350, -485}, RIVAL_PLACE{20, -715};
constexpr double IN_SECONDS = 1, OUT_SECONDS = 0.5;

}

void ShieldRechargeFX::init() {
    Sprite::init();
    setTouchable(false);
    setAlpha(0);
    _clip = make<timeline::TimelineClip>(_animation, 60);
    _clip->loop = false;
    _clip->setScale(SCALE);
    _clip->setAlpha(ALPHA);
    _clip->setBlendMode(lattice::BlendMode::ADD);
    const Point place = _isHero ? USER_PLACE : RIVAL_PLACE;
    _clip->setPosition(place.x, place.y);
    _clip->addEventListener(timeline::TimelineClip::SEQUENCE_END, this, &ShieldRechargeFX::onSequenceEnd);
    addChild(_clip);
}

void ShieldRechargeFX::playShieldRecharge(Callback<> onComplete) {
    _waiting.push_back(std::move(onComplete));
    // The fade-out of an earlier run may still be going and would work against the new fade-in.
    lattice::juggler().removeTweens(this);
    setAlpha(0);
    fadeAnimation(shared(this), IN_SECONDS, 1);
    _clip->gotoAndPlay("alpha_60");
}

void ShieldRechargeFX::onSequenceEnd() {
    lattice::juggler().removeTweens(this);
    fadeAnimation(shared(this), OUT_SECONDS, 0);
    // The list is emptied before the calls, so a callback can start the next recharge and wait for
    // that one.
    for (const auto& onComplete : std::exchange(_waiting, {}))
        onComplete();
}
