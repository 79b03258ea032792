/*
 * Lays the columns of one map row side by side and hands each its cell; the columns are built once
 * and filled again for each new record.
 */
#pragma once

#include "game/screens/campaign/ChapterItemLayoutGroup.h"
#include "platform/controls/ItemRenderer.h"

/// A row of the map. Its record: a ChapterMap::Row.
class ChapterGroupItemRenderer : public controls::ItemRenderer {
public:
    static constexpr double WIDTH = 640, HEIGHT = 118;

protected:
    void initialize() override {
        ItemRenderer::initialize();
        setSize(WIDTH, HEIGHT);
        // In the order of row->cells, since commitData() matches the two by index.
        for (int position : {ChapterMap::LEFT, ChapterMap::CENTER, ChapterMap::RIGHT})
            _cells.push_back(make<ChapterItemLayoutGroup>(position));
        for (const auto& cell : _cells)
            addChild(cell->paths());
        for (const auto& cell : _cells)
            addChild(cell);
    }
    void commitData() override {
        // Without a record each column gets null and hides itself.
        const auto row = data().object<ChapterMap::Row>();
        for (std::size_t i = 0; i < _cells.size(); ++i)
            _cells[i]->show(row ? row->cells[i] : nullptr);
    }

private:
    std::vector<std::shared_ptr<ChapterItemLayoutGroup>> _cells;
};
