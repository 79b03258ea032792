#pragma once

#include "game/base/navigator/NavigatorItemView.h"

/// A page with a framed table: the columns' names, and rows that scroll below them.
class EventTableView : public NavigatorItemView {
protected:
    struct Column {
        std::string title;
        controls::Anchors place;
    };
    void drawTable(const std::vector<Column>& columns, controls::List::RendererFactory createRow,
                   const controls::VerticalLayout& rows);

    std::shared_ptr<controls::List> _list;
};
