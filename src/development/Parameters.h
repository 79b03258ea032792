#pragma once

#include "platform/core/Core.h"

/// What `--param` can tell a screen.
namespace development {

std::string parametersHelp();
/// Throws an Error that names the first key which no screen reads.
void checkParameters(const Table& parameters);

}
