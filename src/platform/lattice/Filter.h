#pragma once

#include "platform/lattice/Types.h"

namespace lattice {

/// Changes how an object and all that it holds look. One object has one filter, which may change on every
/// frame: its values are read when the frame is drawn.
class Filter : public Object {};

}
