#pragma once

#include "platform/lattice/Filter.h"

namespace lattice {

/// Shifts each point by (red − 0.5) × strength of a map that lies over the object. Outside the picture is
/// nothing.
class DisplacementFilter : public Filter {
public:
    explicit DisplacementFilter(TexturePtr map) : _map(std::move(map)) {}

    const TexturePtr& map() const { return _map; }
    void setMap(TexturePtr map);
    Point mapOffset() const { return _offset; }
    void setMapOffset(Point offset);
    /// Logical pixels.
    double strengthX() const { return _strengthX; }
    double strengthY() const { return _strengthY; }
    void setStrengthX(double strength);
    void setStrengthY(double strength);

private:
    TexturePtr _map;
    Point _offset;
    double _strengthX = 0, _strengthY = 0;
};

}
