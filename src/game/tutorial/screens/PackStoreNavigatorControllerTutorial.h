#pragma once

#include "game/screens/stores/PackStoreNavigatorController.h"

/// The hint is given by the page with the player's pack. Turning the pages needs no more than the plain
/// screen.
using PackStoreNavigatorControllerTutorial = PackStoreNavigatorController;
