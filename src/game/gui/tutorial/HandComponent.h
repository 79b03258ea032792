#pragma once

#include "platform/lattice/Sprite.h"

/// A hand that keeps tapping at something. Its position is its middle.
class HandComponent : public lattice::Sprite {
public:
    /// Degrees, clockwise; at 0 it points to the right.
    explicit HandComponent(int direction = 0) : _direction(direction) {}

    /// Beside a place on the stage, pointing at it.
    static std::shared_ptr<HandComponent> pointingAt(const Rectangle& place, int direction);

protected:
    void init() override;

private:
    void startTapping();

    int _direction;
};
