/*
 * A stack of shown screens, searched from the top down for the one to go back to. A search that
 * finds nothing leaves the stack as it was.
 */
#include "engine/screens/history/KXGEScreenHistory.h"

// The history must not be empty.
KXGEScreenHistoryElement KXGEScreenHistory::pop() {
    Element top = std::move(_elements.back());
    _elements.pop_back();
    return top;
}

std::optional<KXGEScreenHistoryElement> KXGEScreenHistory::goBack(const KXGEScreenController* current,
                                                                  std::string_view tag) {
    if (_elements.size() < 2) return {};
    // From a screen with history disabled, others of that kind are passed over too: with A enabled
    // and B and C disabled, C on top goes back to A.
    const bool wantsEnabled = !_elements.back().historyEnabled;
    auto target = _elements.rbegin() + 1;
    const auto skip = [&](const auto& isSkipped) {
        while (target != _elements.rend() && isSkipped(*target))
            ++target;
    };
    if (!tag.empty()) skip([&](const Element& element) { return element.tag == tag; });
    if (wantsEnabled) skip([](const Element& element) { return !element.historyEnabled; });
    if (target != _elements.rend() && target->screenClass.isClassOf(current)) {
        ++target; // it is on the screen already
        skip([](const Element& element) { return !element.historyEnabled; });
    }
    if (target == _elements.rend()) return {};
    const Element found = *target;
    // base() points one past the target, so the target itself is erased too, hence the copy.
    _elements.erase(target.base() - 1, _elements.end());
    return found;
}

void KXGEScreenHistory::removeAllScreenTags(std::string_view tag) {
    std::erase_if(_elements, [&](const Element& element) { return element.tag == tag; });
}
