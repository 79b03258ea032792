#pragma once

#include "platform/core/Object.h"

class BaseScreenView;

/// Keeps a screen locked while the back end is asked something. Its answer unlocks, and so does the end of
/// whoever could still bring one: a request that ends with its session leaves no screen locked.
class RequestLock {
public:
    RequestLock() = default;
    explicit RequestLock(const std::shared_ptr<BaseScreenView>& view);

    /// What an answer leads to, on a screen that is unlocked again. One request may have several such
    /// answers.
    template <class Next>
    auto then(Next next) const {
        return [ lock = _lock, next = std::move(next) ](
            auto&&... answer) mutable requires std::invocable<Next&, decltype(answer)...> {
            lock->end();
            next(std::forward<decltype(answer)>(answer)...);
        };
    }

private:
    struct Lock {
        std::weak_ptr<BaseScreenView> view;
        explicit Lock(const std::shared_ptr<BaseScreenView>& locked) : view(locked) {}
        ~Lock();
        void end();
    };

    std::shared_ptr<Lock> _lock;
};
