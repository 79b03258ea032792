#pragma once

#include "platform/core/Event.h"

#include <array>
#include <cstring>

namespace core {

using ListenerId = std::uint64_t;

/// Delivers events at once, in the order in which listeners were added. A listener belongs to an object,
/// which it doesn't keep alive, and has an identity, so that adding it twice counts once:
///
///     button->addEventListener("triggered", this, &Popup::onClose);   // void onClose() or onClose(Event&)
///     button->addEventListener("triggered", this, [this] { close(); });
class EventDispatcher : public Object {
public:
    using Listener = std::function<void(Event&)>;

    ~EventDispatcher() override;

    template <class Owner, class Class, class... Parameter>
    void addEventListener(std::string_view type, Owner* owner, void (Class::*method)(Parameter...),
                          int priority = 0) {
        Class* object = owner;
        add(
            type, owner, keyOf(method), [object, method](Event& event) { deliver(event, object, method); },
            priority);
    }
    template <class Owner, class Class, class... Parameter>
    void removeEventListener(std::string_view type, Owner* owner, void (Class::*method)(Parameter...)) {
        remove(type, static_cast<Object*>(owner), keyOf(method));
    }

    /// A function has no identity of its own: the id that comes back removes it.
    template <class Function>
    requires std::invocable<Function&, Event&> || std::invocable<Function&> ListenerId
    addEventListener(std::string_view type, Object* owner, Function function, int priority = 0) {
        const ListenerId id = nextId();
        add(
            type, owner, keyOf(id),
            [f = std::move(function)](Event& event) mutable {
                if constexpr (std::invocable<Function&, Event&>)
                    f(event);
                else
                    f();
            },
            priority);
        return id;
    }
    void removeEventListener(std::string_view type, ListenerId id);

    /// All of one type, or all there are.
    void removeEventListeners(std::string_view type = {});
    bool hasEventListener(std::string_view type) const;
    /// Also asks the ancestors that a bubbling event would reach.
    bool willTrigger(std::string_view type) const;

    void dispatchEvent(Event& event) { dispatch(event, false); }
    void dispatchEvent(std::string_view type, bool bubbles = false, Value data = {});
    /// For what comes from outside: an error ends the listener that raised it, not the dispatch.
    void dispatchContained(Event& event) { dispatch(event, true); }

protected:
    void onDispose() override { removeEventListeners(); }
    /// The first listener of its type came.
    virtual void onListenerAdded(std::string_view) {}
    /// Where a bubbling event goes next.
    virtual std::shared_ptr<EventDispatcher> eventParent() const { return nullptr; }

private:
    using Key = std::array<char, 16>;
    struct Record {
        std::weak_ptr<Object> owner;
        const void* identity;
        Key key;
        Listener listener;
        int priority;
        bool removed = false;
    };
    using Records = std::vector<std::shared_ptr<Record>>;
    struct Listeners {
        std::string type;
        std::shared_ptr<const Records>
            records; // replaced on every change, so that a dispatch walks the old list
    };

    template <class Identity>
    static Key keyOf(const Identity& identity) {
        static_assert(sizeof(Identity) <= sizeof(Key));
        Key key{};
        std::memcpy(key.data(), &identity, sizeof(Identity));
        return key;
    }
    template <class Class, class Parameter>
    static void deliver(Event& event, Class* object, void (Class::*method)(Parameter&)) {
        if constexpr (std::is_same_v<std::remove_const_t<Parameter>, Event>)
            (object->*method)(event);
        else if (auto* special = dynamic_cast<Parameter*>(&event))
            (object->*method)(*special);
    }
    template <class Class>
    static void deliver(Event&, Class* object, void (Class::*method)()) {
        (object->*method)();
    }

    static ListenerId nextId();
    void add(std::string_view type, Object* owner, Key key, Listener listener, int priority);
    void remove(std::string_view type, const void* identity, Key key);
    const Listeners* find(std::string_view type) const;
    void dispatch(Event& event, bool contained);
    void invoke(Event& event, bool contained);

    std::vector<Listeners> _listeners;
};

}
