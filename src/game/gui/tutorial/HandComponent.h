#pragma once

#include "platform/lattice/Sprite.h"

/// A hand that keeps tapping at something. Its position is its middle.
class HandComponent : public lattice::Sprite {
public:
    // Where it points: degrees, clockwise
    static constexpr int DIRECTION_E = 0, DIRECTION_SE = 45, DIRECTION_S = 90, DIRECTION_SW = 135,
                         DIRECTION_W = 180, DIRECTION_NW = 225, DIRECTION_N = 270, DIRECTION_NE = 315;

    explicit HandComponent(int direction = DIRECTION_E) : _direction(direction) {}

    /// Beside a place on the stage, pointing at it.
    static std::shared_ptr<HandComponent> pointingAt(const Rectangle& place, int direction);

protected:
    void init() override;

private:
    void startTapping();

    int _direction;
};
