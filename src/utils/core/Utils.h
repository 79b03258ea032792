#pragma once

#include "platform/runtime/Timer.h"

namespace Utils {

using WaitPtr = std::shared_ptr<runtime::Timer>;

/// Calls back once after so many milliseconds, whether or not anybody keeps the wait.
WaitPtr wait(Callback<> callBack, double milliseconds);
/// Calls back now instead.
void stopWait(const WaitPtr& wait);

}
