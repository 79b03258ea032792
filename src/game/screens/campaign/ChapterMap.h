#pragma once

#include "engine/models/save/KXGECampaignDataProgressVO.h"
#include "game/rules/templates/ChapterTemplate.h"

#include <array>
#include <map>

/// An act's chapters in rows of three columns, with the state of each and the links that it draws. The first
/// chapters lie at the bottom.
class ChapterMap {
public:
    enum Column { LEFT, CENTER, RIGHT };
    static constexpr double COLUMN_WIDTH = 160;

    /// Straight pieces of the links. A chapter's own lie in its column; OUTER ones begin in the left one.
    enum Line {
        UP,              // from the circle to the middle of the gap above
        DOWN,            // … below
        SIDE,            // along the row, to the column on the left
        SIDE_DOWN,       // there down to the gap
        SIDE_UP,         // … up
        OUTER_SIDE,      // along the row, across two columns
        OUTER_DOWN,      // there down to the gap
        OUTER_UP,        // … up
        ABOVE_RIGHT,     // along the gap above, one column to the right
        ABOVE_RIGHT_TWO, // … two
        BELOW_RIGHT,     // along the gap below
        BELOW_RIGHT_TWO,
        NUM_LINES
    };
    struct Link {
        Line line;
        bool isComplete; // the chapter and its neighbour in order are
    };

    /// Signs that run along a link into the next chapter.
    enum class ArrowType { VERTICAL, RIGHT, LEFT };
    struct Arrow {
        ArrowType type;
        Point place; // of a vertical one's corner, of the others' middle
    };

    enum class State { LOCKED, NEW, PLAYED, COMPLETED };

    struct Cell : Object {
        ChapterTemplatePtr chapter;
        int row = 0, column = 0; // rows without chapters don't count
        State state = State::LOCKED;
        int rewardsEarned = 0;
        double nameScale = 1; // at most
        std::vector<Link> links;
        std::vector<Arrow> arrows;
    };
    using CellPtr = std::shared_ptr<Cell>;
    struct Row : Object {
        std::array<CellPtr, 3> cells; // null where there is no chapter
    };
    using RowPtr = std::shared_ptr<Row>;

    /// Without progress nothing was played yet.
    ChapterMap(const KXGEActTemplate& act, KXGEActProgressVOPtr progress);

    const std::vector<RowPtr>& rows() const { return _rows; }
    const std::vector<CellPtr>& cells() const { return _cells; }

private:
    void placeChapters(const KXGEActTemplate& act);
    State stateOf(const ChapterTemplate& chapter) const;
    bool isCompleted(int order) const;
    ChapterTemplatePtr nextChapter(const KXGEActTemplate& act) const;
    CellPtr find(const std::string& chapterId) const;
    void link(Cell& cell) const;
    void pointTo(Cell& next) const;

    KXGEActProgressVOPtr _progress;
    std::vector<RowPtr> _rows;
    std::vector<CellPtr> _cells;
};
