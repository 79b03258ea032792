#pragma once

#include "engine/models/KXGERoster.h"

/// The two kinds of unit.
namespace Rosters {

const KXGERoster& heroes();
const KXGERoster& ships();

}
