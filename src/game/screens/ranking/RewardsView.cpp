/*
 * Builds the table of a reward page and fills it with rows from the model. drawInitialUI creates
 * _table through drawRewards, so it has to run before updateUI, which gives the list a new
 * collection when the earned flags change.
 */
#include "game/screens/ranking/RewardsView.h"

#include "game/screens/ranking/RewardPointsComponent.h"
#include "game/screens/ranking/RewardPositionComponent.h"

void RewardsView::drawRewards(const char* firstColumn, controls::List::RendererFactory createRow) {
    constexpr double SIDE = 40;
    const std::vector<FramedTable::Column> columns{{translate(firstColumn), {.left = SIDE}},
                                                   {translate("reward_rewards"), {.right = SIDE}}};
    _table = make<FramedTable>(columns, std::move(createRow));
    addChild(_table);
    _table->list->scrollToItem(modelAs<RewardsModel>().getPositionIndexInRewardsList());
}

void RewardsView::updateUI() {
    const auto rewards = modelAs<RewardsModel>().getRewardsList();
    const auto earned = mapped(rewards, [](const auto& row) { return row->obteined; });
    // Rows are compared by their flags alone: a change to an amount isn't redrawn. An empty list
    // equals the initial _earned and sets no collection.
    if (earned == _earned) return; // else the pictures would fade in once more
    _earned = earned;
    const auto rows = make<controls::ListCollection>();
    for (const auto& row : rewards)
        rows->add(row);
    _table->list->setCollection(rows);
}

void RewardsPointsView::drawInitialUI() {
    drawRewards("reward_points", [this] { return make<RewardPointsComponent>(assetManager()); });
}

void RewardsPositionView::drawInitialUI() {
    drawRewards("reward_positions", [this] { return make<RewardPositionComponent>(assetManager()); });
}
