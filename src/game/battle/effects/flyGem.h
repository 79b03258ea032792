#pragma once

#include "platform/lattice/Image.h"

/// Takes a gem's picture from its place through the points, with a trail behind it. It is gone at the last
/// one.
void flyGem(lattice::Sprite& layer, const lattice::ImagePtr& gem, std::string_view trailPicture,
            std::vector<Point> points, double seconds);
