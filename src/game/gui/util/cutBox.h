#pragma once

#include "platform/core/Geometry.h"

#include <vector>

/// The outline of a box with cut corners, such as a mask for what lies on it.
inline std::vector<Point> cutBox(const Rectangle& box, double cut) {
    const double left = box.x, top = box.y, right = left + box.width, bottom = top + box.height;
    return {{left + cut, top},     {right - cut, top},   {right, top + cut},   {right, bottom - cut},
            {right - cut, bottom}, {left + cut, bottom}, {left, bottom - cut}, {left, top + cut}};
}
