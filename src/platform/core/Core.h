#pragma once

// The words that every file of the game speaks. They are used without their namespace everywhere.

#include "platform/core/Callback.h"
#include "platform/core/Error.h"
#include "platform/core/EventDispatcher.h"
#include "platform/core/Fields.h"
#include "platform/core/Geometry.h"
#include "platform/core/Lists.h"
#include "platform/core/Numbers.h"
#include "platform/core/Object.h"
#include "platform/core/Text.h"
#include "platform/core/Trace.h"
#include "platform/core/Uncaught.h"
#include "platform/core/Value.h"

using namespace core;
