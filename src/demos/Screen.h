#pragma once

#include "platform/lattice/Layer.h"

namespace demos {

/// A running 2D layer for a demonstration, drawn on every frame. Its stage is empty.
lattice::LayerPtr openLayer();

}
