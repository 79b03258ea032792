#pragma once

#include "platform/lattice/Filter.h"

namespace lattice {

/// Shifts each point by (red − 0.5) × strength of a map that lies over the object. Outside the object is
/// nothing.
class DisplacementFilter : public Filter {
public:
    explicit DisplacementFilter(TexturePtr map) : _map(std::move(map)) {}

    const TexturePtr& map() const { return _map; }
    /// Where the map's corner lies, in the object's coordinates.
    Point mapOffset() const { return _offset; }
    void setMapOffset(Point offset) { _offset = offset; }
    /// Logical pixels.
    double strengthX() const { return _strengthX; }
    double strengthY() const { return _strengthY; }
    void setStrengthX(double strength) { _strengthX = strength; }
    void setStrengthY(double strength) { _strengthY = strength; }

private:
    TexturePtr _map;
    Point _offset;
    double _strengthX = 0, _strengthY = 0;
};

}
