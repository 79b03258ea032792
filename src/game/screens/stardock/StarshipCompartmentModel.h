/*
 * Lets one object serve as both screen model and compartment model.
 */
#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/gui/interfaces/ICompartmentModel.h"

class StarshipCompartmentModel : public ScreenModelMVC, public ICompartmentModel {};
