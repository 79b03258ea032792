#pragma once

#include "game/battle/starship/StarShipMovieClip.h"

/// A ship with one picture for each state. What lasts a moment gives way to the still picture of a healthy or
/// a damaged ship.
/// The game has no use for this and its base so far; it uses StarshipScenes.
class Idle : public StarShipMovieClip {
public:
    enum State {
        STARSHIP_STATUS_NEW,
        STARSHIP_STATUS_DAMAGE,
        STARSHIP_STATUS_BLINK_NEW,
        STARSHIP_STATUS_BLINK_DAMAGE,
        STARSHIP_STATUS_BLINK_BRIGHT,
        STARSHIP_STATUS_SHOOT_LOW,
        STARSHIP_STATUS_SHOOT_LOW_BLINK_DAMAGE,
        STARSHIP_STATUS_SHOOT_LOW_BLINK_BRIGHT,
        STARSHIP_STATUS_SHOOT_HIGHT,
        STARSHIP_STATUS_SHOOT_HIGHT_BLINK_DAMAGE,
        STARSHIP_STATUS_SHOOT_HIGHT_BLINK_BRIGHT,
        STARSHIP_STATUS_BLINK, // the blink that suits the ship
        STARSHIP_STATUS_IMPACT,
    };
    using StarShipMovieClip::StarShipMovieClip;

    void setStarshipView(int state);
    void setDamage(bool isDamaged);

private:
    void showState();

    int _state = STARSHIP_STATUS_NEW;
    bool _isDamaged = false;
    lattice::AnimationPtr _return; // to the still picture
};
