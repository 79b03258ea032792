/*
 * Keeps listeners grouped by event type, higher priorities first, and calls them on the target and
 * then, for a bubbling event, on its ancestors. Adding or removing a single listener builds a
 * fresh record list instead of changing the old one, so a dispatch can go on walking the list it
 * took. The records themselves are shared between old and new lists, and their removed flag
 * reaches a dispatch that is already under way. Owners are held weakly: a dispatch skips dead
 * ones, and the next add for that type drops them.
 */
#include "platform/core/EventDispatcher.h"

#include "platform/core/Error.h"
#include "platform/core/Uncaught.h"

#include <algorithm>

namespace core {

EventDispatcher::~EventDispatcher() = default;

ListenerId EventDispatcher::nextId() {
    // Methods are told apart by addresses and small numbers: ids stay clear of both.
    static ListenerId last = ListenerId(1) << 63;
    return ++last;
}

void EventDispatcher::removeEventListener(std::string_view type, ListenerId id) {
    remove(type, nullptr, keyOf(id));
}

void EventDispatcher::removeEventListeners(std::string_view type) {
    // The flags come before the erasing, since a running dispatch still holds these records and
    // would otherwise call them.
    for (Listeners& listeners : _listeners)
        if (type.empty() || listeners.type == type)
            for (const auto& record : *listeners.records)
                record->removed = true;
    std::erase_if(_listeners,
                  [&](const Listeners& listeners) { return type.empty() || listeners.type == type; });
}

bool EventDispatcher::hasEventListener(std::string_view type) const {
    return find(type) != nullptr;
}

bool EventDispatcher::willTrigger(std::string_view type) const {
    if (hasEventListener(type)) return true;
    const auto parent = eventParent();
    return parent && parent->willTrigger(type);
}

void EventDispatcher::dispatchEvent(std::string_view type, bool bubbles, Value data) {
    // Without bubbling, nobody but this object could hear the event, so none is built.
    if (!bubbles && !find(type)) return;
    Event event{std::string(type), bubbles, std::move(data)};
    dispatchEvent(event);
}

void EventDispatcher::add(std::string_view type, Object* owner, Key key, Listener listener, int priority) {
    if (owner->weak_from_this().expired())
        throw Error("A listener's object must be made by make(), and not before init()");
    // A disposed object ignores new listeners silently; the function form of addEventListener
    // still returns an id.
    if (disposed()) return;

    auto listeners =
        std::find_if(_listeners.begin(), _listeners.end(), [&](const auto& l) { return l.type == type; });
    if (listeners == _listeners.end())
        listeners = _listeners.insert(_listeners.end(), {std::string(type), std::make_shared<Records>()});

    auto records = std::make_shared<Records>();
    for (const auto& record : *listeners->records) {
        // Adding the same pair again changes nothing, not even the priority, and the half-built
        // copy is thrown away.
        if (record->identity == owner && record->key == key) return;
        if (!record->owner.expired()) records->push_back(record);
    }
    // Goes before the first lower priority and so behind its equals: with 5, 0, 0 in the list, a 3
    // comes second and another 0 last.
    const auto place =
        std::find_if(records->begin(), records->end(), [&](const auto& r) { return r->priority < priority; });
    records->insert(place, std::make_shared<Record>(
                               Record{owner->weak_from_this(), owner, key, std::move(listener), priority}));
    // Also true when the owners of all earlier listeners have died. The hook runs after the new
    // list is stored, so it already finds the listener.
    const bool isFirst = records->size() == 1;
    listeners->records = std::move(records);
    if (isFirst) onListenerAdded(type);
}

void EventDispatcher::remove(std::string_view type, const void* identity, Key key) {
    const auto listeners =
        std::find_if(_listeners.begin(), _listeners.end(), [&](const auto& l) { return l.type == type; });
    if (listeners == _listeners.end()) return;

    auto records = std::make_shared<Records>();
    for (const auto& record : *listeners->records) {
        // A null identity matches by key alone, which is enough for ids because each is given out
        // once.
        if (record->key == key && (!identity || record->identity == identity))
            record->removed = true;
        else
            records->push_back(record);
    }
    if (records->empty())
        _listeners.erase(listeners);
    else
        listeners->records = std::move(records);
}

const EventDispatcher::Listeners* EventDispatcher::find(std::string_view type) const {
    for (const Listeners& listeners : _listeners)
        if (listeners.type == type) return &listeners;
    return nullptr;
}

void EventDispatcher::dispatch(Event& event, bool contained) {
    const auto self = weak_from_this().lock(); // a listener may drop the last other holder
    event.target = this;

    // The whole path is collected and kept alive before any listener runs, so listeners that move
    // or drop objects don't change where this event goes.
    std::vector<std::shared_ptr<EventDispatcher>> ancestors;
    if (event.bubbles)
        for (auto parent = eventParent(); parent; parent = parent->eventParent())
            ancestors.push_back(parent);

    invoke(event, contained);
    for (const auto& ancestor : ancestors) {
        if (event.isPropagationStopped()) return;
        ancestor->invoke(event, contained);
    }
}

void EventDispatcher::invoke(Event& event, bool contained) {
    const Listeners* listeners = find(event.type);
    if (!listeners) return;
    event.currentTarget = this;
    const auto records = listeners->records;
    for (const auto& record : *records) {
        // The lock keeps the owner alive while its listener runs.
        const auto owner = record->owner.lock();
        if (record->removed || !owner) continue;
        if (contained)
            runContained([&] { record->listener(event); });
        else
            record->listener(event);
    }
}

}
