#include "game/base/RequestLock.h"

#include "game/base/BaseScreenView.h"
#include "platform/runtime/Application.h"

RequestLock::RequestLock(const std::shared_ptr<BaseScreenView>& view) : _lock(std::make_shared<Lock>(view)) {}

/// Requests may last until the program ends. What would unlock the screen has gone by then.
RequestLock::Lock::~Lock() {
    if (runtime::Application::exists()) end();
}

void RequestLock::Lock::end() {
    if (const auto locked = std::exchange(view, {}).lock()) locked->unlockScreenViewWithRequest();
}
