/*
 * Works out from an act and the player's progress what the map shows: the rows of cells, their
 * states, the lines between them and the arrows to the next chapter. The constructor does it in a
 * fixed order: placeChapters() makes the cells and numbers their rows, then link() adds the lines
 * and pointTo() the arrows. These two look up neighbours with find() and compare their places, so
 * all cells must stand before the first link. Without progress no line is complete and no arrow
 * appears.
 */
#include "game/screens/campaign/ChapterMap.h"

#include "game/rules/GameManager.h"

namespace {

bool areTwoApart(const ChapterMap::Cell& a, const ChapterMap::Cell& b) {
    return std::abs(a.column - b.column) == 2;
}

}

ChapterMap::ChapterMap(const KXGEActTemplate& act, KXGEActProgressVOPtr progress)
    : _progress(std::move(progress)) {
    placeChapters(act);
    for (const CellPtr& cell : _cells)
        link(*cell);
    const auto next = nextChapter(act);
    if (const auto cell = next ? find(next->id) : nullptr) pointTo(*cell);
}

void ChapterMap::placeChapters(const KXGEActTemplate& act) {
    std::map<int, RowPtr> rows;
    for (const auto& record : act.chapters) {
        const auto chapter = std::static_pointer_cast<ChapterTemplate>(record);
        // Such a chapter gets no cell, and neither does one whose place is already taken. find()
        // then does not know it, so no line leads to it.
        if (chapter->colum < LEFT || chapter->colum > RIGHT) continue;
        RowPtr& row = rows[chapter->row];
        if (!row) row = make<Row>();
        CellPtr& place = row->cells[chapter->colum];
        if (place) continue;
        place = make<Cell>();
        place->chapter = chapter;
        place->column = chapter->colum;
        place->state = stateOf(*chapter);
        const auto won = _progress ? _progress->getChapterProgressByID(chapter->id) : nullptr;
        place->rewardsEarned = won ? won->getRewardsEarned() : 0;
        _cells.push_back(place);
    }
    for (const auto& [number, row] : rows) {
        // The std::map yields rows in ascending order and the gaps between their numbers close: 2,
        // 5 and 9 become 0, 1 and 2. A smaller number lies higher up.
        for (const CellPtr& cell : row->cells)
            if (cell) cell->row = static_cast<int>(_rows.size());
        _rows.push_back(row);
    }
}

ChapterMap::State ChapterMap::stateOf(const ChapterTemplate& chapter) const {
    if (!chapter.unlocked && !GameManager::evalChapterRequisites(_progress, chapter)) return State::LOCKED;
    const auto won = _progress ? _progress->getChapterProgressByID(chapter.id) : nullptr;
    if (!won) return State::NEW;
    // Of three rewards, 3 earned give COMPLETED, 1 or 2 give PLAYED, and 0 leaves the chapter NEW
    // even with a record. A chapter without rewards is COMPLETED as soon as it has a record.
    if (won->getRewardsEarned() >= chapter.numRewards()) return State::COMPLETED;
    return won->getRewardsEarned() > 0 ? State::PLAYED : State::NEW;
}

/// Won, with all its rewards.
bool ChapterMap::isCompleted(int order) const {
    if (!_progress) return false;
    const auto won = findBy(
        _progress->chapters, [](const auto& record) { return record->chapter->order; }, order);
    return won && won->getRewardsEarned() >= won->chapter->numRewards();
}

ChapterTemplatePtr ChapterMap::nextChapter(const KXGEActTemplate& act) const {
    if (!_progress) return nullptr;
    // The first match in the act's own order wins, so at most one chapter gets arrows.
    for (const auto& record : act.chapters) {
        const auto chapter = std::static_pointer_cast<ChapterTemplate>(record);
        if (!_progress->getChapterProgressByID(chapter->id) &&
            GameManager::evalChapterRequisites(_progress, *chapter))
            return chapter;
    }
    return nullptr;
}

ChapterMap::CellPtr ChapterMap::find(const std::string& chapterId) const {
    return findBy(
        _cells, [](const CellPtr& cell) { return cell->chapter->id; }, chapterId);
}

/// Of two linked chapters only one draws what lies between them: within a row and along its middle the right
/// one, along a gap the left one.
void ChapterMap::link(Cell& cell) const {
    const ChapterTemplate& chapter = *cell.chapter;
    // Both flags need this chapter completed, and then its successor or predecessor in the order.
    // With 1 to 3 completed and 4 not, chapter 3 has previous true and next false.
    const bool isReached = chapter.order > 0 && isCompleted(chapter.order);
    const bool next = isReached && isCompleted(chapter.order + 1);
    const bool previous = isReached && isCompleted(chapter.order - 1);

    if (const auto above = find(chapter.connection_up); above && above->row < cell.row) {
        cell.links.push_back({UP, next});
        // The strip along the gap is drawn only if the upper chapter links back here. If that one
        // names this chapter as its connection_left instead, its own side lines lead down to this
        // UP line.
        if (above->chapter->connection_bottom == chapter.id && above->column > cell.column)
            cell.links.push_back({areTwoApart(*above, cell) ? ABOVE_RIGHT_TWO : ABOVE_RIGHT, next});
    }
    if (const auto below = find(chapter.connection_bottom); below && below->row > cell.row) {
        cell.links.push_back({DOWN, previous});
        if (below->chapter->connection_up == chapter.id && below->column > cell.column)
            cell.links.push_back({areTwoApart(*below, cell) ? BELOW_RIGHT_TWO : BELOW_RIGHT, previous});
    }
    const auto left = find(chapter.connection_left);
    if (!left || left->column >= cell.column) return;
    const bool isBelow = left->row > cell.row;
    if (areTwoApart(*left, cell)) {
        const bool isComplete = isBelow ? next : previous;
        cell.links.push_back({OUTER_SIDE, isComplete});
        cell.links.push_back({isBelow ? OUTER_DOWN : OUTER_UP, isComplete});
    } else {
        const bool isComplete = isBelow ? previous : next;
        cell.links.push_back({SIDE, isComplete});
        cell.links.push_back({isBelow ? SIDE_DOWN : SIDE_UP, isComplete});
    }
}

void ChapterMap::pointTo(Cell& next) const {
    const double x = COLUMN_WIDTH * next.column;
    // These arrows lie in the gap below the row, hence a y beyond the row's height of 118. They
    // point the way from the lower chapter: one further left gives RIGHT, one further right LEFT.
    // For a next chapter in column 2, a lower one in column 0 puts the arrow at 95 + COLUMN_WIDTH,
    // one in column 1 at 175 + COLUMN_WIDTH.
    if (const auto below = find(next.chapter->connection_bottom)) {
        const bool two = areTwoApart(*below, next);
        const double left = COLUMN_WIDTH * std::max(next.column - 1, 0);
        if (below->chapter->connection_up == next.chapter->id) {
            if (below->column == next.column)
                next.arrows.push_back({ArrowType::VERTICAL, {87 + x, 140}});
            else if (below->column < next.column)
                next.arrows.push_back({ArrowType::RIGHT, {(two ? 95 : 175) + left, 154}});
            else
                next.arrows.push_back({ArrowType::LEFT, {(two ? 250 : 175) + x, 154}});
        } else if (below->chapter->connection_left == next.chapter->id) {
            next.arrows.push_back({ArrowType::VERTICAL, {87 + x, 155}});
        }
    }
    const auto left = find(next.chapter->connection_left);
    // Here the way first goes up out of the left neighbour, so the arrow stands in that chapter's
    // column. If the two are two columns apart, that is the first column, with an offset of 0.
    if (left && left->chapter->connection_up == next.chapter->id)
        next.arrows.push_back(
            {ArrowType::VERTICAL,
             {87 + (areTwoApart(*left, next) ? 0 : COLUMN_WIDTH * std::max(next.column - 1, 0)), 116}});
}
