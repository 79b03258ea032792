#include "game/screens/ranking/RewardsController.h"

#include "game/base/navigator/NavigatorController.h"
#include "game/gui/tiles/RewardItemComponent.h"

void RewardsController::initModelWithExtraParams() {
    NavigatorItemController::initModelWithExtraParams();
    const auto navigator = navigatorControllerParent.lock();
    fill(static_cast<const EventNavigatorModel&>(*navigator->model()));
    auto& rewards = modelAs<RewardsModel>();
    rewards.storageAssetsPaths = RewardItemComponent::picturePaths(rewards.getAllRewards());
}

void RewardsPointsController::fill(const EventNavigatorModel& standing) {
    model()->pointsRewards = standing.event->pointsRewards;
    model()->eventProgress = saveGame().getEventProgressById(standing.event->id);
}

void RewardsPositionController::fill(const EventNavigatorModel& standing) {
    model()->rankingTemplate = templates().getRankingById(standing.event->ranking);
    model()->playerPosition = standing.playerPosition;
}
