/*
 * Draws a ranking page as a framed table. The titles use the row renderer's own column places, so
 * that both stay in line when these change.
 */
#include "game/screens/ranking/RankingView.h"

#include "game/screens/ranking/CustomRankingItemRenderer.h"

void RankingView::drawInitialUI() {
    using Row = CustomRankingItemRenderer;
    const std::vector<FramedTable::Column> columns{
        {translate("ranking_pos"), {.left = Row::POSITION_X}},
        {translate("ranking_player"), {.left = Row::PLAYER_X}},
        {translate("ranking_points"), {.right = Row::POINTS_RIGHT}}};
    const controls::VerticalLayout rows{.gap = 12, .paddingTop = 18, .paddingBottom = 18};
    _table = make<FramedTable>(
        columns, [] { return make<Row>(); }, rows);
    addChild(_table);
    _table->list->setCollection(ranking().rows);
    // Comes after setCollection, since firstRow is an index into those rows.
    _table->list->scrollToItem(ranking().firstRow);
}
