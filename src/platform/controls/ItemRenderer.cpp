#include "platform/controls/ItemRenderer.h"

#include "platform/controls/List.h"

namespace controls {

ItemRenderer::ItemRenderer(Layout layout) : LayoutGroup(std::move(layout)) {
    _takesAllTouches = true;
}

void ItemRenderer::give(const std::shared_ptr<List>& owner, int index, const Value& data) {
    _owner = owner;
    _index = index;
    _data = data;
    // A record that can't be shown costs its cell, not the list.
    runContained([this] {
        initializeOnce();
        commitData();
    });
}

}
