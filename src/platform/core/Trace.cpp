/*
 * Writes each message, with its length given, to stderr while a switch, on from the start, allows
 * it.
 */
#include "platform/core/Trace.h"

#include <cstdio>

namespace core {

namespace {
bool isTracing = true;
}

void trace(std::string_view message) {
    if (isTracing) std::fprintf(stderr, "%.*s\n", static_cast<int>(message.size()), message.data());
}

void setTracing(bool on) {
    isTracing = on;
}

}
