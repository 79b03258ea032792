#pragma once

#include "platform/lattice/Types.h"

#include <array>

namespace lattice {

/// Changes how an object and all that it holds look. One object has one filter.
class Filter : public Object {
public:
    /// Grows with every change, so that still objects need no new drawing.
    std::uint64_t version() const { return _version; }

protected:
    void changed() { ++_version; }

private:
    std::uint64_t _version = 0;
};

}
