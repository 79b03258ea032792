#pragma once

#include "platform/lattice/Sprite.h"

/// Flickers for a moment, and shakes: tells in every frame by how much.
class DamageBlinkFX : public lattice::Sprite {
public:
    struct Steps {
        Callback<> start;
        Callback<Point, double> step; // how far to move, and the alpha
        Callback<> finish;
    };
    DamageBlinkFX(Steps steps, bool enableMove) : _steps(std::move(steps)), _enableMove(enableMove) {}

    /// While it blinks it begins anew.
    void startBlink();

private:
    void onFrame(Event& frame);

    Steps _steps;
    bool _enableMove;
    int _frame = 0;
    double _seconds = 0;
};
