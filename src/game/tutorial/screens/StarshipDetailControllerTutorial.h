#pragma once

#include "game/screens/stardock/StarshipDetailController.h"

/// The steps are given by its pages. Turning them needs no more than the plain screen.
using StarshipDetailControllerTutorial = StarshipDetailController;
