#pragma once

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Tween.h"

/// Something that moves from the moment it is made. The frame clock keeps it going, so it may be dropped;
/// who keeps it can stop it where it is with dispose().
class IAnimation : public Object {};
