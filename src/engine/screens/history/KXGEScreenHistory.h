#pragma once

#include "engine/screens/KXGEScreenController.h"
#include "platform/core/ClassRecord.h"

#include <optional>

/// All that it takes to show a screen again.
struct KXGEScreenHistoryElement {
    ClassRecord screenClass;
    bool historyEnabled = true; // see KXGEShowScreenOptions
    std::string tag = KXGEScreenController::UNKNOWN_TAG;
    TablePtr extraParams = nullptr; // the very ones that the screen has
};

/// The screens that were shown, the current one on top. While screens change, what lies below the new one.
class KXGEScreenHistory {
public:
    using Element = KXGEScreenHistoryElement;

    std::size_t size() const { return _elements.size(); }
    void clear() { _elements.clear(); }
    bool isOnTop(const KXGEScreenController* screen) const {
        return screen && !_elements.empty() && _elements.back().extraParams == screen->extraParams;
    }
    void push(Element element) { _elements.push_back(std::move(element)); }
    Element pop();

    /// Removes and returns the screen to go back to, with all above it; none when there is nothing below.
    /// With a tag all screens of that group on top are passed over.
    std::optional<Element> goBack(const KXGEScreenController* current, std::string_view tag = {});
    /// Forgets the group's screens wherever they stand.
    void removeAllScreenTags(std::string_view tag);

private:
    std::vector<Element> _elements;
};
