#pragma once

#include "platform/lattice/Layer.h"

#include <optional>

namespace LatticeUtils {

/// The 2D stage's width and height; nothing before there is one.
inline std::optional<Point> stageSize() {
    const auto layer = lattice::Layer::current();
    if (!layer) return {};
    return Point{layer->stage()->width(), layer->stage()->height()};
}

inline std::optional<Point> stageCenter() {
    const auto size = stageSize();
    return size ? std::optional(Point{size->x / 2, size->y / 2}) : std::nullopt;
}

}
