#pragma once

#include "platform/lattice/DrawList.h"

namespace lattice {

/// A place where a mask makes no difference between its pixels: it shows all of them, or none.
struct Clearing {
    Box box;
    bool isOpen;
};

/// Those of areas with straight sides, in pixels. Small ones are left out.
std::vector<Clearing> findClearings(const std::vector<std::vector<Point>>& areas, bool isInverted,
                                    const Box& within);
/// Of one mask inside another one.
std::vector<Clearing> inBoth(const std::vector<Clearing>& inner, const std::vector<Clearing>& outer);

}
