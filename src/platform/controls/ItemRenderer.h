#pragma once

#include "platform/controls/LayoutGroup.h"

namespace controls {

class List;

/// Shows one record of a list. While the list scrolls it is given other records, so commitData() sets all
/// that depends on the record, also what a record lacks.
class ItemRenderer : public LayoutGroup {
public:
    explicit ItemRenderer(Layout layout = NoLayout());

    const Value& data() const { return _data; }
    int index() const { return _index; }
    /// Null once the list is gone.
    std::shared_ptr<List> owner() const { return _owner.lock(); }

protected:
    /// Runs after initialize(), whenever the renderer is given a record or the same one once more.
    virtual void commitData() {}

private:
    friend class List;
    void give(const std::shared_ptr<List>& owner, int index, const Value& data);

    std::weak_ptr<List> _owner;
    int _index = -1;
    Value _data;
};

using ItemRendererPtr = std::shared_ptr<ItemRenderer>;

}
