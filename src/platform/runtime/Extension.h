#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// What a native extension reports.
class StatusEvent : public Event {
public:
    StatusEvent(std::string statusCode, std::string statusLevel)
        : Event("status"), code(std::move(statusCode)), level(std::move(statusLevel)) {}
    std::string code, level;
};

/// A piece of the device's own code, called by name. Its answers come later, as events.
class Extension : public EventDispatcher {
public:
    using Factory = std::function<std::shared_ptr<Extension>()>;

    /// Null where the device has no such extension; a desktop has none.
    static std::shared_ptr<Extension> create(const std::string& id);
    /// From now on the factory makes the extensions of that id; an empty one takes them away.
    static void provide(const std::string& id, Factory factory);

    template <class... Arguments>
    Value call(const std::string& name, const Arguments&... arguments) {
        return callList(name, {Value(arguments)...});
    }

protected:
    virtual Value callList(const std::string& name, const List& arguments) = 0;
};

}
