#pragma once

#include "utils/LatticeUtils.h"

/// Heights and vertical places that were drawn for a stage 1136 or 960 high, on the stage there is.
namespace CoordinateScaler {

inline double converFromIphone5ToIphone4SCoordinates(double y) {
    return y * 960 / 1136;
}
/// From a stage 960 high.
inline double converToLatticeStageCoordinates(double y) {
    return y / 960 * std::trunc(LatticeUtils::stageSize().value_or(Point()).y);
}
/// From a stage 1136 high.
inline double converFromIphone5ToLatticeCoordinates(double y) {
    return converToLatticeStageCoordinates(converFromIphone5ToIphone4SCoordinates(y));
}

}
