#pragma once

#include <string_view>

namespace core {

/// A line for the developer on the console. Off while players play. It never holds keys, tokens, passwords or
/// receipts.
void trace(std::string_view message);
void setTracing(bool on);

}
