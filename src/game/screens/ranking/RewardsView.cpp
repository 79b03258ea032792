#include "game/screens/ranking/RewardsView.h"

#include "game/screens/ranking/RewardPointsComponent.h"
#include "game/screens/ranking/RewardPositionComponent.h"

void RewardsView::drawRewards(const char* firstColumn, controls::List::RendererFactory createRow) {
    constexpr double SIDE = 40;
    drawTable({{translate(firstColumn), {.left = SIDE}}, {translate("reward_rewards"), {.right = SIDE}}},
              std::move(createRow), {});
}

void RewardsView::updateUI() {
    const auto& rewards = modelAs<RewardsModel>();
    const auto rows = make<controls::ListCollection>();
    for (const auto& row : rewards.getRewardsList())
        rows->add(row);
    _list->setCollection(rows);
    _list->scrollToItem(rewards.getPositionIndexInRewardsList());
}

void RewardsPointsView::drawInitialUI() {
    drawRewards("reward_points", [this] { return make<RewardPointsComponent>(assetManager()); });
}

void RewardsPositionView::drawInitialUI() {
    drawRewards("reward_positions", [this] { return make<RewardPositionComponent>(assetManager()); });
}
