#include "game/base/RequestLock.h"

#include "game/base/BaseScreenView.h"

RequestLock::RequestLock(const std::shared_ptr<BaseScreenView>& view) : _lock(std::make_shared<Lock>(view)) {}

void RequestLock::Lock::end() {
    if (const auto locked = std::exchange(view, {}).lock()) locked->unlockScreenViewWithRequest();
}
