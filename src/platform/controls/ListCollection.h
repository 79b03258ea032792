#pragma once

#include "platform/core/Core.h"

namespace controls {

/// The records that a list shows. The list follows what is added.
/// Events: "added"; "changed" when every record is to be shown anew.
class ListCollection : public EventDispatcher {
public:
    explicit ListCollection(core::List items = {}) : _items(std::move(items)) {}

    std::size_t size() const { return _items.size(); }
    /// Absent beyond the end.
    const Value& at(std::size_t index) const {
        static const Value NONE;
        return index < _items.size() ? _items[index] : NONE;
    }
    void add(const Value& item);

private:
    core::List _items;
};

using ListCollectionPtr = std::shared_ptr<ListCollection>;

}
