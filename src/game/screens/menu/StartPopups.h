#pragma once

#include "platform/core/Core.h"

/// What every player is asked before the first story.
namespace StartPopups {

/// Asks who hasn't chosen a story to log in or to choose one. False for everybody else. The parameter that
/// asks for the log-in is gone afterwards, so that coming back doesn't ask again.
bool show(Table& extraParams);

}
