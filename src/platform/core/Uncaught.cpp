/*
 * Passes uncaught errors to one replaceable handler; while none is set, reportUncaught() throws
 * them on to its caller.
 */
#include "platform/core/Uncaught.h"

namespace core {

namespace {

std::function<void(std::exception_ptr)> uncaughtHandler;

}

void setUncaughtHandler(std::function<void(std::exception_ptr)> handler) {
    uncaughtHandler = std::move(handler);
}

void reportUncaught(std::exception_ptr error) {
    if (!uncaughtHandler) std::rethrow_exception(error);
    uncaughtHandler(error);
}

}
