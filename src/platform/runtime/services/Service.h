#pragma once

#include "platform/core/Core.h"

#include <typeindex>

namespace runtime {

/// Something the device offers beside the program. The classes here are the desktop's forms: calls are
/// accepted, nothing is supported, no answer comes. Answers are events of the service.
class Service : public EventDispatcher {
public:
    virtual bool isSupported() const { return false; }

    /// What stands in for a service until the next application.
    static ObjectPtr& slot(std::type_index type);
    static void forgetAll();
};

template <class T>
std::shared_ptr<T> service() {
    ObjectPtr& slot = Service::slot(typeid(T));
    if (!slot) slot = make<T>();
    return std::static_pointer_cast<T>(slot);
}

/// Call it before the game asks for the service the first time.
template <class T>
void replaceService(const std::type_identity_t<std::shared_ptr<T>>& other) {
    Service::slot(typeid(T)) = other;
}

}
