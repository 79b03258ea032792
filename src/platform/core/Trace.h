#pragma once

#include <string_view>

namespace core {

/// A line for the developer on the console. Off in builds that players get; never holds a secret.
void trace(std::string_view message);
void setTracing(bool on);

}
