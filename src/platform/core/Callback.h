/*
 * Wraps a function so that it can be called with a fixed list of parameters, even if it takes only
 * the first few. The constructor hands it to adapt(), which tests at compile time whether it
 * accepts the whole list and otherwise has dropLast() shorten the list and tries again. A
 * shortened match is stored in a lambda that passes on the leading arguments through callFirst().
 * Empty callbacks store nothing, and calling them has no effect.
 */
#pragma once

#include <functional>
#include <type_traits>
#include <utility>

namespace core {

/// An answer that is still to come. Takes any function of its first parameters: for
/// Callback<std::string, std::string> also (code) and (). A missing one may be called and does nothing.
template <class... Parameters>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    // Without the constraint, copying a non-const Callback would choose this template over the
    // copy constructor and wrap the callback in itself.
    template <class Function>
    requires(!std::is_same_v<std::decay_t<Function>, Callback>) Callback(Function&& function)
        : _function(adapt(std::forward<Function>(function), Pack<>{}, Pack<Parameters...>{})) {}

    void operator()(Parameters... parameters) const {
        if (_function) _function(std::forward<Parameters>(parameters)...);
    }
    explicit operator bool() const { return static_cast<bool>(_function); }

private:
    using Stored = std::function<void(Parameters...)>;
    // An empty type that only carries a list, so that two parameter lists can be deduced side by
    // side in one call.
    template <class...>
    struct Pack {};

    // Tries the whole list first, then one parameter fewer each time.
    template <class Function, class... Dropped, class... Taken>
    static Stored adapt(Function&& function, Pack<Dropped...>, Pack<Taken...>) {
        using F = std::decay_t<Function>;
        // The longest list wins: a function that accepts both (A, B) and (A) gets both arguments.
        // Its result is ignored.
        if constexpr (std::is_invocable_v<F&, Taken...>) {
            // Null function pointers, empty std::functions and empty callbacks of other parameters
            // stay empty here. Wrapped in the lambda below, they would make operator bool() true.
            if constexpr (std::is_constructible_v<bool, F>) {
                if (!static_cast<bool>(function)) return {};
            }
            if constexpr (sizeof...(Dropped) == 0)
                return std::forward<Function>(function);
            else
                return [f = F(std::forward<Function>(function))](Parameters... parameters) mutable {
                    callFirst<sizeof...(Taken)>(f, std::forward<Parameters>(parameters)...);
                };
        } else {
            // With nothing left to drop, the mismatch is reported in words rather than as a failed
            // overload.
            static_assert(sizeof...(Taken) > 0, "the function takes other parameters than the callback has");
            return dropLast(std::forward<Function>(function), Pack<Dropped...>{}, Pack<>{}, Pack<Taken...>{});
        }
    }

    template <class Function, class... Dropped, class... Kept, class Next, class... Rest>
    static Stored dropLast(Function&& function, Pack<Dropped...>, Pack<Kept...>, Pack<Next, Rest...>) {
        // Types move one by one to Kept until only the last remains, which goes to Dropped. For
        // (A, B), A is kept, B is dropped, and adapt() tries (A).
        if constexpr (sizeof...(Rest) == 0)
            return adapt(std::forward<Function>(function), Pack<Next, Dropped...>{}, Pack<Kept...>{});
        else
            return dropLast(std::forward<Function>(function), Pack<Dropped...>{}, Pack<Kept..., Next>{},
                            Pack<Rest...>{});
    }

    template <std::size_t Count, class F, class... All>
    static void callFirst(F& function, All&&... all) {
        // The tuple holds references only, so nothing is copied and each argument reaches the
        // function as the kind of reference it came as.
        auto tuple = std::forward_as_tuple(std::forward<All>(all)...);
        [&]<std::size_t... I>(std::index_sequence<I...>) {
            function(std::get<I>(std::move(tuple))...);
        }
        (std::make_index_sequence<Count>{});
    }

    Stored _function;
};

}
