#pragma once

#include "platform/core/Value.h"

namespace core {

class EventDispatcher;

/// Subclasses add fields; a listener may ask for the subclass in its signature.
class Event {
public:
    explicit Event(std::string eventType, bool eventBubbles = false, Value eventData = {})
        : type(std::move(eventType)), bubbles(eventBubbles), data(std::move(eventData)) {}
    virtual ~Event() = default;

    std::string type;
    bool bubbles;
    Value data;
    EventDispatcher* target = nullptr;
    EventDispatcher* currentTarget = nullptr;

    /// The current object's other listeners still run; its ancestors' don't.
    void stopPropagation() { _stopped = true; }
    bool isPropagationStopped() const { return _stopped; }
    /// Asks the sender to leave out what it does after the event.
    void preventDefault() { _defaultPrevented = true; }
    bool isDefaultPrevented() const { return _defaultPrevented; }

private:
    bool _stopped = false;
    bool _defaultPrevented = false;
};

}
