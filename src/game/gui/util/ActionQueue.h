#pragma once

#include "platform/core/Core.h"

#include <deque>

/// Runs steps one after the other. A step that takes a callback is over when it calls it, any other when it
/// returns. The queue lives until it has reported its end.
///
///     const auto queue = make<ActionQueue>();
///     queue->addAction([=](Callback<> onComplete) { card->playDamage(onComplete); });
///     queue->addAction([=] { updateBars(); });
///     queue->execute(onTurnFinished);
class ActionQueue : public Object {
public:
    /// An immediate one doesn't hold up the next: what follows it starts even before it does.
    template <class Action>
    void addAction(Action action, bool inmediate = false) {
        if constexpr (std::invocable<Action&, Callback<>>)
            _pending.push_back({std::move(action), inmediate});
        else
            _pending.push_back({[action = std::move(action)](const Callback<>& onComplete) mutable {
                                    action();
                                    onComplete();
                                },
                                inmediate});
    }
    void execute(Callback<> onComplete);
    std::size_t totalActions() const { return _totalActions; }

private:
    struct ActionElement {
        std::function<void(Callback<>)> call;
        bool inmediate;
    };
    void executeNext();
    void reportEnd();

    std::deque<ActionElement> _pending;
    std::size_t _totalActions = 0, _completedActions = 0;
    Callback<> _onComplete;
};
