/*
 * Exercises event dispatch end to end: who hears an event, in what order, and what happens when
 * listeners change the dispatcher while it is still walking its list. Each test hangs listeners on
 * a Door, dispatches "knock" and compares the strings that a Listener pushed into the fixture's
 * shared vector. Doors link to one another through their house member, which gives bubbling its
 * path. The later tests cover errors, callbacks and listener ids.
 */
#include "platform/core/Core.h"

#include <gtest/gtest.h>

namespace {

class Knocked : public Event {
public:
    Knocked() : Event("knock", true) {}
    int times = 3;
};

class Door : public EventDispatcher {
public:
    std::shared_ptr<Door> house;

protected:
    // Bubbling asks this for the next dispatcher, so a chain of house pointers is the path and a
    // null house ends it.
    std::shared_ptr<EventDispatcher> eventParent() const override { return house; }
};

class Listener : public Object {
public:
    explicit Listener(std::vector<std::string>& heard, std::string name = "")
        : _heard(heard), _name(std::move(name)) {}
    void onKnock() { _heard.push_back(_name + "knock"); }
    void onSpecialKnock(Knocked& event) { _heard.push_back(_name + std::to_string(event.times)); }
    void onStop(Event& event) {
        event.stopPropagation();
        onKnock();
    }
    void onFail() { throw Error("broken"); }
    virtual void onSharedKnock() { onKnock(); }

private:
    // A reference, so the vector has to outlive the listener. The fixture declares heard before
    // listener, which makes it the last of the two to be destroyed.
    std::vector<std::string>& _heard;
    std::string _name;
};

struct EventDispatcherTest : testing::Test {
    std::vector<std::string> heard;
    std::shared_ptr<Door> door = make<Door>();
    std::shared_ptr<Listener> listener = make<Listener>(heard);
};

}

TEST_F(EventDispatcherTest, ListenerHasAnIdentityAndIsHeldWeakly) {
    door->addEventListener("knock", listener.get(), &Listener::onKnock);
    // Adding the same object and method again changes nothing, whereas another method of the same
    // object counts as a listener of its own. One dispatch therefore gives "knock" once and "3"
    // once.
    door->addEventListener("knock", listener.get(), &Listener::onKnock);
    door->addEventListener("knock", listener.get(), &Listener::onSpecialKnock);
    Knocked knock;
    door->dispatchEvent(knock);
    EXPECT_EQ(heard, (std::vector<std::string>{"knock", "3"}));

    door->removeEventListener("knock", listener.get(), &Listener::onKnock);
    door->dispatchEvent(knock);
    EXPECT_EQ(heard.size(), 3u);

    // The dispatcher does not keep the listener alive: once the last owner lets go, the remaining
    // onSpecialKnock stays silent and the count stays at 3.
    listener.reset();
    door->dispatchEvent(knock);
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(EventDispatcherTest, WalksTheListAsItStoodAtTheStart) {
    ListenerId second = 0;
    // Runs in the middle of a dispatch. The removed second listener must not be called any more,
    // while the added onKnock has to wait for the next dispatch, so the first round yields just
    // "first".
    door->addEventListener("knock", listener.get(), [&] {
        heard.push_back("first");
        door->removeEventListener("knock", second);
        door->addEventListener("knock", listener.get(), &Listener::onKnock);
    });
    second = door->addEventListener("knock", listener.get(), [&] { heard.push_back("second"); });
    door->dispatchEvent("knock");
    EXPECT_EQ(heard, (std::vector<std::string>{"first"}));
    door->dispatchEvent("knock");
    EXPECT_EQ(heard, (std::vector<std::string>{"first", "first", "knock"}));
}

TEST_F(EventDispatcherTest, BubblesAlongThePathOfTheStart) {
    door->house = make<Door>();
    const auto street = door->house->house = make<Door>();
    const auto owner = make<Listener>(heard, "house ");
    // Drops the sole owner of the house before the event gets there. The house still hears it, so
    // the path must be fixed and kept alive from the start of the dispatch.
    door->addEventListener("knock", listener.get(), [&] { door->house.reset(); });
    street->house = nullptr;
    // Stopping the propagation keeps the event from the street but not from other listeners of the
    // same object, hence "house knock" twice and no plain "knock".
    door->house->addEventListener("knock", owner.get(), &Listener::onStop);
    door->house->addEventListener("knock", owner.get(), &Listener::onKnock);
    street->addEventListener("knock", listener.get(), &Listener::onKnock);
    door->dispatchEvent("knock", true);
    EXPECT_EQ(heard, (std::vector<std::string>{"house knock", "house knock"}));
}

TEST_F(EventDispatcherTest, MayBeDisposedAndFreedByItsListener) {
    // The dispatcher loses its last owner inside its own dispatch, so the walk must survive that
    // and skip the listeners that are left.
    door->addEventListener("knock", listener.get(), [&] {
        door->dispose();
        door.reset();
    });
    door->addEventListener("knock", listener.get(), &Listener::onKnock);
    door->dispatchEvent("knock");
    EXPECT_TRUE(heard.empty());
}

TEST_F(EventDispatcherTest, ErrorsReachTheCallerOrStayContained) {
    door->addEventListener("knock", listener.get(), &Listener::onFail);
    door->addEventListener("knock", listener.get(), &Listener::onKnock);
    // The error ends the walk, so onKnock is not reached here. With dispatchContained below, the
    // error goes to the handler and the walk goes on, which accounts for the single "knock".
    EXPECT_THROW(door->dispatchEvent("knock"), Error);

    int uncaught = 0;
    setUncaughtHandler([&](std::exception_ptr) { ++uncaught; });
    Event knock("knock");
    door->dispatchContained(knock);
    // The handler refers to a local variable, so it has to be taken out before the test returns.
    setUncaughtHandler(nullptr);
    EXPECT_EQ(uncaught, 1);
    EXPECT_EQ(heard, (std::vector<std::string>{"knock"}));
}

TEST_F(EventDispatcherTest, CallbacksTakeFewerParametersAndFallSilentWithTheirOwner) {
    Callback<std::string, int> answer([&](const std::string& code) { heard.push_back(code); });
    answer("605.2", 1);
    // A guarded callback goes quiet as soon as its owner is disposed, even though the fixture's
    // pointer still keeps the object in memory: "607" is dropped.
    answer = Callback<std::string, int>(
        guard(listener, [&](const std::string& code, int) { heard.push_back(code); }));
    answer("606", 1);
    listener->dispose();
    answer("607", 1);
    // Calling an empty callback does nothing.
    Callback<>()();
    EXPECT_EQ(heard, (std::vector<std::string>{"605.2", "606"}));
}

TEST_F(EventDispatcherTest, AnIdRemovesNoMethod) {
    // In the Itanium C++ ABI a pointer to a virtual method holds a small vtable offset, a number
    // that could equal a listener id. A hundred ids are used up and removed, and the method must
    // still be there.
    door->addEventListener("knock", listener.get(), &Listener::onSharedKnock);
    for (int i = 0; i < 100; ++i)
        door->removeEventListener("knock", door->addEventListener("knock", listener.get(), [] {}));
    door->dispatchEvent("knock");
    EXPECT_EQ(heard.size(), 1u);
}
