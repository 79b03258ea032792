#pragma once

#include "platform/lattice/Quad.h"

/// A dark or coloured ground behind texts.
class RectangleGraphic : public lattice::Quad {
public:
    RectangleGraphic(double w, double h, lattice::Color color = 0x000000, double alpha = 1)
        : Quad(w, h, color, alpha) {}
};
