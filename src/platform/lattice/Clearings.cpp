/*
 * Finds rectangles in which a mask of polygons is the same everywhere, either wholly shown or
 * wholly hidden. The box is cut into horizontal strips, and in each strip the ranges touched by
 * polygon sides are left out. What remains between them is tested at its centre, joined to an
 * equal piece above and kept if it is large enough. inBoth() combines the results of two nested
 * masks.
 */
#include "platform/lattice/Clearings.h"

#include <cmath>

namespace lattice {

namespace {

using Area = std::vector<Point>;

constexpr int HIGHEST_STRIP = 24; // pixels; a slanted side takes away less from low ones
constexpr int LEAST_WIDTH = 24, LEAST_AREA = 1000;
constexpr double SOFT = 2; // around each side

/// Visits the sides of all areas.
template <class Visit>
void forEachSide(const std::vector<Area>& areas, Visit visit) {
    // Starts with the closing side, from the last corner to the first. An empty area has no sides:
    // the wrapped index is never used.
    for (const Area& area : areas)
        for (std::size_t i = 0, before = area.size() - 1; i < area.size(); before = i++)
            visit(area[before], area[i]);
}

/// Heights between which no corner lies.
std::vector<int> cutIntoStrips(const std::vector<Area>& areas, const Box& within) {
    // For a box from 0 to 60 and a corner at y = 30.5, the heights are 0, 24, 28, 33, 48 and 60.
    // Corners outside the box are clamped to its edges.
    std::vector<int> heights;
    const auto add = [&](double height) {
        heights.push_back(static_cast<int>(std::clamp(height, double(within.top), double(within.bottom))));
    };
    for (int y = within.top; y < within.bottom; y += HIGHEST_STRIP)
        heights.push_back(y);
    heights.push_back(within.bottom);
    for (const Area& area : areas)
        for (const Point corner : area) {
            add(std::floor(corner.y - SOFT));
            add(std::ceil(corner.y + SOFT));
        }
    std::ranges::sort(heights);
    heights.erase(std::unique(heights.begin(), heights.end()), heights.end());
    return heights;
}

/// From where to where a side touches the strip; empty when it doesn't.
std::pair<int, int> reach(Point a, Point b, double top, double bottom) {
    if (a.y > b.y) std::swap(a, b);
    if (b.y < top || a.y > bottom) return {0, 0};
    const auto at = [&](double y) {
        return a.y == b.y ? a.x : a.x + (b.x - a.x) * (std::clamp(y, a.y, b.y) - a.y) / (b.y - a.y);
    };
    // A level side has no single x for a height, so its two ends count. For a side from (0, 0) to
    // (100, 100) and the strip 24 to 48, the caller asks for 22 to 50 and gets 20 to 52.
    const auto [left, right] = a.y == b.y ? std::minmax({a.x, b.x}) : std::minmax({at(top), at(bottom)});
    return {static_cast<int>(std::floor(left - SOFT)), static_cast<int>(std::ceil(right + SOFT))};
}

bool isInside(const std::vector<Area>& areas, Point point) {
    return std::ranges::any_of(areas, [&](const Area& area) {
        bool isIn = false;
        forEachSide({area}, [&](Point a, Point b) {
            // Counts the sides to the right of the point; an odd number means inside. Level sides
            // fail the first test, so the division is never by zero.
            if ((a.y > point.y) != (b.y > point.y) &&
                point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
                isIn = !isIn;
        });
        return isIn;
    });
}

}

std::vector<Clearing> findClearings(const std::vector<Area>& areas, bool isInverted, const Box& within) {
    std::vector<Clearing> clearings;
    const auto add = [&](const Box& box) {
        // Also drops negative widths, which come from overlapping sides and from sides beyond the
        // box.
        if (box.width() < LEAST_WIDTH) return;
        // No side comes near the box, so its centre speaks for all of its pixels.
        const bool isOpen =
            isInverted != isInside(areas, {(box.left + box.right) / 2.0, (box.top + box.bottom) / 2.0});
        for (Clearing& above : clearings)
            if (above.box.bottom == box.top && above.box.left == box.left && above.box.right == box.right &&
                above.isOpen == isOpen) {
                above.box.bottom = box.bottom;
                return;
            }
        clearings.push_back({box, isOpen});
    };
    const std::vector<int> heights = cutIntoStrips(areas, within);
    for (std::size_t i = 1; i < heights.size(); ++i) {
        std::vector<std::pair<int, int>> sides;
        forEachSide(areas, [&](Point a, Point b) {
            const auto side = reach(a, b, heights[i - 1] - SOFT, heights[i] + SOFT);
            if (side.first < side.second) sides.push_back(side);
        });
        std::ranges::sort(sides);
        int left = within.left;
        for (const auto& [from, to] : sides) {
            add({left, heights[i - 1], std::min(from, within.right), heights[i]});
            // The sides are sorted by where they begin, but an earlier one may reach further;
            // max() keeps a short one from moving the edge back.
            left = std::max(left, to);
        }
        add({left, heights[i - 1], within.right, heights[i]});
    }
    // Only after all strips are joined: a piece of 30 by 24 is too small with 720 pixels, but two
    // of them joined have 1440 and stay.
    std::erase_if(clearings, [](const Clearing& clearing) { return clearing.box.area() < LEAST_AREA; });
    return clearings;
}

std::vector<Clearing> inBoth(const std::vector<Clearing>& inner, const std::vector<Clearing>& outer) {
    std::vector<Clearing> both;
    for (const Clearing& a : inner)
        for (const Clearing& b : outer) {
            const Box box = a.box.intersected(b.box);
            // Open only where both masks show everything; one closed mask is enough to hide the
            // place. Small overlaps are kept.
            if (!box.isEmpty()) both.push_back({box, a.isOpen && b.isOpen});
        }
    return both;
}

}
