#include "game/screens/ranking/RankingView.h"

#include "game/screens/ranking/CustomRankingItemRenderer.h"

void RankingView::drawInitialUI() {
    using Row = CustomRankingItemRenderer;
    drawTable({{translate("ranking_pos"), {.left = Row::POSITION_X}},
               {translate("ranking_player"), {.left = Row::PLAYER_X}},
               {translate("ranking_points"), {.right = Row::POINTS_RIGHT}}},
              [] { return make<Row>(); }, {.gap = 12, .paddingTop = 18, .paddingBottom = 18});
}

void RankingView::updateUI() {
    _list->setCollection(ranking().rows);
    _list->scrollToItem(ranking().firstRow);
}
