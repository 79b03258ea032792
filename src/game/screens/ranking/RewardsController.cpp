/*
 * Loads the model of a rewards page from that of the navigator around it. updateModel hands the
 * parent's model to fill, in which the points page and the position page take what their tables
 * need.
 */
#include "game/screens/ranking/RewardsController.h"

#include "game/base/navigator/NavigatorController.h"
#include "game/gui/tiles/RewardItemComponent.h"

void RewardsController::initModelWithExtraParams() {
    NavigatorItemController::initModelWithExtraParams();
    updateModel();
    auto& rewards = modelAs<RewardsModel>();
    // getAllRewards reads what fill has set, so updateModel has to come first.
    rewards.storageAssetsPaths = RewardItemComponent::picturePaths(rewards.getAllRewards());
}

void RewardsController::updateModel() {
    fill(static_cast<const EventNavigatorModel&>(*navigatorControllerParent.lock()->model()));
}

void RewardsPointsController::fill(const EventNavigatorModel& standing) {
    model()->pointsRewards = standing.event->pointsRewards;
    model()->eventProgress = saveGame().getEventProgressByRankingId(standing.event->ranking);
}

void RewardsPositionController::fill(const EventNavigatorModel& standing) {
    model()->rankingTemplate = templates().getRankingById(standing.event->ranking);
    model()->playerPosition = standing.playerPosition;
}
