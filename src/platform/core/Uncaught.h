#pragma once

#include <exception>
#include <functional>
#include <utility>

namespace core {

/// Takes the errors that nobody caught. The runtime turns them into its event "uncaughtError".
void setUncaughtHandler(std::function<void(std::exception_ptr)> handler);
void reportUncaught(std::exception_ptr error);

/// Runs one entry of the main loop: an error ends this entry and nothing else.
template <class Function>
void runContained(Function&& function) {
    try {
        std::forward<Function>(function)();
    } catch (...) {
        reportUncaught(std::current_exception());
    }
}

}
