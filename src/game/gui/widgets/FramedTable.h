#pragma once

#include "platform/controls/List.h"

/// A frame with the columns' names, and rows that scroll below them. It stands in the middle of the stage,
/// between what lies above it and the buttons at the lower edge, and grows there as long as rows are hidden.
class FramedTable : public controls::LayoutGroup {
public:
    struct Column {
        std::string title;
        controls::Anchors place;
    };
    static constexpr double BELOW_STANDING = 236; // a navigator's names and a line about the player

    FramedTable(std::vector<Column> columns, controls::List::RendererFactory createRow,
                const controls::VerticalLayout& rows = {}, double top = BELOW_STANDING)
        : LayoutGroup(controls::AnchorLayout()), list(make<controls::List>(std::move(createRow), rows)),
          _columns(std::move(columns)), _top(top) {}

    const std::shared_ptr<controls::List> list;

protected:
    void init() override;

private:
    void showMoreRows();
    void setTableHeight(double height);
    /// Between what lies above and the buttons.
    double room() const;

    std::vector<Column> _columns;
    double _top;
};
