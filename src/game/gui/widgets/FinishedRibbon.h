#pragma once

#include "platform/lattice/Sprite.h"

/// Lies across the cover of an event that has ended.
class FinishedRibbon : public lattice::Sprite {
public:
    explicit FinishedRibbon(double width) : _width(width) {}

protected:
    void init() override;

private:
    double _width;
};
