#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <utility>

namespace core {

/// Base of everything that is shared. Made by make<T>(…), ended by dispose(), freed by its last holder.
class Object : public std::enable_shared_from_this<Object> {
public:
    virtual ~Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// Ends what the object owns. The object stays valid: late calls reach it and have no effect.
    void dispose() {
        if (_disposed) return;
        _disposed = true;
        ++_life;
        const auto self = weak_from_this().lock();
        onDispose();
    }
    bool disposed() const { return _disposed; }

    /// Changes whenever callbacks that were handed out before must fall silent.
    std::uint32_t life() const { return _life; }

protected:
    Object() = default;

    /// Runs once after the constructor. Draws, subscribes and calls hooks, which a constructor can't.
    virtual void init() {}
    /// The one place that ends children, listeners, timers and tweens. Ends with the base's onDispose().
    virtual void onDispose() {}
    /// For what is shown several times: silences the callbacks of the last showing.
    void renewLife() {
        ++_life;
        _disposed = false;
    }

    template <class T>
    std::shared_ptr<T> shared(T* self) {
        return std::static_pointer_cast<T>(self->Object::shared_from_this());
    }

private:
    template <class T, class... Arguments>
    friend std::shared_ptr<T> make(Arguments&&... arguments);

    std::uint32_t _life = 0;
    bool _disposed = false;
};

using ObjectPtr = std::shared_ptr<Object>;

template <class T, class... Arguments>
std::shared_ptr<T> make(Arguments&&... arguments) {
    auto object = std::make_shared<T>(std::forward<Arguments>(arguments)...);
    static_cast<Object&>(*object).init();
    return object;
}

/// Leads to an object until it is gone, disposed or shown anew.
class Lifeline {
public:
    explicit Lifeline(const Object* object) : _object(object->weak_from_this()), _life(object->life()) {}

    std::shared_ptr<const Object> lock() const {
        auto object = _object.lock();
        return object && !object->disposed() && object->life() == _life ? object : nullptr;
    }

private:
    std::weak_ptr<const Object> _object;
    std::uint32_t _life;
};

/// A callback that does nothing once its owner's lifeline is cut.
template <class Function>
class Guarded {
public:
    Guarded(const Object* owner, Function function) : _owner(owner), _function(std::move(function)) {}

    template <class... Arguments>
    requires std::invocable<Function&, Arguments...>
    void operator()(Arguments&&... arguments) {
        if (const auto owner = _owner.lock()) _function(std::forward<Arguments>(arguments)...);
    }

private:
    Lifeline _owner;
    Function _function;
};

/// The owner is the object that the callback acts upon, not the one that started the work.
template <class Function>
Guarded<std::decay_t<Function>> guard(const Object* owner, Function&& function) {
    return {owner, std::forward<Function>(function)};
}

template <class T, class Function>
auto guard(const std::shared_ptr<T>& owner, Function&& function) {
    return guard(owner.get(), std::forward<Function>(function));
}

}
